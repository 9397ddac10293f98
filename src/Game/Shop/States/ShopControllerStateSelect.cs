using Velmor.Game.Ui;

namespace Velmor.Game.Shop;

/// <summary>A row is chosen and the cursor is on the button. Left and right change the quantity; up leads to its arrows.</summary>
public sealed class ShopControllerStateSelect(Action select, UIShop shop) : ShopControllerStateBase
{
    public override CtrlState State => CtrlState.BuySellSelect;

    public void OnSelect() => select();

    public override void OnStart() => shop.SetCursor(UIShop.CursorPoint.Type.Select);

    public override void OnUpdate(PadController pad)
    {
        if (pad.IsButtonDown(ShopKeys.Confirm)) OnSelect();
        else if (pad.IsButtonDown(ShopKeys.Back)) Leave(CtrlState.BuySellListItem, SE.CANCEL);
        else if (pad.IsButtonDown(ShopKeys.Up)) Leave(CtrlState.BuySellItemCount, SE.CURSOR);
        else if (pad.IsButtonRepeat(ShopKeys.Left)) shop.PushCounter(-1);
        else if (pad.IsButtonRepeat(ShopKeys.Right)) shop.PushCounter(1);
    }

    void Leave(CtrlState next, SE sound)
    {
        shop.ChangeControllerState(next);
        ShopController.Play(sound);
    }
}
