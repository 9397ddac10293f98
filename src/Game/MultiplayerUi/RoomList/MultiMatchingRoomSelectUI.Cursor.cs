using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

// The selection: a control above the list, or the index of a room in view.
partial class MultiMatchingRoomSelectUI
{
    /// <summary>In the order of <see cref="SelectType"/>.</summary>
    [Setting] Button[] controls = [];
    [Setting] Button statausViewButton = null!;
    [Setting] MovingCursor cursor = null!;

    int selectIndex;

    public enum SelectType
    {
        SearchID = -5,
        Stage = -4,
        Standby = -3,
        Started = -2,
        Update = -1,
        MIN = SearchID,
    }

    /// <summary>Where a direction leads from a selection, with this many rooms in view; null for nowhere.</summary>
    public static int? Neighbour(int from, MoveDirection? direction, int rooms) => ((SelectType)from, direction) switch
    {
        (SelectType.SearchID, MoveDirection.Down) => (int)SelectType.Update,
        (SelectType.SearchID, _) => null,
        (< 0, MoveDirection.Up) => (int)SelectType.SearchID,
        (< 0, MoveDirection.Down) when rooms > 0 => from == (int)SelectType.Stage ? 0 : Math.Min(1, rooms - 1),
        (> SelectType.Stage and < 0, MoveDirection.Left) => from - 1,
        (< SelectType.Update, MoveDirection.Right) => from + 1,
        (< 0, _) => null,
        (_, MoveDirection.Up) when from < PairedRows.ViewCol => (int)SelectType.Stage + from,
        _ => PairedRows.Neighbour(from, direction, rooms),
    };

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var (index, control) in controls.Index()) Listen(control, () => OnClick((int)SelectType.MIN + index));
        roomUIs.RowAdded += (index, row) => Listen(row.Get<Button>()!, () => OnClick(index));
        Listen(statausViewButton, OnStatusView);
    }

    protected override void OnControl(PadController pad)
    {
        if (Neighbour(selectIndex, pad.Direction, curViewRoomInfos.Count) is { } next)
        {
            Play(SE.CURSOR);
            MoveCursor(next);
            if (next >= 0) roomUIs.ScrollIntoView(next);
        }
        if (pad.WantsBack) OnBack();
        else if (pad.WantsToDecide) Act(selectIndex);
        else if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_X)) Act((int)SelectType.SearchID);
        else if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_Y)) OnStatusView();
    }

    void OnClick(int selection)
    {
        MoveCursor(selection);
        Act(selection);
    }

    void Act(int selection)
    {
        Play(SE.DECISION);
        switch ((SelectType)selection)
        {
            case SelectType.SearchID: OnSearchID(); break;
            case SelectType.Stage: OnFilter(); break;
            case SelectType.Standby: OnFilterStandby(); break;
            case SelectType.Started: OnFilterStarted(); break;
            case SelectType.Update: OnUpdateButton(); break;
            default: OnSelect(curViewRoomInfos[selection]); break;
        }
    }

    void MoveCursor(int selection)
    {
        selectIndex = selection;
        cursor.MoveTo(selection < 0 ? controls[selection - (int)SelectType.MIN] : roomUIs.Row<Button>(selection));
    }
}
