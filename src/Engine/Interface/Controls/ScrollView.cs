using System.Numerics;

namespace Velmor.Engine;

/// <summary>What happens at the ends of a scroll view.</summary>
public enum ScrollMovement
{
    /// <summary>There are no ends.</summary>
    Unrestricted,
    /// <summary>The content can be pulled beyond its end and springs back.</summary>
    Elastic,
    /// <summary>The content stops.</summary>
    Clamped,
}

/// <summary>
/// Shows a part of a larger content, which is dragged, thrown or wheeled. Derived views may take the drags into their own
/// hands; a row that has begun a drag can hand it on by calling the drag handlers with its event.
/// </summary>
public class ScrollView : UiComponent, IInitializeDrag, IBeginDrag, IDrag, IEndDrag, IScroll
{
    /// <summary>Slower than this many units a second is standing still.</summary>
    const float Rest = 1f;

    Vector2 dragStart, contentStart, lastPosition, velocity;
    int restVersion;
    Vector2 restContent, restView;

    /// <summary>The rectangle that moves.</summary>
    [Setting] public UiRect? Content { get; set; }

    /// <summary>The rectangle that it is seen through; the view's own unless set.</summary>
    [Setting] public UiRect? Viewport { get; set; }

    [Setting] public bool Horizontal { get; set; } = true;

    [Setting] public bool Vertical { get; set; } = true;

    [Setting] public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;

    /// <summary>Seconds in which the content springs back, about.</summary>
    [Setting] public float Elasticity { get; set; } = 0.1f;

    /// <summary>Whether the content goes on moving after it has been let go.</summary>
    [Setting] public bool Inertia { get; set; } = true;

    /// <summary>The part of its speed that the content still has after a second.</summary>
    [Setting] public float Deceleration { get; set; } = 0.135f;

    /// <summary>Units for one notch of the wheel.</summary>
    [Setting] public float WheelStep { get; set; } = 40f;

    /// <summary>Told the new position whenever the content has moved.</summary>
    public Signal<Vector2> Scrolled { get; } = new();

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get => velocity; set => velocity = value; }

    public bool IsDragging { get; private set; }

    /// <summary>0 shows the left and lower end of the content, 1 the right and upper end.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(HorizontalPosition, VerticalPosition);
        set => (HorizontalPosition, VerticalPosition) = (value.X, value.Y);
    }

    public float HorizontalPosition { get => Content.Exists() ? Axis(0).Position : 0f; set => SetPositionAlong(0, value); }

    public float VerticalPosition { get => Content.Exists() ? Axis(1).Position : 0f; set => SetPositionAlong(1, value); }

    UiRect View => Viewport.OrNull() ?? Rect;

    /// <summary>Ends all movement at once.</summary>
    public void StopMovement() => velocity = Vector2.Zero;

    /// <summary>As much of a move as keeps the content within its ends.</summary>
    internal Vector2 Within(Vector2 move) => move + WayBack(move);

    public virtual void OnInitializeDrag(PointerEvent e)
    {
        if (e.Button == MouseButton.Left) velocity = Vector2.Zero;
    }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (e.Button != MouseButton.Left || !IsRunning || !Content.Exists() || !TryLocate(e, out dragStart)) return;
        contentStart = Content.AnchoredPosition;
        IsDragging = true;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!IsDragging || e.Button != MouseButton.Left || !Content.Exists() || !TryLocate(e, out var here)) return;
        var position = contentStart + here - dragStart;
        var back = WayBack(position - Content.AnchoredPosition);
        position += back;
        if (Movement == ScrollMovement.Elastic) position -= new Vector2(Axis(0).Stretch(back.X), Axis(1).Stretch(back.Y));
        MoveContent(position);
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (e.Button != MouseButton.Left) return;
        IsDragging = false;
        restVersion = -1;
    }

    public virtual void OnScroll(PointerEvent e)
    {
        if (!Content.Exists()) return;
        // The wheel moves a view that only goes across, too.
        var way = Vertical ? new Vector2(e.Scroll.X, -e.Scroll.Y) : new Vector2(e.Scroll.X - e.Scroll.Y, 0f);
        way *= WheelStep;
        if (Movement != ScrollMovement.Unrestricted) way += WayBack(way);
        velocity = Vector2.Zero;
        MoveContent(Content.AnchoredPosition + way);
    }

    protected internal override void OnEnabled() => lastPosition = Content.OrNull()?.AnchoredPosition ?? default;

    protected internal override void OnDisabled()
    {
        IsDragging = false;
        velocity = Vector2.Zero;
    }

    protected internal override void OnLateFrame()
    {
        if (!Content.Exists() || IsAtRest()) return;
        restVersion = Content.Transform.Version;
        restContent = Content.Size;
        restView = View.Size;
        if (!IsDragging) Glide();
        else if (Inertia)
            velocity = Vector2.Lerp(velocity, (Content.AnchoredPosition - lastPosition) / Clock.Step, Clock.Step * 10f);
        if (Content.AnchoredPosition != lastPosition)
        {
            lastPosition = Content.AnchoredPosition;
            Scrolled.Raise(NormalizedPosition);
        }
    }

    // Nothing to do while neither the content nor the view has changed in a whole frame.
    bool IsAtRest() =>
        !IsDragging && velocity == Vector2.Zero
        && restVersion == Content!.Transform.Version && restContent == Content.Size && restView == View.Size;

    void Glide()
    {
        var back = WayBack(Vector2.Zero);
        var position = Content!.AnchoredPosition;
        for (var axis = 0; axis < 2; axis++)
        {
            if (Movement == ScrollMovement.Elastic && back[axis] != 0f)
            {
                var (place, speed) = Spring(-back[axis], velocity[axis]);
                if (MathF.Abs(speed) < Rest && MathF.Abs(place) < 0.1f) (place, speed) = (0f, 0f);
                position[axis] += place + back[axis];
                velocity[axis] = speed;
            }
            else if (Inertia)
            {
                velocity[axis] *= MathF.Pow(Deceleration, Clock.Step);
                if (MathF.Abs(velocity[axis]) < Rest) velocity[axis] = 0f;
                position[axis] += velocity[axis] * Clock.Step;
            }
            else
            {
                velocity[axis] = 0f;
            }
        }
        if (Movement == ScrollMovement.Clamped)
        {
            var over = WayBack(position - Content.AnchoredPosition);
            position += over;
            if (over.X != 0f) velocity.X = 0f;
            if (over.Y != 0f) velocity.Y = 0f;
        }
        MoveContent(position);
    }

    /// <summary>One frame of a spring that comes to rest without swinging.</summary>
    (float Place, float Speed) Spring(float place, float speed)
    {
        var stiffness = 2f / MathF.Max(Elasticity, 0.001f);
        var pull = (speed + stiffness * place) * Clock.Step;
        var fade = MathF.Exp(-stiffness * Clock.Step);
        return ((place + pull) * fade, (speed - stiffness * pull) * fade);
    }

    void MoveContent(Vector2 position)
    {
        var now = Content!.AnchoredPosition;
        if (!Horizontal) position.X = now.X;
        if (!Vertical) position.Y = now.Y;
        if (position != now) Content.AnchoredPosition = position;
    }

    bool TryLocate(PointerEvent e, out Vector2 local)
    {
        local = default;
        return Owner.GetInParents<Canvas>() is { } canvas && canvas.TryScreenToLocal(e.Position, View, out local);
    }

    /// <summary>The way that brings the content back inside its ends after a move.</summary>
    Vector2 WayBack(Vector2 move) => Movement == ScrollMovement.Unrestricted
        ? Vector2.Zero
        : new(Horizontal ? Axis(0).WayBack(move.X) : 0f, Vertical ? Axis(1).WayBack(move.Y) : 0f);

    void SetPositionAlong(int axis, float part)
    {
        if (!Content.Exists()) return;
        World.Get<UserInterface>().Settle();
        var way = Axis(axis).WayTo(part);
        if (way == 0f) return;
        var position = Content.AnchoredPosition;
        position[axis] += way;
        Content.AnchoredPosition = position;
        velocity[axis] = 0f;
    }

    ScrollAxis Axis(int axis)
    {
        var toView = Content!.Transform.LocalToWorld * View.Transform.WorldToLocal;
        var content = new Bounds(new Vector3(Content.Area.Min, 0), new Vector3(Content.Area.Max, 0)).Transformed(toView);
        return new ScrollAxis(
            content.Min[axis], content.Size[axis], View.Area.Min[axis], View.Area.Size[axis], Content.Pivot[axis],
            StartsAtFarSide: axis == 1);
    }
}
