using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// The rectangle of an interface element: how large it is and where it hangs in the rectangle of its parent. It moves the
/// object's <see cref="Transform"/> in x and y; whoever moves the transform instead moves <see cref="AnchoredPosition"/>.
/// </summary>
public sealed class UiRect : Component
{
    Vector2 anchorMin = new(0.5f);
    Vector2 anchorMax = new(0.5f);
    Vector2 pivot = new(0.5f);
    Vector2 sizeDelta = new(100f);
    Vector2 anchored;
    Vector2 size = new(100f);
    // What was last written into the transform: a difference means that somebody else has moved it since.
    Vector2 written;

    /// <summary>The point of the parent's rectangle, in parts of its size, that the lower left corner follows.</summary>
    [Setting]
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set { TakeOutsideMove(); anchorMin = value; Place(); }
    }

    /// <summary>The point of the parent's rectangle, in parts of its size, that the upper right corner follows.</summary>
    [Setting]
    public Vector2 AnchorMax
    {
        get => anchorMax;
        set { TakeOutsideMove(); anchorMax = value; Place(); }
    }

    /// <summary>The point of this rectangle, in parts of its size, that is placed, turned and scaled around.</summary>
    [Setting]
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            if (pivot == value) return;
            TakeOutsideMove();
            pivot = value;
            Place();
            ReportShape();
        }
    }

    /// <summary>How much larger the rectangle is than the distance between its anchors.</summary>
    [Setting]
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set { TakeOutsideMove(); sizeDelta = value; Place(); }
    }

    /// <summary>Where the pivot stands, from its place between the anchors.</summary>
    [Setting]
    public Vector2 AnchoredPosition
    {
        get => anchored + (Local - written);
        set { written = Local; anchored = value; Place(); }
    }

    /// <summary>Width and height; setting them changes <see cref="SizeDelta"/>.</summary>
    public Vector2 Size
    {
        get => size;
        set => SizeDelta = value - (anchorMax - anchorMin) * ParentArea.Size;
    }

    /// <summary>The rectangle in its own space, where the pivot is the origin.</summary>
    public Rect Area => new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);

    /// <summary>The way from the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - sizeDelta * pivot;
        set
        {
            var max = OffsetMax;
            SetOffsets(value, max);
        }
    }

    /// <summary>The way from the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var min = OffsetMin;
            SetOffsets(min, value);
        }
    }

    /// <summary>The parent's rectangle, or a point when the parent has none.</summary>
    public Rect ParentArea => ParentRect is { } parent ? parent.Area : default;

    internal UiRect? ParentRect => Owner.Parent?.Get<UiRect>();

    /// <summary>True while a canvas gives this rectangle the screen's size.</summary>
    internal bool IsDriven { get; private set; }

    Vector2 Local => new(Transform.LocalPosition.X, Transform.LocalPosition.Y);

    /// <summary>Lets the rectangle fill its parent's, except for margins: left, bottom, right, top.</summary>
    public void Fill(float left = 0f, float bottom = 0f, float right = 0f, float top = 0f)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SetOffsets(new(left, bottom), new(-right, -top));
    }

    /// <summary>Hangs the rectangle with its pivot on one point of the parent's rectangle.</summary>
    public void Hang(Vector2 anchor, Vector2 position, Vector2 newSize)
    {
        AnchorMin = anchor;
        AnchorMax = anchor;
        SizeDelta = newSize;
        AnchoredPosition = position;
    }

    /// <summary>Places both edges along one axis (0 across, 1 down) from the parent's left or upper edge.</summary>
    public void PlaceAlong(int axis, float start, float length)
    {
        var anchor = axis == 0 ? 0f : 1f;
        var position = axis == 0 ? start + length * pivot.X : -start - length * (1f - pivot.Y);
        var (min, max, delta, place) = (anchorMin, anchorMax, sizeDelta, AnchoredPosition);
        min[axis] = anchor;
        max[axis] = anchor;
        delta[axis] = length;
        place[axis] = position;
        if (min == anchorMin && max == anchorMax && delta == sizeDelta && place == AnchoredPosition) return;
        anchorMin = min;
        anchorMax = max;
        sizeDelta = delta;
        AnchoredPosition = place;
    }

    /// <summary>Gives a canvas' own rectangle its size and place; anchors don't count from now on.</summary>
    internal void Drive(Vector2 newSize)
    {
        IsDriven = true;
        written = Local;
        SetSize(newSize);
    }

    /// <summary>Lets the rectangle's own settings count again, from where it stands.</summary>
    internal void StopDriving()
    {
        if (!IsDriven) return;
        IsDriven = false;
        StayHere();
        Place();
    }

    protected internal override void OnCreated() => Place();

    internal override void OnParentChanged(bool worldPlacementKept)
    {
        // A canvas that has stood at the top leaves the turn and scale behind that it had there.
        if (IsDriven && !worldPlacementKept) Transform.SetLocal(Transform.LocalPosition, Quaternion.Identity, Vector3.One);
        IsDriven = false;
        if (worldPlacementKept) StayHere();
        Place();
        // What had changed below it may have been left to the group that it belonged to.
        LayoutQueue.Mark(Owner);
    }

    void SetOffsets(Vector2 min, Vector2 max)
    {
        sizeDelta = max - min;
        AnchoredPosition = min + sizeDelta * pivot;
    }

    void StayHere()
    {
        written = Local;
        anchored = Local - Reference(ParentArea);
    }

    void TakeOutsideMove()
    {
        anchored = AnchoredPosition;
        written = Local;
    }

    void Place()
    {
        if (IsDriven) return;
        TakeOutsideMove();
        var frame = ParentArea;
        var place = Reference(frame) + anchored;
        if (place != written)
        {
            written = place;
            Transform.LocalPosition = new Vector3(place, Transform.LocalPosition.Z);
        }
        SetSize(sizeDelta + (anchorMax - anchorMin) * frame.Size);
    }

    Vector2 Reference(Rect frame) => frame.Min + frame.Size * (anchorMin + (anchorMax - anchorMin) * pivot);

    void SetSize(Vector2 newSize)
    {
        if (size == newSize) return;
        size = newSize;
        ReportShape();
    }

    void ReportShape()
    {
        // Hooks may add components, and walking by index allocates nothing.
        var components = Owner.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is IResized && components[i].IsCreated) Lifecycle.Guard(components[i], static c => ((IResized)c).OnResized());
        Owner.Parent?.Get<LayoutGroup>()?.MarkLayout();
        var children = Owner.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Get<UiRect>() is { IsDriven: false } child) child.Place();
    }
}

/// <summary>For components that want to know when the rectangle of their object has changed its size or pivot.</summary>
public interface IResized
{
    void OnResized();
}
