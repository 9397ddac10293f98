using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.WorldMap;

/// <summary>The area over the ring: a click chooses the entry in front or fetches another, a swipe or an arrow turns it one step.</summary>
public sealed class WorldMapMenuTouchController : Component, IPointerClick, IDrag, IEndDrag
{
    const float SameSpot = 12;

    static readonly Vector2 Inset = new(-400, -400);

    [Setting] CarouselController carousel = null!;
    [Setting] WorldMapMenuController menu = null!;
    [Setting] UiRect picture = null!;
    [Setting] Button? leftArrow;
    [Setting] Button? rightArrow;

    /// <summary>Without one, the area is its parent's but for a margin.</summary>
    [Setting] UiRect? rect;

    /// <summary>By slot.</summary>
    readonly List<CarouselTitle> titles = [];

    /// <summary>Where the last click on another entry was.</summary>
    Vector2 fetchedAt;

    bool dragged;

    public enum DraggedDirection
    {
        Up,
        Down,
        Right,
        Left,
    }

    /// <summary>An exact diagonal counts as upright.</summary>
    public static DraggedDirection GetDragDirection(Vector2 dragVector) => MathF.Abs(dragVector.X) > MathF.Abs(dragVector.Y)
        ? dragVector.X > 0 ? DraggedDirection.Right : DraggedDirection.Left
        : dragVector.Y > 0 ? DraggedDirection.Up : DraggedDirection.Down;

    public void OnPointerClick(PointerEvent e)
    {
        if (dragged) return;
        // While the ring turns, what is on its way to the front counts as being there, and a second click on what it fetches chooses it.
        var isAgain = carousel.IsCarouselMoving() && Vector2.Distance(e.Position, fetchedAt) < SameSpot;
        if (isAgain || SlotAt(e.Position) is not { } slot || slot == carousel.GetSelectedObject())
        {
            menu.SelectSubMenu();
            return;
        }
        fetchedAt = e.Position;
        carousel.TurnTo(slot);
    }

    public void OnDrag(PointerEvent e) => dragged = true;

    public void OnEndDrag(PointerEvent e)
    {
        var direction = GetDragDirection(e.Position - e.PressPosition);
        if (direction == DraggedDirection.Right) carousel.RotateRight();
        else if (direction == DraggedDirection.Left) carousel.RotateLeft();
        dragged = false;
    }

    protected override void OnCreated()
    {
        // An arrow fetches the entry on its side.
        leftArrow?.Clicked.Add(carousel.RotateRight);
        rightArrow?.Clicked.Add(carousel.RotateLeft);
        picture.Owner.Collect(titles, includeInactive: true);
        if (rect is not null) return;
        rect = Get<UiRect>()!;
        rect.SizeDelta = Inset;
    }

    int? SlotAt(Vector2 screen)
    {
        if (Owner.GetInParents<Canvas>() is not { } canvas) return null;
        var isOnPicture = IsOn(picture, out var point);
        if (isOnPicture && carousel.IsBoundFor(point)) return carousel.GetSelectedObject();
        var titled = titles.FindIndex(title => IsOn(title.Plate, out _));
        if (titled >= 0) return titled;
        return isOnPicture ? carousel.SlotAt(point) : null;

        bool IsOn(UiRect part, out Vector2 place)
        {
            place = canvas.TryScreenToLocal(screen, part, out var local) ? (local - part.Area.Min) / part.Area.Size : -Vector2.One;
            return place is { X: >= 0 and <= 1, Y: >= 0 and <= 1 };
        }
    }

    // The end of a drag doesn't arrive here any more.
    protected override void OnDisabled() => dragged = false;
}
