/*
 * Builds the rows of the strip from the item counts and keeps one selection in step across rows,
 * cards and help text. InitScrollView fills dataList and starts the scroll, which then fills its
 * cards through OnUpdateItem. Taps, item drags and the arrows end in SelectItem, and
 * ClearAllItemSelect writes the result into the rows, the live cards and selectedGlobalIndex.
 * Cards hold the row objects themselves, so a row has to be changed before its card is redrawn.
 * inUse has to be read before rows are marked.
 */
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>The strip of what can go into a slot. With more cards than it shows at once it goes round without an end.</summary>
public sealed class ISInventoryControllerCommandMenu : UiComponent, IInfiniteScrollSetup
{
    const int NoRow = -1;

    /// <summary>With more rows than this, the strip opens with the selected one in front.</summary>
    const int MostRowsLeftInPlace = 6;

    readonly List<ISInventoryData> dataList = [];
    readonly ItemsInUse inUse = new();

    [Setting] HelpTextBuilder helpTextBuilder = null!;
    [Setting] ScrollView scrollRect = null!;
    [Setting] Button arrowLeftBtn = null!;
    [Setting] Button arrowRightBtn = null!;
    [Setting] CommandMenuMobileController commandMenuMobileController = null!;

    public int Max => dataList.Count;

    public int VisibleItemCount => 4;

    /// <summary>Outlasts the closing of the tab.</summary>
    public int selectedGlobalIndex { get; private set; } = NoRow;

    public IReadOnlyList<ISInventoryData> Rows => dataList;

    /// <summary>The selected item if there is one more of it than is in use, else -1.</summary>
    public int SpareItem => selectedGlobalIndex != NoRow && dataList[selectedGlobalIndex] is { AllEquipped: false, Id: var id }
        ? id
        : CommandArrangement.NoCommand;

    InfiniteScroll infiniteScroll => field ??= Get<InfiniteScroll>()!;

    /// <summary>
    /// Exactly four cards still fit, so the strip goes round from the fifth on.
    /// </summary>
    bool Wraps => Max > VisibleItemCount;

    IEnumerable<ISInventoryItem> LiveCards => infiniteScroll.itemList.OfType<ISInventoryItem>().Where(card => card.Owner.Active);

    /// <param name="itemList">The counts by id, with the artifacts' places behind them.</param>
    public void InitScrollView(short[]? itemList)
    {
        // A null list leaves the rows as they are.
        if (itemList is null) return;
        dataList.Clear();
        if (Player.GetReadyPlayer() is null) return;
        inUse.Read();
        dataList.AddRange(InventoryRows.Held(itemList).Where(item => CanSetInCommandSlot(item.Id)).Select(MakeRow));
        InventoryRows.Sort(dataList);
        // The cards read scrollRect.Enabled too: when it is off, a drag in any direction takes the
        // item along.
        scrollRect.Enabled = arrowLeftBtn.Owner.Active = arrowRightBtn.Owner.Active = Wraps;
        infiniteScroll.Init();
        // The selection is kept by place, not by item. Place 7 becomes 4 when five rows are left,
        // and an empty list gives -1, which is NoRow.
        selectedGlobalIndex = Math.Min(selectedGlobalIndex, Max - 1);
        if (selectedGlobalIndex == NoRow) return;
        if (Max > MostRowsLeftInPlace) infiniteScroll.SetTopIdxTo(selectedGlobalIndex);
        // The rows are new objects with no selection yet, so the kept place is selected again by
        // its id.
        SelectItem(dataList[selectedGlobalIndex].Id);
    }

    /// <param name="itemId">-1 selects nothing.</param>
    public void SelectItem(int itemId)
    {
        // An id that is not in the strip is logged and changes nothing, while -1 passes and clears
        // the selection.
        if (itemId != CommandArrangement.NoCommand && !dataList.Exists(row => row.Id == itemId))
        {
            World.Log.Error($"{Owner.Name} SelectItemのFindIndexが -1 を返しました！致命！");
            return;
        }
        helpTextBuilder.UpdateHelpText(itemId);
        commandMenuMobileController.ClearAllSelect();
        ClearAllItemSelect(itemId);
    }

    /// <summary>Leaves only the row of this item selected.</summary>
    public void ClearAllItemSelect(int itemId)
    {
        // The rows come first, since the frames below are drawn from their flags. For -1 no row
        // matches and FindIndex returns NoRow.
        foreach (var row in dataList) row.Selected = row.Id == itemId;
        foreach (var card in LiveCards) card.EnableFrame(card.data.Selected);
        selectedGlobalIndex = dataList.FindIndex(row => row.Selected);
    }

    public void ClearInfoText() => helpTextBuilder.ClearHelpText();

    /// <summary>Marks anew what is in use.</summary>
    public void UpdateItemList()
    {
        if (Player.GetReadyPlayer() is null) return;
        inUse.Read();
        foreach (var row in dataList) UpdateItemData(row);
        foreach (var card in LiveCards) card.UpdateItem(card.data);
    }

    public void ResetScrollVIew() => ResetItems();

    public void ResetItems() => infiniteScroll.ResetView();

    public void PageSub() => TurnPage(forward: false);

    public void PageAdd() => TurnPage(forward: true);

    public bool CanSetInCommandSlot(int itemId) => InventoryRows.FitsCommandSlot(itemId, MenuData.GetItemType(itemId));

    public void UpdateItemData(ISInventoryData data) => inUse.Mark(data);

    /// <summary>
    /// A strip that goes round has a row for any count, negative ones included. Otherwise only 0 to
    /// Max - 1 have one, which also keeps an empty list away from the division by Max in
    /// OnUpdateItem.
    /// </summary>
    public bool isVisibleItem(int count) => Wraps || count >= 0 && count < Max;

    public void OnPostSetupItems()
    {
        // Without this, each further setup would add the handler once more.
        infiniteScroll.onUpdateItem.Clear();
        infiniteScroll.onUpdateItem.Add(OnUpdateItem);
        Rect.Size = Rect.Size with { X = infiniteScroll.itemScale * Max };
    }

    public void OnPostSetupItems(int initialItemIndex, ScrollItemBase obj) { }

    public void OnUpdateItem(int itemCount, ScrollItemBase obj)
    {
        obj.SetActive(isVisibleItem(itemCount));
        // The remainder keeps the sign in C#, hence the second step. With ten rows, -1 gives -1,
        // then 9, the last row; 12 gives 2, then 12, then 2.
        if (isVisibleItem(itemCount)) obj.UpdateItem(dataList[(itemCount % Max + Max) % Max]);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        arrowLeftBtn.Clicked.Add(PageSub);
        arrowRightBtn.Clicked.Add(PageAdd);
    }

    ISInventoryData MakeRow((int Id, int Count) item)
    {
        var row = new ISInventoryData
        {
            Id = item.Id,
            Name = ItemTable.ShortName(item.Id, inLines: true),
            Type = MenuData.GetItemType(item.Id),
            Quantity = item.Count,
            OnClickAction = SelectItem,
            OnSelectAction = SelectItem,
            MenuType = InGameMenuController.InGameMenu.Command,
            SortCategoryNo = MenuData.GetItemCategorySortNo(item.Id, all: false),
        };
        // Sets the marks from inUse, which InitScrollView has read just before.
        UpdateItemData(row);
        return row;
    }

    void TurnPage(bool forward)
    {
        if (!Wraps) return;
        AudioManager.Instance?.PlaySE(SE.CURSOR);
        scrollRect.StopMovement();
        // Turning the page moves the selection as well: the index that PageScroll returns is the
        // row selected next. The index passed in may be NoRow.
        SelectItem(dataList[infiniteScroll.PageScroll(dataList, VisibleItemCount, forward, selectedGlobalIndex)].Id);
    }
}
