/*
 * Lets the player mark friends in a list and switch one option on or off. Show fills the rows and
 * keeps the callback; after that, pad presses read in OnControl and clicks heard since OnCreated
 * end in the same methods. One number tells what is selected: Option, a friend's index, or the
 * friend count for the button that decides. Marks go straight into the caller's list, and Answer
 * hides the dialog and passes on the decision.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.MultiplayerUi;

/// <summary>The host marks the friends for whom seats are kept, and says whether the room opens to all later.</summary>
public sealed class MultiMatchingInviteFriendDialog : GrowingDialog
{
    /// <summary>The selection above the first friend.</summary>
    public const int Option = -1;

    [Setting] PairedRows friendUIs = null!;
    [Setting] Button checkButton = null!;
    [Setting] ImageSpriteChanger check = null!;
    [Setting] Button statausViewButton = null!;
    [Setting] ImageSpriteChanger viewSign = null!;
    [Setting] Button backButton = null!;
    [Setting] Button decisionButton = null!;
    [Setting] MovingCursor cursor = null!;

    List<FriendUiData> friendList = [];
    Action<bool>? selecedAction;
    /// <summary>
    /// Option or a friend's index. It stays as it is while the deciding button has the focus, so
    /// that Up can lead back to it.
    /// </summary>
    int selectIndex;
    bool isFocusDecision;
    bool isViewStatus;

    /// <summary>The caller's list of user ids, which is changed in place.</summary>
    public List<string> InviteFriend { get; private set; } = [];

    /// <summary>
    /// Show takes it as a plain value, so unlike the marks, a change reaches the opener only
    /// through this property.
    /// </summary>
    public bool OpenRoom { get; private set; }

    /// <summary>Where a direction leads from the option or a friend; the count itself stands for the button that decides.</summary>
    public static int? Neighbour(int from, MoveDirection? direction, int count) => (from, direction) switch
    {
        (Option, MoveDirection.Down) => 0,
        (Option, _) => null,
        (_, MoveDirection.Up) => PairedRows.Neighbour(from, direction, count) ?? Option,
        (_, MoveDirection.Down) => PairedRows.Neighbour(from, direction, count) ?? count,
        _ => PairedRows.Neighbour(from, direction, count),
    };

    /// <param name="selected">Hears once, when the dialog has gone: true when the player has decided, false when he went back.</param>
    public void Show(List<FriendUiData> friendList, List<string> inviteFriend, bool openRoom, Action<bool> selected)
    {
        this.friendList = friendList;
        InviteFriend = inviteFriend;
        selecedAction = selected;
        Open();
        PadHelpControllerFast.Instance?.SetText(PadHelpText.Multi_InviteFriend, isAnim: false, isMobile: true);
        SetOpenRoom(openRoom);
        friendUIs.SetCount(friendList.Count);
        foreach (var (row, friend) in friendUIs.Rows<MultiMatchingMakeRoomFriendUI>().Zip(friendList))
        {
            row.Setup(friend);
            // Setup clears the mark, so this has to follow it.
            row.SetInvited(inviteFriend.Contains(friend.UserId));
        }
        SetView(false);
        friendUIs.ScrollToTop();
        Focus(friendList.Count > 0 ? 0 : Option);
    }

    protected override void OnCreated()
    {
        // This must be in place before the first SetCount, as a row is announced once and then
        // kept. The listener holds only an index, so it also fits the friends of a later Show.
        friendUIs.RowAdded += (index, row) => Listen(row.Get<Button>()!, () => OnSelect(index));
        Listen(checkButton, () => OnSelect(Option));
        Listen(statausViewButton, OnStatusView);
        Listen(backButton, () => Answer(false));
        Listen(decisionButton, () => Answer(true));
    }

    protected override void OnControl(PadController pad)
    {
        // With five friends, Down leads from 3 to 4 and then to 5, the deciding button. From there
        // only Up leads on, back to selectIndex.
        var next = !isFocusDecision ? Neighbour(selectIndex, pad.Direction, friendList.Count)
            : pad.Direction == MoveDirection.Up ? selectIndex
            : null;
        if (next is { } selection) Move(selection);

        // In the status view a press to decide on a friend or the option only beeps, while a click
        // still acts.
        if (pad.WantsBack) Answer(false);
        else if (pad.WantsToDecide && isFocusDecision) Answer(true);
        else if (pad.WantsToDecide && isViewStatus) Play(SE.BEEP);
        else if (pad.WantsToDecide) OnSelect(selectIndex);
        else if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_Y)) OnStatusView();
        else if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_EXT_R) && !isFocusDecision)
        {
            // Up then returns to the last friend, or to Option when the list is empty, as 0 - 1 is
            // -1.
            selectIndex = friendList.Count - 1;
            Move(friendList.Count);
        }
    }

    void Move(int selection)
    {
        Play(SE.CURSOR);
        Focus(selection);
        if (!isFocusDecision && selection != Option) friendUIs.ScrollIntoView(selection);
    }

    void Focus(int selection)
    {
        // Without friends, 0 already means the deciding button, so Down from the option lands
        // there.
        isFocusDecision = selection == friendList.Count;
        if (!isFocusDecision) selectIndex = selection;
        cursor.MoveTo(isFocusDecision ? decisionButton : selection == Option ? checkButton : friendUIs.Row<Button>(selection));
    }

    void OnSelect(int selection)
    {
        Play(SE.DECISION);
        Focus(selection);
        if (selection == Option) SetOpenRoom(!OpenRoom);
        else OnFriendSelect(selection);
    }

    void OnFriendSelect(int index)
    {
        var user = friendList[index].UserId;
        var wasInvited = InviteFriend.Remove(user);
        if (!wasInvited) InviteFriend.Add(user);
        friendUIs.Row<MultiMatchingMakeRoomFriendUI>(index).SetInvited(!wasInvited);
    }

    void SetOpenRoom(bool isOpen)
    {
        OpenRoom = isOpen;
        check.SetSprite(isOpen);
    }

    void OnStatusView()
    {
        Play(SE.DECISION);
        SetView(!isViewStatus);
    }

    void SetView(bool showsStatus)
    {
        isViewStatus = showsStatus;
        viewSign.SetSprite(showsStatus);
        foreach (var row in friendUIs.Rows<MultiMatchingMakeRoomFriendUI>()) row.SetStateView(showsStatus);
    }

    void Answer(bool isDecided)
    {
        Play(isDecided ? SE.DECISION : SE.CANCEL);
        // The callback is taken from its field only when Hide calls back. Going back does not undo
        // the marks already made in the caller's list.
        Hide(() => Callback.Take(ref selecedAction)?.Invoke(isDecided));
    }
}
