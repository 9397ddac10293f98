/*
 * Works out prices from the chosen row and carries out buying and selling. OnBuy and OnSell check
 * against freshly read counts, send money and items to the core, and then rebuild the list with
 * ShowTrade. ListPrice already contains the counter's ratio, so totals are simply the count times
 * SelectedPrice.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Ui;

namespace Velmor.Game.Shop;

// Prices, buying and selling. A trade that is refused sends nothing to the core and plays no sound.
partial class ShopController
{
    public const float SELL_RATIO = 0.25f;

    const int Percent = 100;

    int SelectedPrice => selectedItem is { ItemId: > NO_ITEM_NO } row ? row.ListPrice : 0;

    public int GetBuyWuz() => SelectedPrice;

    public int GetSellWuz() => SelectedPrice;

    public int GetMakeWuz() => SelectedPrice;

    /// <summary>
    /// The division drops the fraction: 15 at a ratio of 50 gives 7.
    /// </summary>
    public int CalcWuzRatio(int wuz) => wuz * shopRatio / Percent;

    /// <summary>Before the counter's ratio.</summary>
    public int GetSellPrice(int itemIdNo) => (int)(shopItemData.GetPrice(itemIdNo) * SELL_RATIO);

    /// <summary>
    /// Multiplied as long, because a large quantity could overflow an int.
    /// </summary>
    public bool HasMoney(int quantity) => player.GetWuz() >= (long)quantity * SelectedPrice;

    /// <summary>
    /// Without a chosen row the comparison with null is false.
    /// </summary>
    public bool HasAmount(int quantity) => selectedItem?.Count >= quantity;

    /// <summary>
    /// Reaching the maximum exactly is allowed.
    /// </summary>
    public bool IsItemOverMax(int no, int count) => count + GetItemCount(no) > OrvelConstValue.ITEM_STACK_MAX;

    /// <summary>There is room for this many, and money for one.</summary>
    public bool CanBuy(int quantity) => HasMoney(1) && !IsItemOverMax(ItemNumber, quantity);

    public bool CanSell() => selectedItem is { ItemId: > NO_ITEM_NO, CanSelect: true };

    public bool OnBuy(int count)
    {
        if (!player.Exists() || ItemNumber == NO_ITEM_NO || count < 1) return false;
        ReadInventory();
        if (!HasMoney(count) || IsItemOverMax(ItemNumber, count)) return false;
        OrvelEngine.Instance?.AddWuz(-count * SelectedPrice);
        OrvelEngine.Instance?.AddItem(ItemNumber, count);
        ShowTrade();
        Play(SE.SHOP_KANE);
        return true;
    }

    public bool OnSell(int count)
    {
        if (!player.Exists() || !CanSell()) return false;
        ReadInventory();
        // Pieces in use are not for sale.
        if (count < 1 || count > SpareCount(ItemNumber)) return false;
        OrvelEngine.Instance?.AddWuz(count * SelectedPrice);
        DeleteItem(ItemNumber, count, syncOrvel: true);
        ShowTrade();
        Play(SE.SHOP_KANE);
        return true;
    }

    public void DeleteItem(int itemId, int quantity, bool syncOrvel)
    {
        // The counts held here don't change until the next ReadInventory.
        if (syncOrvel) OrvelEngine.Instance?.DeleteItem(itemId, quantity);
    }
}
