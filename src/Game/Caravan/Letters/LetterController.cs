using Velmor.Engine;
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
        UIController.SetInMenu(false);
        Owner.Active = false;
    }

    /// <summary>The room has waited long enough. A reply that isn't confirmed yet is dropped.</summary>
    public void CloseLetterTimeLimit()
    {
        if (!Owner.Active) return;
        DialogBoxController.CloseForce();
        isTimeOutClose = true;
        contentView.Owner.Active = false;
        listView.Cancel();
    }

    protected override void OnEnabled()
    {
        Init();
        GrabFocus();
        UpdateLetters();
    }

    protected override void OnDisabled()
    {
        question.Dismiss();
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
    void AskToReadOn()
    {
        AudioManager.Instance?.LeaveLetterWindow();
        if (question.Prepare(GameTextManager.GetText(LetterText.DlgReadBack)) is not { } dialog) return;
        dialog.SetOnAccept(GameTextManager.GetText(MenuText.No), ZibLetterEndDialog);
        dialog.SetOnDecline(GameTextManager.GetText(MenuText.Yes), ReadOn, play_se: true);
        question.Show(DialogBoxController.AndroidBackButtonAssign.None, QuestionY);
    }

    void ReadOn()
    {
        AudioManager.Instance?.EnterLetterWindow();
        OpenListView(isReset: true);
    }
}
