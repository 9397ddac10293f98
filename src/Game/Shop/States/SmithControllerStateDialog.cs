/*
 * Shows its question on entry; yes equips the item, and either answer leads back to the recipe
 * list.
 */
using Velmor.Game.Ui;

namespace Velmor.Game.Shop;

/// <summary>Asks whether to equip what has just been made.</summary>
public sealed class SmithControllerStateDialog(UISmith smith) : ShopControllerStateBase
{
    public override CtrlState State => CtrlState.SmithDialog;

    public override void OnStart() => smith.Question.Show(
        ShopText.GetText(ShopText.Type.SmithDialogText), ShopText.GetText(ShopText.Type.SmithDialogYes),
        ShopText.GetText(ShopText.Type.SmithDialogNo), Equip, ReturnToList, DialogBoxController.AndroidBackButtonAssign.Decline);

    public override void OnUpdate(PadController pad)
    {
        // A box that is down while this step still runs counts as a no.
        if (!smith.Question.IsUp) ReturnToList();
    }

    void Equip()
    {
        smith.ChangeEquip();
        ReturnToList();
        // Drawn only after the change of equipment, so that the details can take it into account.
        smith.UpdateDisplay(smith.Shop.ItemNumber);
    }

    void ReturnToList() => smith.ChangeControllerState(CtrlState.SmithListItem);
}
