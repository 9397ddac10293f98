/*
 * Runs a reply as a chain of steps: answer, attachment, summary, sent. Reply starts it,
 * ReplySelect and ItemSelect move it on, and Confirm writes the result into the letter and stores
 * it. Each step passes through Enter, which sets the state, the back action and the visible panels
 * together; the public handlers check that state before they act. OpenSentMenu skips the choices
 * and fills the same fields from an answered letter. The owner learns the outcome through the
 * three actions it sets.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Caravan.LetterUtils;

namespace Velmor.Game.Caravan;

/// <summary>
/// Answers a letter: the words, then what goes with them, then a last look. Nothing is paid or stored before that is confirmed.
/// It also shows an answer that was given earlier.
/// </summary>
public sealed partial class LetterReplyController : CaravanView
{
    /// <summary>The last of the reply buttons.</summary>
    const int NoReply = 3;

    const float SentSeconds = 0.5f;

    [Setting] SceneObject responseMenu = null!;
    [Setting] LetterReplyMenuItem[] responseButtons = [];
    [Setting] SceneObject confirmAndSentMenu = null!;
    [Setting] Label confirmAndSentTitleText = null!;
    [Setting] Label confirmAndSentResponseText = null!;
    [Setting] Label confirmAndSentAttachmentText = null!;
    [Setting] SceneObject confirmAndSentSentState = null!;
    [Setting] Button confirmButton = null!;

    Letter letter = new();
    /// <summary>
    /// Index into letter.replies, or NoReply.
    /// </summary>
    int response;
    CurrentState currentState;
    /// <summary>
    /// What the back button does in the current step; null makes it do nothing.
    /// </summary>
    Action? currentBackAction;
    Action? replyCancelAction;
    Action? replyConfirmAction;
    Action? backLetterListAction;
    /// <summary>
    /// The delayed call that reports the outcome. OnDisabled kills it, so a view closed early
    /// doesn't report afterwards.
    /// </summary>
    Tween? leaving;

    /// <summary>
    /// NONE shows no panel of this view; it also covers the time while the bag is open and after
    /// NoReply is chosen.
    /// </summary>
    public enum CurrentState
    {
        NONE,
        RESPONSE,
        ADD_WUZ,
        ADD_WUZL_NUM_PAD,
        ITEM,
        CONFIRM,
        SENT,
    }

    public bool onWorldMap { get; set; }

    /// <summary>
    /// Also true while OpenSentMenu shows an earlier answer, so OnFrame ignores the pad there too.
    /// </summary>
    public bool ReplySent => currentState == CurrentState.SENT;

    public void SetReplyConfirmAction(Action? action) => replyConfirmAction = action;

    public void SetReplyCancelAction(Action? action) => replyCancelAction = action;

    public void SetBackLetterListAction(Action? action) => backLetterListAction = action;

    public void Reply(Letter letter)
    {
        // A call while the view is already shown is ignored, so a reply in progress keeps its
        // letter.
        if (Owner.Active) return;
        this.letter = letter;
        Owner.Active = true;
        GrabFocus();
        OpenResponseMenu();
    }

    /// <summary>Shows an earlier reply beside its letter, which keeps the pad.</summary>
    public void OpenSentMenu(Letter letter)
    {
        this.letter = letter;
        response = letter.response;
        item = letter.EnclosedItem;
        wuz = letter.EnclosedWuz;
        Owner.Active = true;
        ShowSummary(CurrentState.SENT, back: null);
    }

    public void ReplySelect(int option)
    {
        if (currentState != CurrentState.RESPONSE) return;
        Play(SE.DECISION);
        response = option;
        if (option != NoReply)
        {
            OpenItemMenu();
            return;
        }
        // Leaves the RESPONSE state at once, so a second click during the delay is dropped. The
        // letter itself isn't changed on this path.
        Enter(CurrentState.NONE, back: null);
        leaving = Owner.CallLater(Clock.Step, () => backLetterListAction?.Invoke());
    }

    public void Confirm(bool confirm)
    {
        // ShowSummary below moves the state to SENT, so a second press can't store the reply
        // twice.
        if (!confirm || currentState != CurrentState.CONFIRM) return;
        Play(SE.DECISION);
        letter.response = response;
        letter.sentWuz = wuz != 0;
        // One field serves both kinds, and sentWuz tells which: 250 in money gives true and 250,
        // item 31 gives false and 31, nothing gives false and 0.
        letter.sentItem = letter.sentWuz ? wuz : item;
        letter.reply = true;
        World.Log.Info($"Letter {letter.id} is answered {(onWorldMap ? "on the world map" : "in a stage")}.");
        // With money the item is passed as -1; with no attachment both item and wuz are 0.
        StoreLetterReply(letter, letter.id, sent: 0, response, letter.sentWuz ? -1 : item, itemPos, wuz);
        ShowSummary(CurrentState.SENT, back: null);
        ReleaseFocus();
        leaving = Owner.CallLater(SentSeconds, () => replyConfirmAction?.Invoke());
    }

    public void BackAction()
    {
        if (currentBackAction is not { } back) return;
        Play(SE.CANCEL);
        back();
    }

    protected override void OnCreated()
    {
        // The index becomes the option, so the buttons must stand in the order of letter.replies,
        // with NoReply at index 3.
        foreach (var (option, button) in responseButtons.Index()) button.Clicked.Add(() => ReplySelect(option));
        foreach (var (option, button) in itemButtons.Index()) button.Clicked.Add(() => ItemSelect(option));
        confirmButton.Clicked.Add(() => Confirm(true));
    }

    protected override void OnFrame()
    {
        if (ReplySent || Pad is not { } pad) return;
        KeepSelection();
        if (pad.IsButtonDown(BackButtons)) BackAction();
    }

    protected override void OnDisabled()
    {
        // Killed before the state is reset, so neither the sent nor the no-reply callback can fire
        // for a closed view.
        leaving?.Kill();
        Enter(CurrentState.NONE, back: null);
        base.OnDisabled();
    }

    /// <summary>Up and down go round the buttons that are shown.</summary>
    static void Chain(IEnumerable<Button> buttons)
    {
        // Hidden buttons are left out, so their visibility must be set before this is called.
        List<Button> shown = [.. buttons.Where(button => button.Owner.Active)];
        foreach (var (place, button) in shown.Index())
        {
            // The remainder closes the ring: with buttons 0, 1 and 3 shown, down goes 0, 1, 3, 0.
            // A single button leads to itself.
            button.Down = shown[(place + 1) % shown.Count];
            button.Down.Up = button;
        }
    }

    /// <summary>Shows the parts of a step and hides all others.</summary>
    void Enter(CurrentState state, Action? back)
    {
        currentState = state;
        currentBackAction = back;
        // Closed at every step, whichever way the bag was left; OpenBag opens it again after this.
        inventoryWindow.Close();
        numKeyboardBg.Active = state == CurrentState.ADD_WUZL_NUM_PAD;
        wuzSelection.Owner.Active = state == CurrentState.ADD_WUZ;
        responseMenu.Active = state == CurrentState.RESPONSE;
        itemMenu.Active = state == CurrentState.ITEM;
        confirmAndSentMenu.Active = state is CurrentState.CONFIRM or CurrentState.SENT;
    }

    void OpenResponseMenu()
    {
        Enter(CurrentState.RESPONSE, () => replyCancelAction?.Invoke());
        ShowGuide(PadHelpText.Letter_SelectReply);
        for (var option = 0; option < NoReply; option++)
        {
            // With two replies, buttons 0 and 1 are shown and 2 is hidden. Replies beyond the
            // third get no button.
            responseButtons[option].Owner.Active = option < letter.replies.Length;
            responseButtons[option].itemText.SetGameText(LetterText.Reply_Brackets, WordsOf(option));
        }
        responseButtons[NoReply].itemText.SetGameText(LetterText.Reply_NotReply);
        Chain(responseButtons);
        Select(responseButtons.First(button => button.Owner.Active));
    }

    void OpenConfirmMenu()
    {
        ShowSummary(CurrentState.CONFIRM, OpenItemMenu);
        ShowGuide(PadHelpText.Letter_Confirm);
        Select(confirmButton);
    }

    void ShowSummary(CurrentState state, Action? back)
    {
        // Must come first, because ReplySent below reads the state that Enter sets.
        Enter(state, back);
        confirmButton.Owner.Active = !ReplySent;
        confirmAndSentSentState.Active = ReplySent;
        confirmAndSentTitleText.SetGameText(ReplySent ? LetterText.Reply_Detail : LetterText.Reply_Confirm);
        confirmAndSentResponseText.SetGameText(LetterText.Reply_Brackets, WordsOf(response));
        confirmAndSentAttachmentText.SetLiteralText(Enclosure() ?? GameTextManager.GetText(LetterText.Reply_Not));
    }

    /// <summary>
    /// Empty for an index without a reply, which lets OpenResponseMenu fill the hidden buttons too.
    /// </summary>
    string WordsOf(int option) => letter.replies.ElementAtOrDefault(option) ?? "";

    /// <summary>
    /// Money goes before an item, as in Confirm. Null means nothing to name, and ShowSummary then
    /// puts its own text for no attachment.
    /// </summary>
    string? Enclosure()
    {
        if (wuz > 0) return GameTextManager.GetText(LetterText.Reply_Wuz, wuz);
        return item > 0 ? OrvelEngine.Instance?.GetName(OrvelEngine.NameType.ShortItemName, item) : null;
    }
}
