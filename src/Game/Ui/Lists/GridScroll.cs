using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>The scroll position of a grid, counted in lines, and whether lines lie out of view.</summary>
public readonly struct GridScroll(ScrollView view, GridLayout grid, int columns, int linesInView)
{
    /// <summary>A line counts as out of view when more than this part of it is.</summary>
    const float ScrollHideThreshold = 0.05f;

    public bool HasLinesAbove => ScrolledLines > ScrollHideThreshold;

    float LineHeight => grid.CellSize.Y + grid.Spacing.Y;

    float ScrolledLines => grid.Rect.AnchoredPosition.Y / LineHeight;

    /// <summary>How many lines do not fit into the view, with this many cells.</summary>
    public int LinesBeyondView(int cells) => (cells - 1) / columns - (linesInView - 1);

    public bool HasLinesBelow(int cells) => ScrolledLines < LinesBeyondView(cells) - ScrollHideThreshold;

    public void ToTop() => ScrollTo(0);

    /// <summary>Scrolls no further than it takes to show the cell's line.</summary>
    public void Show(int cell)
    {
        var line = cell / columns;
        ScrollTo(Math.Clamp(ScrolledLines, line - (linesInView - 1), line));
    }

    void ScrollTo(float lines)
    {
        view.StopMovement();
        grid.Rect.AnchoredPosition = grid.Rect.AnchoredPosition with { Y = lines * LineHeight };
    }
}
