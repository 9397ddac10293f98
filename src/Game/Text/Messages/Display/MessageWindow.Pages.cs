using System.Collections;
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using static Velmor.Game.Text.MessageWindow.MessageTags;

namespace Velmor.Game.Text;

// The way through the pages of an open window, and what ends each of them.
partial class MessageWindow
{
    /// <summary>The pages of the ending that these turns end stand around their place; later ones hang from it.</summary>
    const int CentredEndingTurns = 2;

    List<MessagePage> pages = [];
    int currentPageNo;

    /// <summary>The words of the page that stands or is being typed.</summary>
    public string ShownText { get; private set; } = "";

    public bool IsWaitingForInput => frame.ShowsPrompt;

    public bool IsWaitingForChoice => choices.TakesAnswer;

    void BuildTextMeshMessageText()
    {
        var font = messageText.Font = LanguageManager.Instance?.GetFontLocalized(QtxFontType.MAIN) ?? messageText.Font!;
        var builder = new PageBuilder(message.characterList, font, Kind.IsOnPaper() ? darkInks : lightInks);
        pages = builder.BuildPages();
        if (IsChoice) choices.Write(new PageBuilder(message.characterList, font, darkInks).BuildAnswers(), font);
    }

    IEnumerator PrepareMessage()
    {
        PlayVoice(message.playMaleVoice);
        foreach (var page in pages)
        {
            if (page.Ending == TAG_AUTOEND) tapTarget.TakesTouches = false;
            if (Kind.IsEnding) CheckEndingTextAlignment(page);
            // A last page that waits for A can be skipped, although its window then closes by itself.
            var isLastToWait = page.Ending == TAG_P && PageBuilder.IsNextAutoEnd(message.characterList, page.End);
            message.canSkip |= isLastToWait;
            yield return null;
            yield return ShowMessage(page);
            switch (page.Ending)
            {
                case TAG_P when isLastToWait:
                    yield return TurnByInput(keepsPage: true);
                    yield return EndByItself();
                    yield break;
                case TAG_P:
                    yield return TurnByInput(keepsPage: false);
                    break;
                case TAG_AUTOPAGE:
                    yield return TurnByItself();
                    break;
                case TAG_AUTOEND:
                    yield return WaitForVar();
                    yield return EndByItself();
                    break;
                case TAG_CLOSE:
                    (InUse, message.canSkip, blockInput) = (false, false, true);
                    break;
                case TAG_END when Kind.IsPlayerInputAllowed:
                    yield return EndByInput();
                    break;
            }
        }
    }

    IEnumerator TurnByInput(bool keepsPage)
    {
        yield return WaitForInput();
        if (!keepsPage) ClearMessageWindow();
        message.canSkip = true;
        currentPageNo++;
        Play(SE.PAGE);
        PlayVoice(isMale: true);
    }

    IEnumerator TurnByItself()
    {
        // Longer than any narration: while the system holds the sound device, none ends.
        const int MostFrames = 300;
        yield return WaitForVar();
        if (FollowsNarration())
            for (var i = 0; i < MostFrames && AudioManager.Instance?.IsNarrationPlaying() == true; i++) yield return null;
        yield return Fadeout();
        ClearMessageWindow();
        currentPageNo++;
        if (Kind.noSound) yield break;
        if (Kind.IsNarration) AudioManager.Instance?.PlayNarration(Kind.messageTag, currentPageNo);
        PlayVoice(isMale: true);
    }

    IEnumerator EndByInput()
    {
        if (IsChoice)
        {
            // The answer closes the window.
            choices.Show(message.currentOption, message.cancelOption);
            MessageHud.OnAsking();
            yield break;
        }
        yield return WaitForInput();
        blockInput = true;
        CloseWindow();
    }

    IEnumerator EndByItself()
    {
        tapTarget.TakesTouches = false;
        yield return null;
        blockInput = true;
        yield return Fadeout();
        CloseWindow();
    }

    IEnumerator WaitForInput()
    {
        // The press that has shown the whole page must not turn it too.
        yield return null;
        while (IsDeaf) yield return null;
        frame.ShowsPrompt = true;
        while (!IsAPressed) yield return null;
        frame.ShowsPrompt = false;
    }

    IEnumerator WaitForVar()
    {
        while (message.varWait != -1 && message.ValueAt(message.varWait) == 0) yield return null;
    }

    void OnChosen(int row)
    {
        chooseSelected = true;
        message.currentOption = row == message.cancelOption ? -1 : row;
        message.SetSelectOption();
        AButton();
        Play(SE.DECISION);
        blockInput = true;
        CloseWindow();
        var restoreHUDFlag = Kind.IsTutorialQuestion && message.currentOption != -1;
        if (!restoreHUDFlag) MessageHud.OnAnswered();
    }

    // American texts with English voices are timed by their own waits.
    bool FollowsNarration() =>
        (ApplicationController.Instance is not { IsJpVoice: false } options || options.GetTextLanguage() != LanguageType.US)
        && AudioManager.Instance?.InUnsynchronizableNarration(Kind.messageTag, currentPageNo) == false;

    void CheckEndingTextAlignment(MessagePage page)
    {
        var records = message.characterList;
        var turns = records.Take(page.End + 1).Count(static record => record.tag == TAG_AUTOPAGE);
        // A western text whose last turn has one record behind it, a wait, closes with a centred page.
        var lastTurn = records.Count - 3;
        var closes = !Kind.isJapanese && page.End >= lastTurn && records.ElementAtOrDefault(lastTurn)?.tag == TAG_AUTOPAGE;
        frame.HangText(byItsTop: turns > CentredEndingTurns && !closes);
    }

    void PlayVoice(bool isMale) => AudioManager.Instance?.PlayMessageVoice(Kind.messageTag, currentPageNo, Kind.npcName, isMale);
}
