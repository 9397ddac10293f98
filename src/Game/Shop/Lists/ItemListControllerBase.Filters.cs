/*
 * Narrows itemDatas down to sortItemDatas, from which both forms of the list draw. ApplyFilters
 * takes one of two paths by IsCanEquipmentSort: a smith's rows pass the equipment type and then
 * the craft filter, other rows pass the item type alone. The filter fields take effect only at the
 * next ApplyFilters, so a change to one must be followed by that call and a redraw.
 */
using Velmor.Game.Text;
using static Velmor.Game.Menus.MenuData;

namespace Velmor.Game.Shop;

// Which rows are shown.
partial class ItemListControllerBase
{
    ItemType sortItemType = ItemType.ALL;
    EquipmentType sortEquipmentType = EquipmentType.ALL;
    CanEquipmentSort canEquipmentSort;

    public enum EquipmentType
    {
        NONE,
        ALL,
        WEPON,
        ARMOR,
        SHIELD,
        ACCESSORIES,
    }

    public enum CanEquipmentSort
    {
        ALL,
        CANMAKE,
        CANEQUIPPED,
    }

    /// <summary>It is a smith's list, with the filters for equipment.</summary>
    public bool IsCanEquipmentSort { get; private set; }

    /// <summary>
    /// For ALL the result is the given list itself, not a copy, so sortItemDatas can be the same
    /// object as itemDatas and must not be edited in place.
    /// </summary>
    public static List<ShopItemSlotData> GetSortItemsShop(ItemType itemType, List<ShopItemSlotData> items) => itemType switch
    {
        ItemType.ALL => items,
        ItemType.Equipment or ItemType.Restoration or ItemType.Recipe or ItemType.Ingredient =>
            items.FindAll(row => row.ItemType == itemType),
        _ => items.FindAll(row => row.ItemType is ItemType.Other or < 0),
    };

    /// <summary>
    /// Even ALL drops the rows that are not equipment, unlike ALL in the shop filter.
    /// </summary>
    public static List<ShopItemSlotData> GetSortItemsEquipment(EquipmentType equipmentType, List<ShopItemSlotData> items) =>
        equipmentType switch
        {
            EquipmentType.NONE => [],
            EquipmentType.ALL => items.FindAll(row => row.ItemType == ItemType.Equipment),
            _ => items.FindAll(row => row.EquipmentType == equipmentType),
        };

    /// <summary>
    /// Both narrower settings need IsEnabled, so the rows of CANMAKE are a subset of those of
    /// CANEQUIPPED.
    /// </summary>
    public List<ShopItemSlotData> GetSortEquipmentData(List<ShopItemSlotData> items) => canEquipmentSort switch
    {
        CanEquipmentSort.CANMAKE => items.FindAll(row => row is { IsEnabled: true, CanCraftEnough: true, CanNPCCraft: true }),
        CanEquipmentSort.CANEQUIPPED => items.FindAll(row => row.IsEnabled),
        _ => items,
    };

    public void SetIsCanEquipmentSort(bool isCan) => IsCanEquipmentSort = isCan;

    protected void ApplyFilters()
    {
        sortItemDatas = IsCanEquipmentSort
            ? GetSortEquipmentData(GetSortItemsEquipment(sortEquipmentType, itemDatas))
            : GetSortItemsShop(sortItemType, itemDatas);
        emptyNote.Owner.Active = sortItemDatas.Count == 0;
        // A smith without a single row gets a text of its own; rows that exist but were filtered
        // away give the general one.
        emptyNote.SetGameText(IsCanEquipmentSort && itemDatas.Count == 0 ? MenuText.ShopSmithNoPlans : MenuText.ItemMenu_Empty);
    }

    void StepUsableFilter()
    {
        // The order is ALL, CANMAKE, CANEQUIPPED and back to ALL. The wrap names the last member,
        // so a member added after it would not be reached.
        canEquipmentSort = canEquipmentSort == CanEquipmentSort.CANEQUIPPED ? CanEquipmentSort.ALL : canEquipmentSort + 1;
        sortCanEquippedAction?.Invoke((int)canEquipmentSort);
    }
}
