/*
 * Lets the player enter one of two kinds of code, each with a field and a search button, and
 * searches with it. The selection decides everything: Row and CodeLength follow from selectType,
 * so it has to be moved before a code is read or sent. Digits come from the keys, through
 * ReadKeys, or from the number pad, through AskForCode. Search checks the code here, blocks input
 * and calls sendProfile, whose reply comes back to FriendSearch_callback. That either closes the
 * dialog with the player, returns to the field with a reason, or closes without a result.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Web;

/// <summary>Takes the code by which another player is looked for: his friend code, or a one-time code of his.</summary>
public sealed class FriendInputCodeDialog : GrowingDialog
{
    /// <summary>
    /// The friend code is the player's user id, as Search compares it, so it takes the user code's
    /// length; what the sequencer calls a friend code is the one-time code here.
    /// </summary>
    public const int FRIENDCODELENGTH = FriendSearchSequencer.UserCodeLength;
    public const int ONETIMECODELENGTH = FriendSearchSequencer.FriendCodeLength;

    [Setting] InputCode friendCode = null!;
    [Setting] InputCode oneTimeCode = null!;
    [Setting] Button backButton = null!;
    [Setting] MovingCursor cursorParent = null!;
    [Setting] FadingPanel numpadParent = null!;
    [Setting] NumKeyboardController numpad = null!;

    Action<FriendUiData?>? closeCallback;
    Action<string, Action<FriendUiData?, FriendText?>>? sendProfile;
    UserProfileData? userProfile;
    string onetimeCode = "";
    SelectType selectType;
    FormTyping typing = null!;

    /// <summary>
    /// The order matters: each search button comes directly after its field, since OnControl adds 1
    /// to get from one to the other.
    /// </summary>
    public enum SelectType
    {
        FriendCode = 0,
        FriendSearch = 1,
        OnetimeCode = 2,
        OnetimeSearch = 3,
        BackButton = 4,
    }

    /// <summary>
    /// The back button counts to the one-time row, so Row and CodeLength have a value there too.
    /// </summary>
    bool IsFriendRow => selectType is SelectType.FriendCode or SelectType.FriendSearch;

    InputCode Row => IsFriendRow ? friendCode : oneTimeCode;

    int CodeLength => IsFriendRow ? FRIENDCODELENGTH : ONETIMECODELENGTH;

    /// <param name="onetimeCode">The player's own; empty while he has none.</param>
    /// <param name="sendProfile">
    /// Searches, and replies once: with the player who was found, or with why there is none. Without either the dialog has to go.
    /// </param>
    /// <param name="close">Gets the player who was found, or null; it doesn't hear when the dialog had to go.</param>
    public void Show(
        UserProfileData? userProfile, string onetimeCode, Action<string, Action<FriendUiData?, FriendText?>> sendProfile,
        Action<FriendUiData?> close)
    {
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        this.userProfile = userProfile;
        this.onetimeCode = onetimeCode;
        this.sendProfile = sendProfile;
        closeCallback = close;
        friendCode.Show("");
        oneTimeCode.Show("");
        UpdateCursolPos(SelectType.FriendCode);
        Open();
    }

    /// <summary>
    /// The cursor moves first, because AskForCode and Search find their field through selectType. A
    /// click can thus act on a row that was not marked before.
    /// </summary>
    public void OnSelect(SelectType selection)
    {
        if (blockInput) return;
        UpdateCursolPos(selection);
        if (selection == SelectType.BackButton) OnBack();
        else if (selection is SelectType.FriendCode or SelectType.OnetimeCode) StartRoutine(AskForCode());
        else Search();
    }

    public void OnBack()
    {
        if (blockInput) return;
        Play(SE.CANCEL);
        Hide(() => closeCallback?.Invoke(null));
    }

    /// <summary>
    /// Input is released first, since Search has kept it blocked until this reply. A player who was
    /// found wins over a refusal. With neither, closeCallback isn't called.
    /// </summary>
    public void FriendSearch_callback(FriendUiData? uiData, FriendText? refusal)
    {
        blockInput = false;
        if (uiData is not null) Hide(() => closeCallback?.Invoke(uiData));
        else if (refusal is { } reason) Refuse(reason);
        else Hide(null);
    }

    protected override void OnCreated()
    {
        typing = new FormTyping(World);
        foreach (var selection in Enum.GetValues<SelectType>()) ButtonOf(selection).Clicked.Add(() => OnSelect(selection));
    }

    protected override void OnDisabled()
    {
        typing.Rest();
        base.OnDisabled();
    }

    protected override void OnControl(PadController pad)
    {
        // Keys are read before the pad, so that a digit and a confirmation in the same frame are
        // seen in that order.
        ReadKeys();
        if (Neighbour(pad.Direction) is { } next)
        {
            Play(SE.CURSOR);
            UpdateCursolPos(next);
        }
        if (pad.WantsBack) OnBack();
        else if (pad.WantsToDecide) OnSelect(typing.HasTyped ? selectType + 1 : selectType);
    }

    // Typing goes into the marked field; then the next confirmation searches.
    void ReadKeys()
    {
        if (selectType is not (SelectType.FriendCode or SelectType.OnetimeCode)) typing.Rest();
        else if (typing.ReadCode(Row.code.Text, CodeLength) is { } code) Row.Show(code);
    }

    /// <summary>
    /// Up from the back button leads to the one-time field, also when the player came down from the
    /// search button beside it. Pairs that aren't listed give null, and the cursor stays.
    /// </summary>
    SelectType? Neighbour(MoveDirection? direction) => (selectType, direction) switch
    {
        (SelectType.FriendCode, MoveDirection.Down) => SelectType.OnetimeCode,
        (SelectType.FriendCode, MoveDirection.Right) => SelectType.FriendSearch,
        (SelectType.FriendSearch, MoveDirection.Down) => SelectType.OnetimeSearch,
        (SelectType.FriendSearch, MoveDirection.Left) => SelectType.FriendCode,
        (SelectType.OnetimeCode, MoveDirection.Up) => SelectType.FriendCode,
        (SelectType.OnetimeCode, MoveDirection.Right) => SelectType.OnetimeSearch,
        (SelectType.OnetimeSearch, MoveDirection.Up) => SelectType.FriendSearch,
        (SelectType.OnetimeSearch, MoveDirection.Left) => SelectType.OnetimeCode,
        (SelectType.OnetimeCode or SelectType.OnetimeSearch, MoveDirection.Down) => SelectType.BackButton,
        (SelectType.BackButton, MoveDirection.Up) => SelectType.OnetimeCode,
        _ => null,
    };

    Button ButtonOf(SelectType selection) => selection switch
    {
        SelectType.FriendCode => friendCode.buttonInput,
        SelectType.FriendSearch => friendCode.button,
        SelectType.OnetimeCode => oneTimeCode.buttonInput,
        SelectType.OnetimeSearch => oneTimeCode.button,
        _ => backButton,
    };

    void UpdateCursolPos(SelectType selection)
    {
        // Only a real change of selection rests the typing; marking the same field again leaves it
        // as it is.
        if (selection != selectType) typing.Rest();
        selectType = selection;
        cursorParent.MoveTo(ButtonOf(selection));
    }

    IEnumerator AskForCode()
    {
        Play(SE.DECISION);
        blockInput = true;
        yield return numpadParent.Ask((back, end) =>
        {
            numpad.SetTitle(
                GameTextManager.GetText(IsFriendRow ? FriendText.Profeel_FriendCode : FriendText.Profeel_OneTimeFriendCodeIssue));
            numpad.Init(CodeLength, back, end, back, isNumInput: false);
            numpad.SetDefultText(Row.code.Text);
        });
        // An empty result leaves the field as it was. A shorter code is kept for completion, and
        // only one of full length moves the cursor on to the search button.
        if (numpadParent.Text.Length > 0) Row.Show(numpadParent.Text);
        if (numpadParent.Text.Length == CodeLength) UpdateCursolPos(IsFriendRow ? SelectType.FriendSearch : SelectType.OnetimeSearch);
        blockInput = false;
    }

    void Search()
    {
        var code = Row.code.Text;
        // A player without a one-time code has an empty one here, which an empty field would
        // equal; the length check has that refused as a bad code, not as his own.
        var isOwn = code.Length > 0 && code == (IsFriendRow ? userProfile?.user_id : onetimeCode);
        if (isOwn || code.Length != CodeLength)
        {
            Refuse(isOwn ? FriendText.NotSearch_SamePlayer : FriendText.NotSearch);
            Play(SE.BEEP);
            return;
        }
        // Stays set after this method returns, so that no second search starts;
        // FriendSearch_callback clears it.
        blockInput = true;
        Play(SE.DECISION);
        sendProfile!(code, FriendSearch_callback);
    }

    // The code is there to be corrected: on the search button, the key that deletes would close the dialog.
    void Refuse(FriendText reason)
    {
        Row.Refuse(reason);
        UpdateCursolPos(IsFriendRow ? SelectType.FriendCode : SelectType.OnetimeCode);
    }

    /// <summary>One kind of code: its field, its search button, and a line for what is wrong.</summary>
    public sealed class InputCode
    {
        [Setting] public Label code = null!;
        [Setting] public Button buttonInput = null!;
        [Setting] public Button button = null!;
        [Setting] public Label errorText = null!;

        internal void Show(string digits)
        {
            // New digits also take back the refusal of the old ones.
            code.Text = digits;
            errorText.Owner.Active = false;
        }

        internal void Refuse(FriendText reason)
        {
            errorText.SetGameText(reason);
            errorText.Owner.Active = true;
        }
    }
}
