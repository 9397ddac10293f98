/*
 * Waits on the smith's button until the recipe is confirmed or given up. Confirm runs the given
 * action, which has to choose the next step itself; back returns to the list with the cancel
 * sound.
 */
using Velmor.Game.Ui;

namespace Velmor.Game.Shop;

/// <summary>A recipe is chosen and the cursor is on the button.</summary>
public sealed class SmithControllerStateSelect(Action select, UISmith smith) : ShopControllerStateBase
{
    public override CtrlState State => CtrlState.SmithSelect;

    public override void OnStart() => smith.PointAtButton();

    public override void OnUpdate(PadController pad)
    {
        if (pad.IsButtonDown(ShopKeys.Confirm))
        {
            select();
        }
        else if (pad.IsButtonDown(ShopKeys.Back))
        {
            smith.ChangeControllerState(CtrlState.SmithListItem);
            ShopController.Play(SE.CANCEL);
        }
    }
}
