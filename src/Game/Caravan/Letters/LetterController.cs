using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Caravan.LetterUtils;

namespace Velmor.Game.Caravan;

/// <summary>
/// The letter menu: the list and the open letter in turn. The mascot's visit in a stage opens it, and so does the world map's menu.
/// Replies wait in the member's record until a visit ends.
/// </summary>
public sealed class LetterController : CaravanView
{
    const float QuestionY = -150;

    /// <summary>Every sender's name since the menu was loaded; the list sorts by them.</summary>
    readonly List<string> senders = [];

    readonly OwnDialog question = new();

    [Setting] LetterContentView contentView = null!;
    [Setting] LetterListView listView = null!;
    [Setting] LetterWriteEndDialog letterWriteEndDialog = null!;

    List<Letter> letterList = [];
    Action? closeAction;
    bool openedFromWorldMap;
    bool isTimeOutClose;

    /// <summary>The question whether to read on awaits its answer.</summary>
    bool isAsking;

    /// <summary>That question has been answered with Yes in this visit.</summary>
    bool hasReadOn;

    public void Init()
    {
        isTimeOutClose = false;
        listView.SetConfirmCallback(OnListConfirm);
        listView.SetCancelCallback(OnListCancel);
        contentView.SetOnCloseCallback(OnContentViewClose);
        AudioManager.Instance?.EnterLetterWindow();
    }

    public void InitGameText() => listView.InitGameText();

    public void UpdateLetters()
    {
        ObtainLetters();
        listView.SetSenders(senders);
    }

    public void ObtainLetters()
    {
        letterList = GetLetters(LocalMember);
        foreach (var letter in letterList)
            if (!senders.Contains(letter.sender)) senders.Add(letter.sender);
    }

    public void OnLetterReceived() => Begin(onWorldMap: false);

    public void OnWorldMapMenuOpen(Action? _closeAction)
    {
        closeAction = _closeAction;
        UpdateLetters();
        Begin(onWorldMap: true);
    }

    public void OpenListView(bool isReset)
    {
        if (isTimeOutClose) return;
        letterWriteEndDialog.Owner.Active = false;
        ShowGuide(PadHelpText.Letter_LetterList);
        if (!openedFromWorldMap) Play(SE.MENU_OPEN);
        listView.SetList(letterList);
        listView.Owner.Active = true;
        var hasChanged = listView.FilterThenSort();
        listView.ShowAnim(isReset || hasChanged);
    }

    public void OnListConfirm(int letterID)
    {
        HideGuide();
        listView.Owner.Active = false;
        OpenContentView(letterID);
    }

    public void OpenContentView(int letterID)
    {
        if (isTimeOutClose) return;
        contentView.Owner.Active = true;
        contentView.SetMessage(letterList[letterID]);
        contentView.ShowAnim();
    }

    public void OnContentViewClose(Letter letter)
    {
        letterList[letter.id] = letter;
        OpenListView(isReset: false);
    }

    public void OnListCancel()
    {
        HideGuide();
        listView.Owner.Active = false;
        if (openedFromWorldMap)
        {
            Owner.Active = false;
            closeAction?.Invoke();
        }
        else if (isTimeOutClose)
        {
            ZibLetterEndDialog();
        }
        else
        {
            AskToReadOn();
        }
    }

    public void ZibLetterEndDialog()
    {
        isAsking = false;
        if (letterWriteEndDialog.Owner.Active) return;
        HideViews();
        if (RoomManager.IsSingleMode)
        {
            ZibLetterExit();
            return;
        }
        letterWriteEndDialog.Owner.Active = true;
        UIController.toggleHUD?.ShowLetterWaitGauge(false);
        letterWriteEndDialog.ShowDialog(ZibLetterExit);
    }

    public void ZibLetterExit()
    {
        CloseLetterController();
        SendAllUnsentLetters();
        UIController.toggleHUD?.AutoLetterEnd();
    }

    /// <summary>Hands the waiting replies to the core, and answers how many there were.</summary>
    public int SendAllUnsentLetters()
    {
        var pending = letterList.FindAll(letter => letter.reply && !letter.sent);
        foreach (var letter in pending)
        {
            SendLetterReply(letter.id, letter.response, letter.EnclosedItem, letter.EnclosedWuz);
            letter.sent = true;
        }
        return pending.Count;
    }

    /// <summary>Closes the menu at once, from any state. No reply goes out.</summary>
    public void CloseLetterController()
    {
        UIController.toggleHUD?.ShowLetterWaitGauge(false);
        Owner.Active = false;
    }

    /// <summary>The room has waited long enough. A reply that isn't confirmed yet is dropped.</summary>
    public void CloseLetterTimeLimit()
    {
        if (!Owner.Active) return;
        // Only the menu's own dialogs go: the question after a lost link has to stay.
        WithdrawQuestion();
        isTimeOutClose = true;
        contentView.Owner.Active = false;
        listView.Cancel();
    }

    protected override void OnEnabled()
    {
        Init();
        GrabFocus();
        UpdateLetters();
        OrvelEngine.onChangeScript += CloseLetterController;
    }

    // Another dialog has taken the question's place, and has gone again.
    protected override void OnFrame()
    {
        if (isAsking && !question.IsUp && CanControl()) ReadOn();
    }

    protected override void OnDisabled()
    {
        OrvelEngine.onChangeScript -= CloseLetterController;
        if (!openedFromWorldMap) UIController.SetInMenu(false);
        WithdrawQuestion();
        listView.StopAnimation();
        HideViews();
        letterWriteEndDialog.Owner.Active = false;
        HideGuide();
        AudioManager.Instance?.LeaveLetterWindow();
        base.OnDisabled();
    }

    void Begin(bool onWorldMap)
    {
        openedFromWorldMap = onWorldMap;
        hasReadOn = false;
        contentView.ReplyControllerSetOnWorldMap(onWorldMap);
        listView.ResetFilter();
        OpenListView(isReset: true);
    }

    void HideViews()
    {
        contentView.Owner.Active = false;
        listView.Owner.Active = false;
    }

    // The buttons are crossed on purpose: the cursor begins on the declining one, and a hasty press must not end the visit.
    // Who closes the letters again has read on, and the same press lets him go.
    void AskToReadOn()
    {
        AudioManager.Instance?.LeaveLetterWindow();
        isAsking = true;
        question.Show(
            GameTextManager.GetText(LetterText.DlgReadBack), GameTextManager.GetText(MenuText.No), GameTextManager.GetText(MenuText.Yes),
            ZibLetterEndDialog, ReadOn, DialogBoxController.AndroidBackButtonAssign.Accept, QuestionY);
        if (hasReadOn && DialogBoxController.Instance is { } dialog) dialog.OnSelect(dialog.GetAndroidBackButtonObject()!);
    }

    void WithdrawQuestion()
    {
        isAsking = false;
        question.Withdraw();
    }

    void ReadOn()
    {
        isAsking = false;
        hasReadOn = true;
        AudioManager.Instance?.EnterLetterWindow();
        OpenListView(isReset: true);
    }
}
