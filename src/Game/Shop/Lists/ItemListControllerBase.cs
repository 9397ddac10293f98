using System.Collections;
using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Game.Menus.MenuData;

namespace Velmor.Game.Shop;

/// <summary>What both forms of a counter's list share: which rows pass the filters, what the keys do, and whom they tell.</summary>
public abstract partial class ItemListControllerBase : Component
{
    protected List<ShopItemSlotData> itemDatas = [];

    /// <summary>The rows that pass the filters.</summary>
    protected List<ShopItemSlotData> sortItemDatas = [];

    [Setting] protected Button hasAboveArrow = null!;
    [Setting] protected Button hasBelowArrow = null!;

    /// <summary>Shown in place of the rows when there are none.</summary>
    [Setting] Label emptyNote = null!;

    Action<ShopItemSlotData?>? cursorMoveAction;
    Action<ShopItemSlotData>? decisionAction;
    Action<int>? sortCanEquippedAction;
    Action? cancelAction;
    bool isInited;

    /// <summary>The list reads keys and pad.</summary>
    public bool IsControll { get; set; }

    public ShopItemSlotData? NowSelectedItem { get; private set; }

    public IReadOnlyList<ShopItemSlotData> ShownRows => sortItemDatas;

    protected UIShopBase Panel => field ??= Owner.GetInParents<UIShopBase>()!;

    public void SetCursorMoveAction(Action<ShopItemSlotData?> action) => cursorMoveAction = action;

    public void SetDecisionAction(Action<ShopItemSlotData> action) => decisionAction = action;

    /// <param name="action">Told the new <see cref="CanEquipmentSort"/>.</param>
    public void SetSortEquippedAction(Action<int> action) => sortCanEquippedAction = action;

    public void SetCancelAction(Action action) => cancelAction = action;

    /// <summary>Takes all rows of the visit. Only the first call shows them; after a trade <see cref="OnListChange"/> does.</summary>
    public void Init(List<ShopItemSlotData> datas)
    {
        itemDatas = datas;
        if (isInited) return;
        isInited = true;
        ShowFirstRows();
    }

    public void ChangeTabShop(ItemType itemType)
    {
        sortItemType = itemType;
        ShowFromTop();
    }

    public void ChangeTabEquipment(EquipmentType equipmentType)
    {
        sortEquipmentType = equipmentType;
        ShowFromTop();
    }

    public void SortEquipmentIcon()
    {
        StepUsableFilter();
        ShowFromTop();
    }

    public IEnumerator IEChangeTabShop(ItemType itemType, Action action)
    {
        sortItemType = itemType;
        yield return IEShowFromTop();
        action();
    }

    public IEnumerator IEChangeTabEquipment(EquipmentType equipmentType, Action action)
    {
        sortEquipmentType = equipmentType;
        yield return IEShowFromTop();
        action();
    }

    public IEnumerator IESortEquipmentIcon(Action action)
    {
        StepUsableFilter();
        yield return IEShowFromTop();
        action();
    }

    public void UpdateItemList() => OnListChange();

    /// <summary>Shows the rows after a trade, and reports the one that the cursor is on now.</summary>
    public abstract void OnListChange();

    /// <summary>Draws the shown rows from the first on.</summary>
    public abstract void IconImageUpdate();

    public abstract void SetActiveCursor(bool active);

    /// <summary>Moves the cursor by a row, with its sound. False at an end of the list.</summary>
    public bool AddIndex(int value)
    {
        var hasMoved = TryMove(value);
        ShopController.Play(hasMoved ? SE.CURSOR : SE.BEEP);
        return hasMoved;
    }

    protected abstract bool TryMove(int value);

    protected virtual void ShowFirstRows() => ShowFromTop();

    /// <summary>Applies the filters, and puts the cursor on the first row.</summary>
    protected abstract void ShowFromTop();

    /// <summary>The same as a routine.</summary>
    protected abstract IEnumerator IEShowFromTop();

    protected void Report(ShopItemSlotData? row)
    {
        NowSelectedItem = row;
        cursorMoveAction?.Invoke(row);
    }

    protected void Decide()
    {
        if (NowSelectedItem is { } row) decisionAction?.Invoke(row);
    }

    protected override void OnFrame()
    {
        if (!IsControll || Panel.Pad is not { } pad) return;
        if (pad.IsButtonDown(ShopKeys.Back)) cancelAction?.Invoke();
        else if (!Panel.Shop.isTabChangeing) Navigate(pad);
    }

    void Navigate(PadController pad)
    {
        if (pad.IsButtonRepeat(ShopKeys.Up))
        {
            AddIndex(-1);
        }
        else if (pad.IsButtonRepeat(ShopKeys.Down))
        {
            AddIndex(1);
        }
        else if (IsCanEquipmentSort && pad.IsButtonDown(ShopKeys.Filter))
        {
            SortEquipmentIcon();
            ShopController.Play(SE.SINGLE_PAGE);
        }
        else if (pad.IsButtonDown(ShopKeys.Confirm))
        {
            Decide();
        }
    }
}
