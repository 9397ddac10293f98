/*
 * Holds the member's item counts, the chosen row and the building of rows for buying and selling.
 * ReadInventory takes a snapshot of counts and worn items, and the other methods calculate from it
 * until the next reading. InitItemData picks the rows by mode and needs the panel, mode, counter
 * number and ratio to be set. After a trade, ShowTrade repeats this so that list and tabs show the
 * new counts.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Menus;

namespace Velmor.Game.Shop;

// The rows of a visit, and the one that is chosen.
partial class ShopController
{
    public const int NO_ITEM_NO = 0;

    /// <summary>
    /// Indexed by item number, so a number outside the array throws.
    /// </summary>
    readonly short[] inventoryItems = new short[OrvelConstValue.ITEM_PACK_MAX];
    readonly ItemsInUse inUse = new();
    readonly ShopItemData shopItemData = new();

    [Setting] ItemIconSet iconSprites = null!;

    ShopItemSlotData? selectedItem;

    /// <summary>The chosen row's item, or <see cref="NO_ITEM_NO"/>.</summary>
    public int ItemNumber => selectedItem?.ItemId ?? NO_ITEM_NO;

    public int ItemID => ItemNumber;

    IEnumerable<int> HeldItems => Enumerable.Range(0, inventoryItems.Length).Where(id => inventoryItems[id] > 0);

    public ShopItemSlotData? GetSelectedItemData() => selectedItem;

    public Sprite GetIcon(MenuData.IconType index) => iconSprites[index];

    public ref readonly CRomItemWork GetSelectItem(int no) => ref ItemTable.Row(no);

    /// <param name="reget">Reads the member's record first.</param>
    public int GetItemCount(int itemNo, bool reget = false)
    {
        if (reget) ReadInventory();
        // A negative count is taken as 0.
        return Math.Max((int)inventoryItems[itemNo], 0);
    }

    /// <summary>In how many places and command slots the item stands.</summary>
    public int GetEquippedCount(int itemIdNo) => inUse.CountOf(itemIdNo);

    /// <summary>The list tells which row its cursor is on, or that there is none.</summary>
    public void DisplayItemInfo(ShopItemSlotData? selectItem)
    {
        // Set before the state is told, because the state's update may ask for the chosen row.
        selectedItem = selectItem;
        shopState?.ItemInfoUpdate(ItemNumber);
    }

    void ReadInventory()
    {
        player.GetItemArray(inventoryItems);
        inUse.Read();
    }

    /// <summary>
    /// With 3 held and 1 in use, 2 can be sold.
    /// </summary>
    int SpareCount(int id) => GetItemCount(id) - GetEquippedCount(id);

    void InitItemData()
    {
        ReadInventory();
        if (shopMode == ShopMode.SMITH) InitCraftData();
        else if (shopMode == ShopMode.SELL) InitSellData();
        else InitBuyData();
    }

    void InitBuyData()
    {
        var shopItems = shopItemData.GetShopItems(currentShopNo) ?? [];
        // Count is what the member already holds, not a stock of the counter.
        Offer([.. shopItems.Select(item => GoodsRow(item.ItemID, GetItemCount(item.ItemID), item.ListPrice))]);
    }

    void InitSellData()
    {
        var rows = HeldItems.Where(id => SpareCount(id) > 0).Select(id => GoodsRow(id, SpareCount(id), GetSellPrice(id)));
        // A row whose price comes to 0 stays visible, but CanSell refuses it.
        Offer([.. rows.Select(row => row with { CanSelect = row.ListPrice > 0 })]);
    }

    void Offer(List<ShopItemSlotData> itemDatas)
    {
        itemListController.Init(itemDatas);
        categoryButtonInput.Init(itemDatas);
    }

    /// <summary>
    /// Takes the price before the counter's ratio, which is applied here; a finished ListPrice
    /// would get the ratio twice.
    /// </summary>
    ShopItemSlotData GoodsRow(int id, int count, int basePrice) => new()
    {
        ItemId = id,
        ItemName = ItemTable.ShortName(id),
        Count = count,
        CanSelect = true,
        IsEnabled = true,
        ListPrice = CalcWuzRatio(basePrice),
        ItemType = MenuData.GetItemTypeEX(id),
        Sprite = iconSprites.OfItem(id),
    };

    void ShowTrade()
    {
        InitItemData();
        itemListController.OnListChange();
    }
}
