/*
 * Keeps one number, selectIndex, for what is marked: negative for a button of the card, from 0 on
 * for an index into shown. In each frame that takes input, UpdateInput asks Neighbour where the
 * direction leads, moves the cursor there, and then starts at most one action. Pad and clicks meet
 * in OnSelect, which checks the block again and picks the routine. ControlOf turns the number into
 * the control under the cursor, so the rows must have been built before a row is marked.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Web;

// The selection: a button of the card, or the index of a row.
partial class FriendUI
{
    [Setting] MovingCursor cursor = null!;
    [Setting] Button cursorChangeName = null!;
    [Setting] Button cursorComment = null!;
    [Setting] Button cursorOneTime = null!;
    [Setting] Button cursorSearchID = null!;

    /// <summary>
    /// Negative, so that they can't meet the index of a row. The four buttons of the card have
    /// consecutive values, which ListenToCard relies on.
    /// </summary>
    public enum SelectType
    {
        Cancel = -10,
        ChangeName = -9,
        Comment = -8,
        OneTimeCode = -7,
        SearchID = -6,
    }

    public int selectIndex { get; private set; }

    /// <summary>Where a direction leads from a selection, on a tab with this many rows; null for nowhere.</summary>
    public static int? Neighbour(int from, MoveDirection? direction, int rows) => ((SelectType)from, direction) switch
    {
        (SelectType.ChangeName or SelectType.Comment, MoveDirection.Down) => (int)SelectType.OneTimeCode,
        (SelectType.ChangeName, MoveDirection.Right) => (int)SelectType.Comment,
        (SelectType.Comment, MoveDirection.Left) => (int)SelectType.ChangeName,
        (SelectType.OneTimeCode, MoveDirection.Up) => (int)SelectType.Comment,
        (SelectType.OneTimeCode, MoveDirection.Down) => (int)SelectType.SearchID,
        (SelectType.SearchID, MoveDirection.Up) => (int)SelectType.OneTimeCode,
        (SelectType.SearchID, MoveDirection.Down) when rows > 0 => Math.Min(rows, ViewCol) - 1,
        _ when from < 0 => null,
        (_, MoveDirection.Up) => from >= ViewCol ? from - ViewCol : (int)SelectType.SearchID,
        (_, MoveDirection.Down) when from / ViewCol < (rows - 1) / ViewCol => Math.Min(from + ViewCol, rows - 1),
        (_, MoveDirection.Left) when from % ViewCol > 0 => from - 1,
        (_, MoveDirection.Right) when from % ViewCol == 0 && from < rows - 1 => from + 1,
        _ => null,
    };

    public void OnSelect(int selection)
    {
        if (blockInput) return;
        // Cancel never becomes the selection: ControlOf has no control for it and would take -10
        // as the index of a row.
        if (selection != (int)SelectType.Cancel) selectIndex = selection;
        switch ((SelectType)selection)
        {
            case SelectType.Cancel: OnClickBack(); break;
            case SelectType.ChangeName: Decide(ShowChangeNameKeyboard()); break;
            case SelectType.Comment: Decide(SelectComment()); break;
            // While the code works, a press does nothing, so no second one is asked for.
            case SelectType.OneTimeCode when IsOneTimeCodeLive: break;
            case SelectType.OneTimeCode: Decide(SendOneTimePassword()); break;
            case SelectType.SearchID: Decide(ShowFriendInputCodeDialog()); break;
            // Only rows get this far. On the tab of the followers the offer is to follow, on the
            // other two to unfollow.
            case var _ when selectTab == TabType.Follower: OnFollowerSelect(selection); break;
            default: OnFriendSelect(selection); break;
        }
    }

    public void OnFriendSelect(int index)
    {
        if (!blockInput) Decide(ShowFriendFollowDialog(follow: false, shown[index]));
    }

    public void OnFollowerSelect(int index)
    {
        if (!blockInput) Decide(ShowFriendFollowDialog(follow: true, shown[index]));
    }

    protected override void OnFrame()
    {
        // The arrows below are updated even while input is blocked, since they depend only on the
        // scroll position and the rows.
        if (!blockInput && CanControl() && PadController.Instance is { } pad) UpdateInput(pad);
        UpdateScrollArrows();
    }

    void ListenToCard()
    {
        for (var button = SelectType.ChangeName; button <= SelectType.SearchID; button++)
        {
            // A copy for each round: the actions would otherwise share the loop's variable and all
            // see its value after the last round.
            var selection = (int)button;
            ((Button)ControlOf(selection)).Clicked.Add(() => OnSelect(selection));
        }
    }

    void UpdateInput(PadController pad)
    {
        // Rows lie in two columns. With five rows, down from 3 gives 4, the last one, though
        // nothing lies right below; down from 4 gives null; up from 0 or 1 gives SearchID.
        var next = Neighbour(selectIndex, pad.Direction, shown.Count);
        if (next is { } selection)
        {
            Play(SE.CURSOR);
            MoveCursor(selection);
            if (selection >= 0) ScrollIntoView(selection);
        }
        // Comes after the move, so a confirmation in the same frame acts on the new selection. The
        // chain lets one button act per frame, and the triggers change the tab only when the
        // direction led nowhere. They may ask for a tab before the first or after the last;
        // OnTabSelect ignores that.
        if (pad.WantsBack) OnSelect((int)SelectType.Cancel);
        else if (pad.WantsToDecide) OnSelect(selectIndex);
        else if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_X)) SortOn();
        else if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_Y)) OnViewChange(!viewDetail);
        else if (next is null && pad.IsButtonRepeat(PadStatusFlag.PAD_TRIGGER_L)) OnTabSelect(selectTab - 1);
        else if (next is null && pad.IsButtonRepeat(PadStatusFlag.PAD_TRIGGER_R)) OnTabSelect(selectTab + 1);
        else if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_START)) AskForTutorial();
    }

    void MoveCursor(int selection)
    {
        selectIndex = selection;
        cursor.MoveTo(ControlOf(selection));
    }

    Component ControlOf(int selection) => (SelectType)selection switch
    {
        SelectType.ChangeName => cursorChangeName,
        SelectType.Comment => cursorComment,
        SelectType.OneTimeCode => cursorOneTime,
        SelectType.SearchID => cursorSearchID,
        _ => friendUIs[selection].GetCursorPos(),
    };
}
