/*
 * Runs the panel as a buying counter. OpenPanel sets the buying texts and button, then opens it
 * with two callbacks: one limits the quantity, the other redraws the chosen row.
 */
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Shop;

public sealed class ShopBuyState : ShopStateBase
{
    public override ShopController.ShopMode Mode => ShopController.ShopMode.BUY;

    UIShop Panel => (UIShop)Instance;

    public override void ItemInfoUpdate(int item_id)
    {
        Panel.UpdateDisplay(item_id);
        Panel.UpdateBuyButton();
    }

    /// <summary>Keeps the quantity within what the member can pay for and carry.</summary>
    public void CheckItemStack(UICounter counter)
    {
        if (Panel.Player is not { } player) return;
        if (Shop.GetSelectedItemData() is not { ItemId: > ShopController.NO_ITEM_NO, ListPrice: not 0 } row) return;
        // Division rounds down: 500 at a price of 120 pays for 4, but with room for only 2 the
        // limit is 2. A price of 0 has been turned away above, as nothing can be divided by it.
        var most = Math.Min(player.GetWuz() / row.ListPrice, OrvelConstValue.ITEM_STACK_MAX - row.Count);
        counter.Limit(most);
        Panel.UpdateCounterArrow(counter.Value > 1, counter.Value < most);
        Panel.UpdateCounter(row.ListPrice);
    }

    protected override void OpenPanel()
    {
        Panel.SetBuyText();
        Panel.SetBuyButton();
        Panel.Open(CheckItemStack, () => ItemInfoUpdate(Shop.ItemNumber));
    }
}
