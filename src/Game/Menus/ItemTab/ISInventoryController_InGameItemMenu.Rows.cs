/*
 * Turns the inventory array into the list's rows. InitItemList fetches the array through
 * GetInventoryItems, takes pairs of id and count from InventoryRows.Held and gives each to
 * AddItem, which filters, merges and marks it; the sort comes last and numbers the rows. None of
 * this reads inUse anew, so that has to be current beforehand. The remove, combine and placeholder
 * rows are appended by separate calls, which have to follow InitItemList because it clears the
 * list.
 */
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Shop;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Menus.InGameMenuController;
using static Velmor.Game.Menus.MenuData;

namespace Velmor.Game.Menus;

// Which rows the list has, by where it stands and by its filter.
partial class ISInventoryController_InGameItemMenu
{
    /// <summary>Counts by item id; only while buying, the ids of the goods.</summary>
    protected short[] inventoryItems = new short[OrvelConstValue.ITEM_PACK_MAX];

    /// <summary>How many of <see cref="inventoryItems"/> count.</summary>
    protected int inventorySize;

    protected CategoryFilter currentFilter;

    [Setting] ShopController? shopController;

    /// <summary>
    /// None also stands for "not looked up yet", so a None from CurrentTab isn't kept and the next
    /// call of GetMenuType looks again.
    /// </summary>
    InGameMenu menuType = InGameMenu.None;

    /// <summary>Two of the names mislead: <see cref="PassesItemFilter"/> tells what each shows.</summary>
    public enum CategoryFilter
    {
        All,
        Equipment,
        Restoration,
        RecipeAndIngredient,
        Vexshard,
        Other,
    }

    /// <summary>The pause menu, where there is a member for it.</summary>
    static InGameMenuController? parent => Player.GetReadyPlayer() is null ? null : UIController.inGameMenu;

    /// <summary>
    /// Unlike parent, it also answers where there is no ready player.
    /// </summary>
    static InGameMenu CurrentTab => UIController.inGameMenu?.MenuType ?? InGameMenu.None;

    public bool IsItemMenu() => CurrentTab == InGameMenu.Item;

    public bool IsShop() => CurrentTab == InGameMenu.Shop;

    /// <summary>Where the list stands; it is found out once.</summary>
    public InGameMenu GetMenuType()
    {
        if (menuType != InGameMenu.None) return menuType;
        if (Owner.GetInParents<LetterContentView>() is not null) return menuType = InGameMenu.Letter;
        if (Owner.GetInParents<ItemStorageWndObj>() is not { } window) return menuType = CurrentTab;
        return menuType = window.GetMode() == 0 ? InGameMenu.Storage_Bag : InGameMenu.Storage_Box;
    }

    /// <param name="filterType">A <see cref="CategoryFilter"/>.</param>
    public virtual void FilterItemList(int filterType)
    {
        // The panel's item may not pass the new filter, so the panel is closed first, even if the
        // filter then turns out to be the same.
        CloseActionMenu();
        if ((CategoryFilter)filterType == currentFilter) return;
        currentFilter = (CategoryFilter)filterType;
        UpdateItemList();
    }

    public bool PassesFilters(int id, ItemType type) => PassesItemFilter(type);

    /// <summary>
    /// Recipes pass under Vexshard, ingredients under RecipeAndIngredient, and vexshards under
    /// Other. A number outside the enum lets nothing through, which leaves the list without items.
    /// </summary>
    public bool PassesItemFilter(ItemType type) => currentFilter switch
    {
        CategoryFilter.All => type < ItemType.Artifact_Temp,
        CategoryFilter.Equipment => type == ItemType.Equipment,
        CategoryFilter.Restoration => type == ItemType.Restoration,
        CategoryFilter.RecipeAndIngredient => type == ItemType.Ingredient,
        CategoryFilter.Vexshard => type == ItemType.Recipe,
        CategoryFilter.Other => type is ItemType.Vexshard or ItemType.Other,
        _ => false,
    };

    /// <summary>Appends the rows "remove" and "combine", as far as the pause menu's tab has a use for them.</summary>
    public void AddSpecialOptions()
    {
        // With canUndo true and canUnite false, the command tab gets -996 and then -998. The view
        // decides by these ids whether the row can be chosen.
        if (CurrentTab is InGameMenu.Equipment or InGameMenu.Command)
            dataList.Add(ReservedRow(canUndo ? ENABLED_UNDO : DISABLED_UNDO, -1, GameTextManager.GetText(MenuText.Remove), canUndo));
        var fusion = canUnite ? ENABLED_FUSION : DISABLED_FUSION;
        if (CurrentTab == InGameMenu.Command) dataList.Add(ReservedRow(fusion, fusion, GameTextManager.GetText(MenuText.Fuse), canUnite));
    }

    public void AddPlaceholderItem(int itemPos)
    {
        var row = ReservedRow(EMPTY_SLOT, itemPos, "", interactable: false);
        row.Quantity = 1;
        dataList.Add(row);
    }

    /// <summary>Fills <see cref="inventoryItems"/> and <see cref="inventorySize"/>.</summary>
    protected virtual void GetInventoryItems()
    {
        // InitItemList cuts the array at this size, so artifacts that are known merely by their
        // places behind the counts yield no rows.
        inventorySize = OrvelConstValue.ITEM_PACK_MAX;
        if (parent is { } menu) inventoryItems = menu.GetInventoryItems();
        else LetterUtils.GetItemArrayAndWuz(inventoryItems, out _);
    }

    void InitItemList()
    {
        dataList.Clear();
        GetInventoryItems();
        var isBuying = IsShop() && shopController?.GetShopMode() == (int)ShopController.ShopMode.BUY;
        foreach (var (id, count) in InventoryRows.Held(inventoryItems[..inventorySize]))
        {
            // If inventoryItems[3] is 40, buying makes it one copy of item 40; otherwise it is 40
            // copies of item 3.
            if (isBuying) AddItem(1, itemId: count);
            else AddItem(count, id);
        }
        InventoryRows.Sort(dataList);
    }

    void AddItem(int itemAmount, int itemId)
    {
        if (!PassesFilters(itemId, GetItemTypeEX(itemId))) return;
        // Counts by id give each id once, but goods may repeat; each repeat adds one to the row
        // that is there.
        if (dataList.Find(row => row.Id == itemId) is { } known)
        {
            known.Quantity++;
            return;
        }
        var row = new ISInventoryData
        {
            Id = itemId,
            Name = ItemTable.ShortName(itemId, inLines: sis.numColumns > 1),
            Type = GetItemType(itemId),
            Quantity = itemAmount,
            OnClickAction = OnClickItem,
            MenuType = GetMenuType(),
            SortCategoryNo = GetItemCategorySortNo(itemId, all: currentFilter == CategoryFilter.All),
        };
        // What is in use can't be stored, so the storage doesn't count it.
        if (row.MenuType == InGameMenu.Storage_Bag) row.Quantity -= inUse.CountOf(itemId);
        else if (row.MenuType != InGameMenu.Storage_Box) inUse.Mark(row);
        // In the bag, 3 held with one worn and one in a slot leave 1; if 2 are held and both are
        // in use, 0 remains and the row is left out.
        if (row.Quantity > 0) dataList.Add(row);
    }

    /// <summary>
    /// Quantity stays -1, which hides the count, and TargetPos holds the owner's slot instead of
    /// the row's index. Interactable is a first value, which the view replaces when it draws the
    /// row.
    /// </summary>
    ISInventoryData ReservedRow(int id, int pos, string name, bool interactable) => new()
    {
        Id = id,
        Pos = pos,
        Name = name,
        Interactable = interactable,
        OnClickAction = OnClickItem,
        MenuType = GetMenuType(),
        TargetPos = targetPos,
    };
}
