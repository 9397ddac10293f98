/*
 * Runs the panel as a smith's: opens it without a quantity callback and redraws the chosen
 * recipe's details.
 */
namespace Velmor.Game.Shop;

public sealed class SmithState : ShopStateBase
{
    public override ShopController.ShopMode Mode => ShopController.ShopMode.SMITH;

    public override void ItemInfoUpdate(int item_id) => Instance.UpdateDisplay(item_id);

    protected override void OpenPanel() => ((UISmith)Instance).Open();
}
