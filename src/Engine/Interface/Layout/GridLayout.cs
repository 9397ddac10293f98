using System.Numerics;

namespace Velmor.Engine;

/// <summary>What decides how many cells stand beside each other.</summary>
public enum GridConstraint
{
    /// <summary>As many as fit into the width.</summary>
    Flexible,
    FixedColumns,
    FixedRows,
}

/// <summary>Arranges children in cells of one size, row by row from the upper left.</summary>
public sealed class GridLayout : LayoutGroup
{
    Vector2 cellSize = new(100f);
    Vector2 spacing;
    GridConstraint constraint;
    int constraintCount = 1;

    [Setting] public Vector2 CellSize { get => cellSize; set => Set(ref cellSize, value); }

    [Setting] public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }

    [Setting] public GridConstraint Constraint { get => constraint; set => Set(ref constraint, value); }

    /// <summary>The number of columns or rows, when one of them is fixed.</summary>
    [Setting] public int ConstraintCount { get => constraintCount; set => Set(ref constraintCount, Math.Max(1, value)); }

    public override LayoutNeeds Measure(int axis)
    {
        var count = CollectChildren().Count;
        // The width of a flexible grid is up to its rectangle: it asks for one column at least, and for a square at best.
        if (axis == 0 && constraint == GridConstraint.Flexible)
            return new(Length(1, 0), Length((int)MathF.Ceiling(MathF.Sqrt(count)), 0));
        var cells = axis == 0 ? Columns(count) : Rows(count);
        return new(Length(cells, axis), Length(cells, axis));
    }

    protected override void Place(List<UiRect> children, int axis)
    {
        var columns = Columns(children.Count);
        var used = axis == 0 ? Math.Min(columns, children.Count) : Rows(children.Count);
        var start = StartOf(Length(used, axis) - PaddingAlong(axis), axis);
        for (var i = 0; i < children.Count; i++)
        {
            var cell = axis == 0 ? i % columns : i / columns;
            children[i].PlaceAlong(axis, start + cell * (cellSize[axis] + spacing[axis]), cellSize[axis]);
        }
    }

    int Columns(int count)
    {
        if (constraint == GridConstraint.FixedColumns) return constraintCount;
        if (constraint == GridConstraint.FixedRows) return Math.Max(1, (count + constraintCount - 1) / constraintCount);
        var pitch = cellSize.X + spacing.X;
        if (pitch <= 0f) return Math.Max(1, count);
        return Math.Max(1, (int)((Rect.Size.X - PaddingAlong(0) + spacing.X + 0.001f) / pitch));
    }

    int Rows(int count) => (count + Columns(count) - 1) / Columns(count);

    float Length(int cells, int axis) => PaddingAlong(axis) + cells * cellSize[axis] + Math.Max(0, cells - 1) * spacing[axis];
}
