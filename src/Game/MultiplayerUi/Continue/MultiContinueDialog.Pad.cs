using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.MultiplayerUi;

// The cursor is on one of the two buttons at the bottom, or on the button by which a member is followed.
partial class MultiContinueDialog
{
    const int OnButtons = -1;

    [Setting] Button decideButton = null!;
    [Setting] Button cancelButton = null!;
    [Setting] MovingCursor cursor = null!;

    SelectType selectIndex;

    /// <summary>The row that has the cursor.</summary>
    int selectPlayer = OnButtons;

    /// <summary>After a fall it opens in the middle of a fight, whose last presses mean nothing here.</summary>
    bool IsDeaf => limitTime > WAIT_TIME - DialogBoxController.DeafSeconds;

    enum SelectType
    {
        Cancel,
        Decide,
    }

    /// <summary>The middle rows lie nearest above the buttons.</summary>
    static ReadOnlySpan<int> RowsFromBelow => [1, 2, 0, 3];

    protected override void OnCreated()
    {
        cancelButton.Clicked.Add(() => OnCancel(SE.DECISION));
        decideButton.Clicked.Add(OnDecide_ChkEnable);
        buttonL.Clicked.Add(() => MoveStageIndex(isAdd: false));
        buttonR.Clicked.Add(() => MoveStageIndex(isAdd: true));
        foreach (var (place, card) in stageUIs.Index()) card.Button.Clicked.Add(() => TurnStages(place - stageUIs.Length / 2));
    }

    protected override void OnControl(PadController pad)
    {
        if (IsDeaf) return;
        if (isRoomOwner && IsSaved && pad.IsButtonRepeat(PAD_TRIGGER_L | PAD_TRIGGER_R))
            MoveStageIndex(isAdd: !pad.IsButtonRepeat(PAD_TRIGGER_L));
        if (selectPlayer != OnButtons) ControlRows(pad);
        // After a failed save the member must still reach the button by which he quits.
        else if (autoSaveSeq is { IsFinished: true }) ControlButtons(pad);
    }

    void ControlButtons(PadController pad)
    {
        if (pad.IsButtonDown(PAD_BUTTON_LEFT)) Select(SelectType.Cancel, OnButtons);
        else if (pad.IsButtonDown(PAD_BUTTON_RIGHT)) Select(SelectType.Decide, OnButtons);
        else if (pad.IsButtonDown(PAD_BUTTON_UP)) Select(selectIndex, FirstRowFromBelow());
        else if (pad.WantsBack) OnCancel(SE.CANCEL);
        else if (pad.WantsToDecide && selectIndex == SelectType.Decide) OnDecide_ChkEnable();
        else if (pad.WantsToDecide) OnCancel(SE.DECISION);
    }

    void ControlRows(PadController pad)
    {
        if (pad.IsButtonDown(PAD_BUTTON_LEFT)) Select(selectIndex, NextRow(-1) ?? selectPlayer);
        else if (pad.IsButtonDown(PAD_BUTTON_RIGHT)) Select(selectIndex, NextRow(1) ?? selectPlayer);
        else if (pad.IsButtonDown(PAD_BUTTON_DOWN) || pad.WantsBack) Select(selectIndex, OnButtons);
        else if (pad.WantsToDecide) OnClickFollow(selectPlayer);
    }

    int FirstRowFromBelow()
    {
        foreach (var row in RowsFromBelow)
            if (players[row].IsFollowButton()) return row;
        return OnButtons;
    }

    int? NextRow(int step)
    {
        for (var row = selectPlayer + step; row >= 0 && row < players.Length; row += step)
            if (players[row].IsFollowButton()) return row;
        return null;
    }

    void Select(SelectType button, int row)
    {
        if ((button, row) != (selectIndex, selectPlayer)) Play(SE.CURSOR);
        PlaceCursor(button, row);
    }

    void ResetCursor() => PlaceCursor(SelectType.Decide, OnButtons);

    void PlaceCursor(SelectType button, int row)
    {
        (selectIndex, selectPlayer) = (button, row);
        cursor.MoveTo(row != OnButtons ? players[row].GetCursorPos() : button == SelectType.Decide ? decideButton : cancelButton);
    }
}
