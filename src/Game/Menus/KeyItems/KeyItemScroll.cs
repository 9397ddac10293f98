/*
 * Stacks the rows by hand, from the top down, in a container that slides behind a view. LayOut
 * copies the template only while there are fewer cells than rows and switches surplus cells off,
 * so cells grow in number but never shrink. The arrows, LayOut and ShowSelection all move the list
 * through Offset, which keeps it between 0 and LastOffset.
 */
using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>The touch form of a list of treasures: all rows in a view that scrolls. They are made once and used again.</summary>
public sealed class KeyItemScroll : KeyItemList
{
    /// <summary>
    /// Keeps an arrow from showing when less than this is left to scroll at its end.
    /// </summary>
    const float Slack = 1;

    readonly List<KeyItemCell> cells = [];

    [Setting] UiRect itemTempra = null!;
    [Setting] UiRect listContainer = null!;
    [Setting] ScrollView scrollRect = null!;

    float RowHeight => itemTempra.SizeDelta.Y;

    float ViewHeight => scrollRect.Viewport!.Size.Y;

    /// <summary>
    /// Zero when the rows fit into the view. Ten rows of 80 in a view of 500 give 300.
    /// </summary>
    float LastOffset => Math.Max(RowHeight * Rows.Count - ViewHeight, 0);

    /// <summary>How far the list is scrolled from its top.</summary>
    float Offset
    {
        get => listContainer.AnchoredPosition.Y;
        set
        {
            scrollRect.StopMovement();
            listContainer.AnchoredPosition = listContainer.AnchoredPosition with { Y = Math.Clamp(value, 0, LastOffset) };
        }
    }

    protected override void OnCreated()
    {
        hasAboveArrow.Clicked.Add(() => Offset -= ViewHeight);
        hasBelowArrow.Clicked.Add(() => Offset += ViewHeight);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        hasAboveArrow.Owner.Active = LastOffset > 0 && Offset > Slack;
        hasBelowArrow.Owner.Active = LastOffset > 0 && Offset < LastOffset - Slack;
    }

    protected override void LayOut()
    {
        while (cells.Count < Rows.Count) AddCell(cells.Count);
        foreach (var (index, cell) in cells.Index())
        {
            cell.Owner.Active = index < Rows.Count;
            if (index < Rows.Count) cell.Show(Rows[index]);
        }
        listContainer.SizeDelta = listContainer.SizeDelta with { Y = RowHeight * Rows.Count };
        Offset = 0;
    }

    protected override void ShowSelection()
    {
        foreach (var (index, cell) in cells.Index()) cell.SetActiveItem(index == Selected);
        var top = RowHeight * Selected;
        // Scrolls no further than it takes to show the row in full. With rows of 80 and a view of
        // 500, row 7 starts at 560 and needs an offset from 140 to 560.
        Offset = Math.Min(Math.Max(Offset, top + RowHeight - ViewHeight), top);
    }

    void AddCell(int index)
    {
        var cell = World.Copy(itemTempra.Owner, listContainer.Owner).Get<KeyItemCell>()!;
        cell.Owner.Name = $"Row{index}";
        cell.Rect.AnchoredPosition = new(0, -RowHeight * index);
        // The cell keeps its index for good, while LayOut may put another row's content into it.
        cell.AddOnClickEvent(() => Choose(index));
        cells.Add(cell);
    }
}
