using System.Numerics;

namespace Velmor.Engine;

/// <summary>Nine places: a column (left, centre, right) in each of three rows.</summary>
public enum Alignment
{
    UpperLeft, UpperCenter, UpperRight,
    MiddleLeft, MiddleCenter, MiddleRight,
    LowerLeft, LowerCenter, LowerRight,
}

/// <summary>Room between the edges of a group and its children.</summary>
public readonly record struct Padding(float Left, float Right, float Top, float Bottom);

/// <summary>Arranges the children of its object. While it is switched off they stay as they are.</summary>
public abstract class LayoutGroup : UiComponent, IMeasured, IResized
{
    readonly List<UiRect> arranged = [];
    Padding padding;
    Alignment childAlignment;
    int childrenSeen;

    [Setting]
    public Padding Padding { get => padding; set => Set(ref padding, value); }

    /// <summary>Where the children stand when they don't fill the group.</summary>
    [Setting]
    public Alignment ChildAlignment { get => childAlignment; set => Set(ref childAlignment, value); }

    /// <summary>What the group needs along an axis so that its children fit.</summary>
    public abstract LayoutNeeds Measure(int axis);

    public void OnResized() => MarkLayout();

    /// <summary>Asks for a new arrangement at the end of the frame.</summary>
    public void MarkLayout()
    {
        if (IsRunning) LayoutQueue.Mark(Owner);
    }

    internal void Arrange(int axis)
    {
        CollectChildren();
        Place(arranged, axis);
    }

    internal bool ChildrenChanged()
    {
        var hash = new HashCode();
        var children = Owner.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].IsActive) hash.Add(children[i].Id);
        var now = hash.ToHashCode();
        if (now == childrenSeen) return false;
        childrenSeen = now;
        return true;
    }

    protected internal override void OnEnabled()
    {
        World.Get<UserInterface>().Layout.Add(this);
        MarkLayout();
    }

    protected internal override void OnDisabled()
    {
        World.Get<UserInterface>().Layout.Remove(this);
        LayoutQueue.Mark(Owner);
    }

    /// <summary>Places the children along one axis; the other one has been or will be asked for on its own.</summary>
    protected abstract void Place(List<UiRect> children, int axis);

    /// <summary>The children that take part, in their order.</summary>
    protected List<UiRect> CollectChildren()
    {
        arranged.Clear();
        var children = Owner.Children;
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            if (!child.IsActive || child.Get<LayoutElement>() is { IsRunning: true, IgnoreLayout: true }) continue;
            if (child.Get<UiRect>() is { } rect) arranged.Add(rect);
        }
        return arranged;
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkLayout();
    }

    /// <summary>Room taken by both paddings of an axis.</summary>
    protected float PaddingAlong(int axis) => axis == 0 ? padding.Left + padding.Right : padding.Top + padding.Bottom;

    /// <summary>Where something as long as the given length begins, from the left or upper edge.</summary>
    protected float StartOf(float length, int axis)
    {
        var free = MathF.Max(0f, Rect.Size[axis] - PaddingAlong(axis) - length);
        return (axis == 0 ? padding.Left : padding.Top) + free * AlignmentAlong(axis);
    }

    /// <summary>0 for left or top, 0.5 for the middle, 1 for right or bottom.</summary>
    protected float AlignmentAlong(int axis) => (axis == 0 ? (int)childAlignment % 3 : (int)childAlignment / 3) * 0.5f;
}
