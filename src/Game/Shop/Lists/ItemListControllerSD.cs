using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Shop;

/// <summary>The list for mouse and finger: an object for each row, in a scroll view. Row objects are reused, never destroyed.</summary>
public sealed class ItemListControllerSD : ItemListControllerBase
{
    const int RowsPerFrame = 10;

    /// <summary>Within this distance of an end of its way, the view counts as being there.</summary>
    const float EndSlack = 0.0003f;

    readonly List<ShopItemSlotSD> iconSlots = [];

    /// <summary>Those of <see cref="iconSlots"/> that show a row, in the rows' order.</summary>
    readonly List<ShopItemSlotSD> icons = [];

    [Setting] ShopItemSlotSD iconTempra = null!;
    [Setting] UiRect listContainer = null!;
    [Setting] ScrollView scrollRect = null!;

    /// <summary>A smith has none.</summary>
    [Setting] UICounter? uiCounter;

    ShopItemSlotSD? tapped;

    public IReadOnlyList<ShopItemSlotSD> Icons => icons;

    ShopController.ShopMode shopMode => (ShopController.ShopMode)Panel.Shop.GetShopMode();

    float ViewHeight => scrollRect.Viewport!.Size.Y;

    public override void OnListChange()
    {
        ApplyFilters();
        var changed = CheckUpdateIcon();
        OnTaped(changed >= 0 ? icons.ElementAtOrDefault(Math.Min(changed, icons.Count - 1)) : null, isSe: false);
    }

    public override void IconImageUpdate()
    {
        icons.Clear();
        BuildRows(sortItemDatas.Count);
    }

    public IEnumerator IEIconImageUpdate()
    {
        icons.Clear();
        BuildRows(RowsPerFrame);
        while (icons.Count < sortItemDatas.Count)
        {
            yield return null;
            BuildRows(RowsPerFrame);
        }
    }

    public override void SetActiveCursor(bool active) => tapped?.SetCursor(active);

    /// <param name="slot">Null when there is no row to choose.</param>
    public void OnTaped(ShopItemSlotSD? slot, bool isSe)
    {
        tapped = slot;
        foreach (var icon in iconSlots) icon.SetActiveItem(icon == slot);
        Report(slot?.ItemData);
        if (isSe) ShopController.Play(SE.DECISION);
    }

    protected override void OnCreated()
    {
        hasAboveArrow.Clicked.Add(() => ScrollTo(listContainer.AnchoredPosition.Y - ViewHeight));
        hasBelowArrow.Clicked.Add(() => ScrollTo(listContainer.AnchoredPosition.Y + ViewHeight));
    }

    protected override void OnFrame()
    {
        var canScroll = listContainer.Size.Y > ViewHeight;
        hasAboveArrow.Owner.Active = canScroll && scrollRect.VerticalPosition < 1 - EndSlack;
        hasBelowArrow.Owner.Active = canScroll && scrollRect.VerticalPosition > EndSlack;
        base.OnFrame();
    }

    protected override bool TryMove(int value)
    {
        var row = icons.FindIndex(icon => icon == tapped) + value;
        if (icons.ElementAtOrDefault(row) is not { } next) return false;
        OnTaped(next, isSe: false);
        var height = next.Rect.Size.Y;
        ScrollTo(Math.Clamp(listContainer.AnchoredPosition.Y, (row + 1) * height - ViewHeight, row * height));
        return true;
    }

    protected override void ShowFirstRows()
    {
        World.Log.Info("Init");
        // Selling has no tab for all rows: they come with the tab that opens.
        if (shopMode != ShopController.ShopMode.SELL) ShowFromTop();
    }

    protected override void ShowFromTop()
    {
        ScrollTo(0);
        ApplyFilters();
        IconImageUpdate();
    }

    protected override IEnumerator IEShowFromTop()
    {
        ScrollTo(0);
        ApplyFilters();
        return IEIconImageUpdate();
    }

    void ScrollTo(float distance)
    {
        scrollRect.StopMovement();
        var end = Math.Max(listContainer.Size.Y - ViewHeight, 0);
        listContainer.AnchoredPosition = new Vector2(listContainer.AnchoredPosition.X, Math.Clamp(distance, 0, end));
    }

    /// <summary>Adds up to this many rows. The objects beyond them leave the layout, so that no row of before can be tapped.</summary>
    void BuildRows(int count)
    {
        foreach (var row in sortItemDatas.Skip(icons.Count).Take(count))
        {
            if (icons.Count == iconSlots.Count) iconSlots.Add(NewSlot());
            var slot = iconSlots[icons.Count];
            slot.Owner.Active = true;
            slot.LayoutEnable();
            slot.DisplayUpdate(row);
            slot.InitOnClick(OnTaped, shopMode, uiCounter);
            icons.Add(slot);
        }
        foreach (var surplus in iconSlots.Skip(icons.Count))
        {
            surplus.LayoutDisable();
            surplus.ResetOnClick();
        }
        OnTaped(icons.FirstOrDefault(), isSe: false);
    }

    ShopItemSlotSD NewSlot()
    {
        var copy = World.Copy(iconTempra.Owner, listContainer.Owner);
        copy.Name = $"Row{iconSlots.Count}";
        return copy.Get<ShopItemSlotSD>()!;
    }

    /// <summary>Gives each object its item's new row, or hides it. The answer is the first place that has changed, or -1.</summary>
    int CheckUpdateIcon()
    {
        var changed = -1;
        foreach (var (place, icon) in icons.Index())
        {
            var old = icon.ItemData!;
            var row = sortItemDatas.Find(row => row.ItemId == old.ItemId);
            if (changed < 0 && row?.Count != old.Count) changed = place;
            if (row is null) icon.Owner.Active = false;
            else icon.DisplayUpdate(row);
        }
        icons.RemoveAll(icon => !icon.Owner.Active);
        return changed;
    }
}
