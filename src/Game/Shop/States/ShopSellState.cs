/*
 * Runs the panel as a selling counter. OpenPanel sets the selling texts and button, then opens it
 * with one callback that limits the quantity and one that redraws the chosen row.
 */
namespace Velmor.Game.Shop;

public sealed class ShopSellState : ShopStateBase
{
    public override ShopController.ShopMode Mode => ShopController.ShopMode.SELL;

    UIShop Panel => (UIShop)Instance;

    public override void ItemInfoUpdate(int item_id)
    {
        Panel.UpdateDisplay(item_id);
        Panel.UpdateSellButton();
    }

    /// <summary>Keeps the quantity within what the member can spare.</summary>
    public void CheckItemStack(UICounter counter)
    {
        if (Panel.Player is null || Shop.GetSelectedItemData() is not { ItemId: > ShopController.NO_ITEM_NO } row) return;
        var price = Shop.GetSellWuz();
        counter.Limit(row.Count);
        // A row that brings no money keeps the right arrow off, however many are held.
        Panel.UpdateCounterArrow(counter.Value > 1, counter.Value < row.Count && price > 0);
        Panel.UpdateCounter(price);
    }

    protected override void OpenPanel()
    {
        Panel.SetSellText();
        Panel.SetSellButton();
        Panel.Open(CheckItemStack, () => ItemInfoUpdate(Shop.ItemNumber));
    }
}
