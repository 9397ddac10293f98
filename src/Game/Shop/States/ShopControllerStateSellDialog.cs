/*
 * Puts the question on the panel's dialog box. Yes sells at once, or, for an OverMax sale, opens a
 * second question whose yes sells; a no to either leads back to the button.
 */
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Ui.DialogBoxController;

namespace Velmor.Game.Shop;

/// <summary>Asks before a sale, and once more when the purse can't hold what it brings.</summary>
public sealed class ShopControllerStateSellDialog(Action onSell, UIShop shop) : ShopControllerStateBase
{
    public override CtrlState State => CtrlState.SellDialog;

    /// <summary>
    /// DialogType is read here, on entry, so it must be set before the panel changes to this state.
    /// </summary>
    public override void OnStart() => shop.Question.Show(
        GameTextManager.GetText(MenuText.Shop_SellConfirm), GameTextManager.GetText(MenuText.Yes), GameTextManager.GetText(MenuText.No),
        shop.DialogType == UIShop.ShopDialogType.OverMax ? WarnOfLimit : onSell, Decline, AndroidBackButtonAssign.Decline);

    public override void OnUpdate(PadController pad)
    {
        // A box that is down while this step still runs counts as a no.
        if (!shop.Question.IsUp) Decline();
    }

    void WarnOfLimit() => shop.Question.Show(
        ShopText.GetText(ShopText.Type.SellDialogText), ShopText.GetText(ShopText.Type.SellDialogYes),
        ShopText.GetText(ShopText.Type.SellDialogNo), onSell, Decline, AndroidBackButtonAssign.Decline);

    void Decline() => shop.ChangeControllerState(CtrlState.BuySellSelect);
}
