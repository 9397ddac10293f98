using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Game.Text.MessageWindow.MessageTags;

namespace Velmor.Game.Text;

// How one page is typed, and how the player cuts that short.
partial class MessageWindow
{
    PageFader? fader;
    Routine? textMeshFadeCo;
    int startIndex;
    bool isShowed;
    bool hasSkipped;

    bool IsDeaf => World.Clock.Frame < hearsFromFrame;

    bool IsAPressed => !blockInput && !IsDeaf && PadController.Instance?.IsButtonDown(PadStatusFlag.PAD_BUTTON_A) == true;

    /// <summary>A message that ends by itself keeps its pace, unless it is a letter.</summary>
    bool IsHurried => (!message.messageAutoEnd || Kind.IsZibLetterMessage) && IsAPressed;

    protected override void OnFrame()
    {
        if (message.canSkip && isShowed && Kind.IsPlayerInputAllowed && IsAPressed) SkipMessage();
    }

    static void AButton() => PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_A);

    /// <summary>Starts the page's fade, and ends when the waits of its records have passed.</summary>
    IEnumerator ShowMessage(MessagePage page)
    {
        fader = new PageFader(messageText, message.characterList, page, Kind.EasesIn);
        if (IsChoice && page.IsEmpty) yield break;
        startIndex = page.Start;
        hasSkipped = false;
        isShowed = true;
        ShownText = page.Words;
        fader.Lay();
        textMeshFadeCo = StartRoutine(fader.SetTextMeshFadeInCo(FadeEnd(page), () => hasSkipped || IsHurried));

        var rows = page.Rows;
        for (var i = page.Start; i < page.End && rows > 0; i++)
        {
            var record = message.characterList[i];
            if (record.tag == TAG_INC) message.SetMessageValue(message.tagIncIdx, message.ValueAt(message.tagIncIdx) + 1);
            if (record.tag == TAG_BR || EndsTyping(record)) rows--;
            for (var left = record.waitFrames; left > 0 && !IsHurried; left--) yield return null;
        }
        isShowed = false;
    }

    IEnumerator Fadeout()
    {
        if (message.currentfadeoutSpeed == 0) yield break;
        World.Routines.Stop(textMeshFadeCo);
        yield return fader!.TextMeshFadeOutCo(message.currentfadeoutSpeed);
    }

    void SkipMessage()
    {
        message.canSkip = false;
        hasSkipped = true;
        foreach (var record in message.characterList.Skip(startIndex).TakeWhile(static r => r.tag is not (TAG_P or TAG_AUTOEND)))
        {
            record.waitFrames = 0;
            record.fadeSpeed = 0;
        }
    }

    int FadeEnd(MessagePage page) =>
        message.characterList.FindIndex(page.Start, page.End - page.Start, EndsTyping) is >= 0 and var count ? count : page.End;

    bool EndsTyping(Character record) => record.tag == TAG_INC && !Kind.CountsWhileTyping;
}
