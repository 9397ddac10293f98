using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.MultiplayerUi;

/// <summary>Shows who is in a room and asks whether to join them. Left alone, it says yes when its countdown ends.</summary>
public sealed class MultiMatchingRoomSelectDialog : GrowingDialog
{
    /// <summary>Just short of 11 seconds, so that the line counts from 10 to 0.</summary>
    public const float TIMEMAX = 10.99999f;

    [Setting] Label timeRest = null!;
    [Setting] PlayerCard[] members = [];
    [Setting] MovingCursor cursorParent = null!;
    [Setting] Button cursorDecide = null!;
    [Setting] Button cursorCancel = null!;

    Action<bool>? closeCallback;
    SelectType selectType;
    float time;

    public enum SelectType
    {
        Cancel = 0,
        Decide = 1,
    }

    /// <param name="close">Hears once, when the dialog has gone: true for joining.</param>
    public void Show(RoomInfoAdapter roominfo, Action<bool> close)
    {
        closeCallback = close;
        time = TIMEMAX;
        Open();
        MoveCursor(SelectType.Cancel);
        foreach (var (index, slot) in members.Index())
        {
            slot.Owner.Active = index < roominfo.MemberInfos.Count;
            if (slot.Owner.Active) slot.ShowPlayer(roominfo.MemberInfos[index]);
        }
    }

    public void OnDecide() => Answer(true);

    public void OnCancel() => Answer(false);

    protected override void OnCreated()
    {
        cursorDecide.Clicked.Add(OnDecide);
        cursorCancel.Clicked.Add(OnCancel);
    }

    protected override void OnControl(PadController pad)
    {
        if (pad.Direction == MoveDirection.Left) Move(SelectType.Cancel);
        else if (pad.Direction == MoveDirection.Right) Move(SelectType.Decide);

        if (pad.WantsBack) OnCancel();
        else if (pad.WantsToDecide) Answer(selectType == SelectType.Decide);
    }

    protected override void OnLateFrame()
    {
        if (time < 0) return;
        timeRest.SetGameText(MultiMatchingText.SelRoom_DecideTime, (int)time);
        time -= World.Clock.Delta;
        if (time <= 0) OnDecide();
    }

    void Move(SelectType selection)
    {
        if (selection == selectType) return;
        Play(SE.CURSOR);
        MoveCursor(selection);
    }

    void MoveCursor(SelectType selection)
    {
        selectType = selection;
        cursorParent.MoveTo(selection == SelectType.Decide ? cursorDecide : cursorCancel);
    }

    void Answer(bool joins)
    {
        if (blockInput) return;
        Play(joins ? SE.DECISION : SE.CANCEL);
        Hide(() => Callback.Take(ref closeCallback)?.Invoke(joins));
    }
}
