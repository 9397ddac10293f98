namespace Velmor.Engine;

/// <summary>Arranges children in one line.</summary>
public abstract class LineLayout : LayoutGroup
{
    float spacing;
    bool controlWidth, controlHeight, expandWidth, expandHeight;

    /// <summary>Room between two neighbours.</summary>
    [Setting] public float Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>Gives children the width that they want, or share of it; otherwise they keep their own.</summary>
    [Setting] public bool ControlWidth { get => controlWidth; set => Set(ref controlWidth, value); }

    /// <summary>Gives children the height that they want, or share of it; otherwise they keep their own.</summary>
    [Setting] public bool ControlHeight { get => controlHeight; set => Set(ref controlHeight, value); }

    /// <summary>Spreads the room that is left over all children.</summary>
    [Setting] public bool ExpandWidth { get => expandWidth; set => Set(ref expandWidth, value); }

    /// <summary>Spreads the room that is left over all children.</summary>
    [Setting] public bool ExpandHeight { get => expandHeight; set => Set(ref expandHeight, value); }

    /// <summary>0 when the line runs across, 1 when it runs down.</summary>
    protected abstract int Direction { get; }

    public sealed override LayoutNeeds Measure(int axis)
    {
        var children = CollectChildren();
        var sum = default(LayoutNeeds);
        for (var i = 0; i < children.Count; i++)
        {
            var needs = NeedsOf(children[i], axis);
            sum = axis == Direction
                ? new(sum.Min + needs.Min, sum.Preferred + needs.Preferred, sum.Flexible + needs.Flexible)
                : LayoutNeeds.Larger(sum, needs);
        }
        var room = PaddingAlong(axis) + (axis == Direction ? spacing * Math.Max(0, children.Count - 1) : 0f);
        return sum with { Min = sum.Min + room, Preferred = sum.Preferred + room };
    }

    protected sealed override void Place(List<UiRect> children, int axis)
    {
        if (axis == Direction) PlaceInLine(children, axis);
        else PlaceBeside(children, axis);
    }

    void PlaceInLine(List<UiRect> children, int axis)
    {
        var (min, preferred, flexible) = Measure(axis);
        var size = Rect.Size[axis];
        // Between the least and the preferred length every child gets the same part of the way.
        var part = preferred > min ? Math.Clamp((size - min) / (preferred - min), 0f, 1f) : 1f;
        var surplus = MathF.Max(0f, size - preferred);
        var unit = flexible > 0f ? surplus / flexible : 0f;
        var at = StartOf((flexible > 0f ? MathF.Max(size, min) : Math.Clamp(size, min, preferred)) - PaddingAlong(axis), axis);
        var controls = Controls(axis);
        for (var i = 0; i < children.Count; i++)
        {
            var needs = NeedsOf(children[i], axis);
            var room = needs.Min + (needs.Preferred - needs.Min) * part + needs.Flexible * unit;
            var length = controls ? room : children[i].Size[axis];
            children[i].PlaceAlong(axis, at + (room - length) * AlignmentAlong(axis), length);
            at += room + spacing;
        }
    }

    void PlaceBeside(List<UiRect> children, int axis)
    {
        var inner = Rect.Size[axis] - PaddingAlong(axis);
        for (var i = 0; i < children.Count; i++)
        {
            var length = children[i].Size[axis];
            if (Controls(axis))
            {
                var needs = NeedsOf(children[i], axis);
                length = Math.Clamp(inner, needs.Min, needs.Flexible > 0f ? MathF.Max(needs.Min, inner) : needs.Preferred);
            }
            children[i].PlaceAlong(axis, StartOf(length, axis), length);
        }
    }

    LayoutNeeds NeedsOf(UiRect child, int axis)
    {
        var needs = Controls(axis)
            ? Measuring.Needs(child.Owner, axis)
            : new LayoutNeeds(child.Size[axis], child.Size[axis]);
        return axis == 0 && expandWidth || axis == 1 && expandHeight ? needs with { Flexible = MathF.Max(needs.Flexible, 1f) } : needs;
    }

    bool Controls(int axis) => axis == 0 ? controlWidth : controlHeight;
}

/// <summary>Arranges children from left to right.</summary>
public sealed class HorizontalLayout : LineLayout
{
    protected override int Direction => 0;
}

/// <summary>Arranges children from top to bottom.</summary>
public sealed class VerticalLayout : LineLayout
{
    protected override int Direction => 1;
}
