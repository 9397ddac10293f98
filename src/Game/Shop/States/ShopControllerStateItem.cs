/*
 * Lets the pad change a trade's quantity by its two arrows. OnStart puts the cursor on the right
 * one; OnUpdate then moves it between them, pushes the counter, or leaves for the button or the
 * list. Both ways out set None first, which keeps OnUpdate idle until the next start.
 */
using Velmor.Game.Ui;

namespace Velmor.Game.Shop;

/// <summary>The cursor is on one of the quantity's arrows. The confirm button steps by one, and by ten while it is held.</summary>
public sealed class ShopControllerStateItem(UIShop shop) : ShopControllerStateBase
{
    const int LongStep = 10;

    SubState state;

    public enum SubState
    {
        None,
        Left,
        Right,
    }

    public override CtrlState State => CtrlState.BuySellItemCount;

    public override void OnStart() => ChangeState(SubState.Right);

    public override void OnUpdate(PadController pad)
    {
        if (state == SubState.None) return;
        // On the right arrow the step is 1 and only Left moves the cursor; on the left arrow the
        // step is -1 and only Right does.
        var (way, other, towardsOther) = state == SubState.Right ? (1, SubState.Left, ShopKeys.Left) : (-1, SubState.Right, ShopKeys.Right);
        if (pad.IsButtonDown(towardsOther))
        {
            ChangeState(other);
            ShopController.Play(SE.CURSOR);
        }
        else if (pad.IsButtonRepeat(ShopKeys.Confirm))
        {
            // In the frame of the press the step is 1 or -1; the repeats of a held button make it
            // 10 or -10.
            shop.PushCounter(pad.IsButtonDown(ShopKeys.Confirm) ? way : way * LongStep);
        }
        else if (pad.IsButtonDown(ShopKeys.Down))
        {
            ShopController.Play(SE.CURSOR);
            Next(isSound: false);
        }
        else if (pad.IsButtonDown(ShopKeys.Back))
        {
            Back();
        }
    }

    public void ChangeState(SubState state)
    {
        this.state = state;
        if (state != SubState.None) shop.SetCursor(state == SubState.Left ? UIShop.CursorPoint.Type.Left : UIShop.CursorPoint.Type.Right);
    }

    public void Back()
    {
        ChangeState(SubState.None);
        shop.ChangeControllerState(CtrlState.BuySellListItem);
        ShopController.Play(SE.CANCEL);
    }

    public void Next(bool isSound)
    {
        ChangeState(SubState.None);
        shop.ChangeControllerState(CtrlState.BuySellSelect);
        if (isSound) ShopController.Play(SE.DECISION);
    }
}
