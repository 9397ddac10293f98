/*
 * Builds and steps through the rows of held items from which one is picked. Init turns the pause
 * menu's counts into rows, sorts them, lays them out and then highlights one; UpdateItemList wraps
 * it for a new filter or when the list is enabled. OnFrame reads the pad and moves the highlight
 * by UpdateselectedGlobalIndexOnTouch, which calls ChangeSelection to redraw both rows. A chosen
 * id goes to SetCommand, which answers through the owner's callback, so slot and callback have to
 * be set before.
 */
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;
using static Velmor.Game.Menus.InGameMenuController;
using static Velmor.Game.Menus.MenuData;

namespace Velmor.Game.Menus;

/// <summary>
/// The list from which an item is picked for a command slot. Its highlight goes round in a circle; the confirm button reaches
/// the highlighted row through the event system.
/// </summary>
public class ISInventoryController : InventoryList
{
    /// <summary>The older action panel.</summary>
    [Setting] SceneObject? actionMenu;

    /// <summary>The rows of a page.</summary>
    [Setting] int itemDispCount = 8;

    Action<int>? selectItemCallback;
    ItemType currentFilter = ItemType.ALL;

    /// <param name="action">Told the id of each row that is highlighted.</param>
    public void SetSelectItemAction(Action<int>? action) => selectItemCallback = action;

    public InGameMenu GetMenuType() => UIController.inGameMenu?.MenuType ?? InGameMenu.None;

    public override void Init()
    {
        // Without a ready player or a pause menu the old rows stay as they are.
        if (Player.GetReadyPlayer() is null || UIController.inGameMenu is not { } parent) return;
        // MakeRow marks rows from this snapshot, so it is read before the loop.
        inUse.Read();
        dataList.Clear();
        foreach (var (id, count) in InventoryRows.Held(parent.GetFullInventoryItems()))
            if (PassesFilters(id, GetItemType(id))) dataList.Add(MakeRow(id, count));
        InventoryRows.Sort(dataList);
        // The sort has already numbered the items: behind one leading row the first item stands at
        // index 1 but keeps TargetPos 0.
        dataList.InsertRange(0, LeadingRows());
        LayOutRows();
        // With no rows this gives -1, which SetSelected ignores.
        selectedGlobalIndex = Math.Min(Math.Max(selectedGlobalIndex, 0), dataList.Count - 1);
        SetSelected(true, selectedGlobalIndex);
        scrollRect.StopMovement();
    }

    public void UpdateItemList()
    {
        // In the command tab the highlight keeps its index through a rebuild; Init then limits it
        // to the new row count.
        if (GetMenuType() != InGameMenu.Command) selectedGlobalIndex = 0;
        sis.ResetView();
        Init();
    }

    public void FilterItemList(ItemType filterType)
    {
        if (filterType == currentFilter) return;
        currentFilter = filterType;
        UpdateItemList();
    }

    public virtual bool PassesFilters(int id, ItemType type) =>
        PassesItemFilter(type) && PassesCommandSlotItemsFilter(id, type) && PassesShopFilter(id, type);

    /// <summary>
    /// The pattern's "or" binds tighter than "&amp;&amp;", so an Artifact_Vexshard has to match the
    /// current filter as well.
    /// </summary>
    public virtual bool PassesItemFilter(ItemType type) =>
        IsWanted(type) && type is (>= ItemType.Equipment and <= ItemType.Other) or ItemType.Artifact_Vexshard;

    public virtual bool PassesCommandSlotItemsFilter(int id, ItemType type) =>
        GetMenuType() != InGameMenu.Command || IsWanted(type) && InventoryRows.FitsCommandSlot(id, type);

    public virtual bool PassesShopFilter(int id, ItemType type) => GetMenuType() != InGameMenu.Shop || CanSell(id, type);

    public bool CanSell(int id, ItemType type) =>
        IsWanted(type) && type is ItemType.Restoration or ItemType.Recipe or ItemType.Ingredient or ItemType.Other;

    public bool CanEquip(int id, ItemType type) => IsWanted(type) && type == ItemType.Equipment;

    /// <summary>
    /// targetPos is read now, not at the end of the frame, so a later SetTargetPos doesn't change a
    /// pending answer.
    /// </summary>
    public virtual void SetCommand(int id) => StartRoutine(Choose(targetPos, id));

    public void OpenActionMenu(int id)
    {
        if (actionMenu is null || dataList.Find(row => row.Id == id) is not { } row) return;
        targetId = id;
        actionMenu.Active = true;
        actionMenu.Get<ItemActionMenu>()?.CheckOptions(row.Type);
        actionMenu.Get<ButtonGroup>()?.GrabFocus();
    }

    public void CloseActionMenu()
    {
        targetId = -1;
        actionMenu?.Get<ButtonGroup>()?.ReleaseFocus();
        actionMenu?.Active = false;
    }

    /// <summary>Rows that stand above the items.</summary>
    protected virtual IEnumerable<ISInventoryData> LeadingRows() => [];

    protected void TellSelection(int id) => selectItemCallback?.Invoke(id);

    protected override void OnEnabled()
    {
        if (initialized) UpdateItemList();
    }

    protected override void OnFrame()
    {
        ShowScrollHints(dataList.Count > itemDispCount);
        if (Pad is not { } pad) return;
        if (pad.IsButtonDown(PAD_BUTTON_B | PAD_ANDROID_BACK)) Cancel();
        // Cancelling is handled above this, so that it works in an empty list too.
        if (dataList.Count == 0 || !IsRunning) return;
        if (pad.IsButtonRepeat(PAD_BUTTON_DIGIT_UP)) Step(-1);
        else if (pad.IsButtonRepeat(PAD_BUTTON_DIGIT_DOWN)) Step(1);
        else if (pad.IsButtonRepeat(PAD_BUTTON_DIGIT_LEFT)) TurnPage(forward: false);
        else if (pad.IsButtonRepeat(PAD_BUTTON_DIGIT_RIGHT)) TurnPage(forward: true);
    }

    protected override void ChangeSelection(int oldSelection)
    {
        Play(SE.CURSOR);
        SetSelected(false, oldSelection);
        SetSelected(true, selectedGlobalIndex);
    }

    bool IsWanted(ItemType type) => currentFilter == ItemType.ALL || type == currentFilter;

    ISInventoryData MakeRow(int id, int count)
    {
        var row = new ISInventoryData
        {
            Id = id,
            Name = ItemTable.ShortName(id),
            Type = GetItemType(id),
            Quantity = count,
            OnClickAction = SetCommand,
            OnSelectAction = TellSelection,
            MenuType = GetMenuType(),
            SortCategoryNo = GetItemCategorySortNo(id, all: currentFilter == ItemType.ALL),
        };
        // Needs Quantity to be set: with 2 held, one worn and one in a command slot, 2 >= 2 marks
        // all as in use.
        inUse.Mark(row);
        return row;
    }

    void Step(int way)
    {
        // Of 10 rows, up from 0 gives -1 and so 9; down from 9 gives 10 and so 0.
        var next = selectedGlobalIndex + way;
        UpdateselectedGlobalIndexOnTouch(next < 0 ? dataList.Count - 1 : next < dataList.Count ? next : 0);
    }

    void TurnPage(bool forward)
    {
        var next = sis.PageScroll(dataList, itemDispCount, forward, selectedGlobalIndex);
        // UpdateselectedGlobalIndexOnTouch does nothing for an unchanged index, so the sound is
        // played here; a negative result is ignored.
        if (next == selectedGlobalIndex) Play(SE.CURSOR);
        else if (next >= 0) UpdateselectedGlobalIndexOnTouch(next);
    }
}
