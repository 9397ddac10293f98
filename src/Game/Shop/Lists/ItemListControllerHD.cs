/*
 * Keeps a window of eight rows on sortItemDatas, in which the chosen row is startIndex +
 * selectedSlot. A move first calls Fill, which sets startIndex and redraws the slots, and then
 * Select, which lights a slot and reports its row to the base class. That order matters, because
 * Select looks up the row through startIndex and Fill takes the light off the slots.
 */
using System.Collections;
using Velmor.Engine;

namespace Velmor.Game.Shop;

/// <summary>The list for keys and pad: the rows move through eight fixed slots. The pointer has the wheel and the two arrows.</summary>
public sealed class ItemListControllerHD : ItemListControllerBase, IScroll
{
    public const int MAX_SELECTEDSLOT = 7;

    const int Slots = MAX_SELECTEDSLOT + 1;

    [Setting] ShopItemSlotHD[] shopItemSlots = [];

    /// <summary>The row in the first slot.</summary>
    public int startIndex { get; private set; }

    public int selectedSlot { get; private set; }

    /// <summary>
    /// The highest start that still fills the window: 12 for 20 rows, 0 for 8 or fewer.
    /// </summary>
    int LastStart => Math.Max(sortItemDatas.Count - Slots, 0);

    public override void OnListChange()
    {
        ApplyFilters();
        // The window stays if the cursor's place still holds a row. With start 12 and slot 7, a
        // drop from 20 rows to 19 leaves place 19 empty, so the window goes back to 11.
        Fill(startIndex + selectedSlot < sortItemDatas.Count ? startIndex : LastStart);
        // Lowers the slot only when the rows end above it: 3 rows from start 0 turn slot 5 into 2.
        // An empty list gives -1, which is raised to 0, and a null row is reported.
        Select(Math.Clamp(sortItemDatas.Count - 1 - startIndex, 0, selectedSlot));
    }

    public override void IconImageUpdate() => Fill(0);

    public override void SetActiveCursor(bool active)
    {
        if (active) Select(selectedSlot);
        else shopItemSlots[selectedSlot].SetCursor(false);
    }

    /// <summary>
    /// Goes past AddIndex, so the wheel moves the cursor without a sound. A scroll of zero is
    /// turned down by TryMove.
    /// </summary>
    public void OnScroll(PointerEvent e) => TryMove(-Math.Sign(e.Scroll.Y));

    protected override void OnCreated()
    {
        foreach (var (index, slot) in shopItemSlots.Index()) slot.Clicked.Add(() => Choose(index));
        hasAboveArrow.Clicked.Add(() => TurnPage(-1));
        hasBelowArrow.Clicked.Add(() => TurnPage(1));
    }

    protected override bool TryMove(int value)
    {
        var row = startIndex + selectedSlot + value;
        if (value == 0 || row < 0 || row >= sortItemDatas.Count) return false;
        // The window shifts only as far as needed to hold the new row. From start 0, row 8 gives
        // start 1 and slot 7; from start 5, row 4 gives start 4 and slot 0.
        Fill(Math.Clamp(startIndex, row - MAX_SELECTEDSLOT, row));
        Select(row - startIndex);
        return true;
    }

    protected override void ShowFromTop()
    {
        ApplyFilters();
        IconImageUpdate();
        Select(0);
    }

    protected override IEnumerator IEShowFromTop()
    {
        ShowFromTop();
        yield return null;
    }

    void Choose(int slot)
    {
        Select(slot);
        Decide();
    }

    void TurnPage(int way)
    {
        // Near an end the page is cut short: with 20 rows, a turn from start 8 leads to 12, not
        // 16.
        Fill(Math.Clamp(startIndex + way * Slots, 0, LastStart));
        // The cursor keeps its slot but stands on another row now, which has to be lit and
        // reported.
        Select(selectedSlot);
    }

    void Fill(int firstRow)
    {
        startIndex = firstRow;
        // Places past the last row yield null, which hides their slots.
        foreach (var (index, slot) in shopItemSlots.Index()) slot.DisplayUpdate(sortItemDatas.ElementAtOrDefault(firstRow + index));
        hasAboveArrow.Owner.Active = startIndex > 0;
        hasBelowArrow.Owner.Active = startIndex < LastStart;
    }

    void Select(int slot)
    {
        selectedSlot = slot;
        var row = sortItemDatas.ElementAtOrDefault(startIndex + slot);
        foreach (var (index, view) in shopItemSlots.Index())
        {
            view.SetCursor(index == slot);
            view.SetSelectedColor(index == slot && row is { IsEnabled: true });
        }
        Report(row);
    }
}
