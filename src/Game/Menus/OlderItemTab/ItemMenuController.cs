/*
 * Builds a row for each entry when enabled, then hides, blocks or marks rows by tab and filter. A
 * click opens the action panel in the item tab; in the command and equipment tabs it answers the
 * callback at the frame's end and hides this object. The counts come from the menu on enabling,
 * are lowered by DeleteItem and go back on disabling. What the panel does works on the selected
 * row, so OpenActionMenu has to come first.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Menus.InGameMenuController;
using static Velmor.Game.Menus.MenuData;

namespace Velmor.Game.Menus;

/// <summary>The older item tab, with a row of its own for each item and no comparison of equipment. No screen holds it.</summary>
public sealed class ItemMenuController : Component
{
    /// <summary>The rows "remove" and "combine", which head the list in the command tab.</summary>
    const int ReservedRows = 2;

    readonly List<ItemController> rows = [];
    readonly ItemsInUse inUse = new();

    [Setting] public SceneObject itemListTransform = null!;
    [Setting] public ItemController itemTempra = null!;
    [Setting] public ItemActionMenu actionMenu = null!;
    [Setting] public ItemType defaultFilter = ItemType.ALL;

    Action<int>? itemAction;
    Action<int, int>? callbackAction;
    short[]? inventoryItems;
    ItemType currentFilter;
    ItemController? selected;
    int selectedPos = -1;
    /// <summary>
    /// Goes up with each drop that reaches the core and isn't reset when the tab opens again.
    /// Without a core it stays, since the arguments aren't evaluated then.
    /// </summary>
    int dropCount;

    static InGameMenu Tab => UIController.inGameMenu?.MenuType ?? InGameMenu.None;

    public void SetSelectedPos(int pos) => selectedPos = pos;

    public void SetCallbackAction(Action<int, int>? callbackAction) => this.callbackAction = callbackAction;

    public void FilterItemList(ItemType filter)
    {
        // The filter already in force changes nothing, not even the visibility of rows.
        if (filter == currentFilter) return;
        currentFilter = filter;
        ShowList();
        if (Tab != InGameMenu.Command) return;
        // ShowList has just set the visibility by type, and this only narrows it. Skipping by
        // number relies on Entries giving the two special rows first.
        foreach (var row in rows.Skip(ReservedRows))
            if (!InventoryRows.FitsCommandSlot(row.Item.id, row.Item.type) || AreAllEquipped(row)) row.Owner.Active = false;
    }

    /// <summary>Hides the equipment that can't be worn in that place.</summary>
    public void FilterByEquipmentType(int pos)
    {
        foreach (var row in rows.Where(row => row.Item.type == ItemType.Equipment))
        {
            // The "remove" row shows only for the accessory place, and only while something is
            // worn there. Other equipment shows if it fits the place and isn't marked as worn.
            row.Owner.Active = row.Item.id == InventoryList.ENABLED_UNDO
                ? pos == EQConst.EQTYPE_ACCE && inUse.Equipment[pos] >= 0
                : !row.IsEquipped && IsEquipmentType(pos, row.Item.id);
        }
    }

    public void OpenActionMenu(int id)
    {
        selected = rows.Find(row => row.Item.id == id);
        if (selected is null) return;
        // The panel has to be active before CheckOptions, because its enabling allows both buttons
        // again.
        actionMenu.Owner.Active = true;
        actionMenu.CheckOptions(selected.Item.type);
    }

    public void CloseActionMenu()
    {
        selected = null;
        actionMenu.Owner.Active = false;
    }

    public void UseItem() => Spend(item => OrvelEngine.Instance?.UseItem(item, calcStatus: false));

    public void DropItem() => Spend(item => OrvelEngine.Instance?.PutItem(item, dropCount++, isForce: 0));

    /// <summary>Takes one of the item that the panel is open for.</summary>
    public void DeleteItem(int item, bool syncOrvel)
    {
        // The row and its count come from the selection; the parameter only tells the core which
        // item to delete.
        if (selected is not { } row || inventoryItems is null) return;
        var left = inventoryItems[row.Item.id] - 1;
        // An item that runs out is stored as -1, not 0: a count of 3 becomes 2, a count of 1
        // becomes -1.
        inventoryItems[row.Item.id] = (short)(left > 0 ? left : -1);
        if (syncOrvel) OrvelEngine.Instance?.DeleteItem(item, 1);
        row.SetCount(row.Item.count - 1);
        if (row.Item.count > 0) return;
        rows.Remove(row);
        row.Owner.Destroy();
        CloseActionMenu();
    }

    public void SetCommand(int id) => StartRoutine(Choose(id));

    public void SetEquipment(int id) => SetCommand(id);

    protected override void OnEnabled()
    {
        if (UIController.inGameMenu is not { } parent) return;
        // Kept once it is set, so this object goes on with the action of the tab in which it was
        // first opened.
        itemAction ??= Tab switch
        {
            InGameMenu.Equipment => SetEquipment,
            InGameMenu.Item => OpenActionMenu,
            InGameMenu.Command => SetCommand,
            _ => null,
        };
        // Has to come before ShowList, which asks it what is worn or set.
        inUse.Read();
        currentFilter = defaultFilter;
        inventoryItems = parent.GetInventoryItems();
        // Rows are made anew each time, which also clears the marks and blocks that ShowList
        // leaves on them.
        rows.ForEach(row => row.Owner.Destroy());
        rows.Clear();
        foreach (var entry in Entries(inventoryItems))
        {
            var row = World.Copy(itemTempra.Owner, itemListTransform).Get<ItemController>()!;
            row.Init(entry, Tab, itemAction);
            rows.Add(row);
        }
        ShowList();
    }

    protected override void OnDisabled()
    {
        CloseActionMenu();
        if (inventoryItems is not null) UIController.inGameMenu?.SetInventoryItems(inventoryItems);
    }

    static IEnumerable<InGameMenuItem> Entries(short[] counts)
    {
        var remove = GameTextManager.GetText(MenuText.Remove);
        // This row counts as equipment, so that FilterByEquipmentType reaches it. In the command
        // tab the same id has the type ALL and is left alone there.
        if (Tab == InGameMenu.Equipment) yield return new(InventoryList.ENABLED_UNDO, -1, remove, ItemType.Equipment);
        if (Tab == InGameMenu.Command)
        {
            yield return new(InventoryList.ENABLED_UNDO, -1, remove, ItemType.ALL);
            yield return new(InventoryList.ENABLED_FUSION, -1, GameTextManager.GetText(MenuText.Fuse), ItemType.ALL);
        }
        foreach (var (id, count) in InventoryRows.Held(counts)) yield return new(id, count, ItemTable.ShortName(id), GetItemType(id));
    }

    bool AreAllEquipped(ItemController row) => inUse.AreAllEquipped(row.Item.id, row.Item.count);

    void ShowList()
    {
        foreach (var row in rows)
        {
            var (id, type) = (row.Item.id, row.Item.type);
            // The ids -1 and ENABLED_FUSION stay visible under every filter.
            row.Owner.Active = currentFilter == ItemType.ALL || type == currentFilter || id is -1 or InventoryList.ENABLED_FUSION;
            if (Tab is not (InGameMenu.Command or InGameMenu.Item or InGameMenu.Equipment)) continue;
            var isSpendable = type is ItemType.Vexshard or ItemType.Restoration;
            if (Tab == InGameMenu.Item && !isSpendable) row.SetInteractable(false);
            // Marks are only set here, never taken away.
            if ((isSpendable || type == ItemType.Equipment) && AreAllEquipped(row)) row.SetEquipped(true);
        }
    }

    void Spend(Action<int> tellCore)
    {
        if (selected is not { } row) return;
        tellCore(row.Item.id);
        // The core has already heard of it through tellCore, so it isn't told to delete the item
        // as well.
        DeleteItem(row.Item.id, syncOrvel: false);
        CloseActionMenu();
        // The local row is needed because the selection is cleared by now. A row that ran out is
        // destroyed and must be left alone; of one that remains, all that is left may now be in
        // use.
        if (row.Item.count > 0 && AreAllEquipped(row)) row.SetEquipped(true);
    }

    IEnumerator Choose(int id)
    {
        yield return Wait.FrameEnd;
        // The answer comes before the hiding, and so before OnDisabled gives the counts back to
        // the menu.
        callbackAction.Tell(World.Log, answer => answer(selectedPos, id));
        Owner.Active = false;
    }
}
