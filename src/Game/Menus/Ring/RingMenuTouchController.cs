using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>
/// A swipe over the ring turns it; a tap brings it back to the attack, as L and R together do, or on from there. The right button
/// of a mouse acts here as everywhere: who steers with the left one often rests on the ring.
/// </summary>
public sealed class RingMenuTouchController : Component, IPointerDown, IPointerUp, IInitializeDrag, IBeginDrag, IDrag, IEndDrag
{
    [Setting] RingMenuController ringMenuController = null!;

    /// <summary>A drag up to this long, in units of the canvas, is a tap.</summary>
    [Setting] float dragDiff = 7.5f;

    bool isDrag;

    /// <summary>The right button was pressed here, and is still down.</summary>
    bool acts;

    public enum DraggedDirection
    {
        Up,
        Down,
        Right,
        Left,
    }

    TouchActionsController? Actions => World.FindFirst<TouchActionsController>();

    public static DraggedDirection DirectionOf(Vector2 way)
    {
        if (MathF.Abs(way.X) > MathF.Abs(way.Y)) return way.X > 0 ? DraggedDirection.Right : DraggedDirection.Left;
        return way.Y > 0 ? DraggedDirection.Up : DraggedDirection.Down;
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (e.Button != MouseButton.Right)
        {
            isDrag = false;
            return;
        }
        acts = true;
        Actions?.OnPointerDown(e);
    }

    // What counts as a tap is decided here, not by the event system's longer threshold.
    public void OnInitializeDrag(PointerEvent e) => e.UsesDragThreshold = false;

    public void OnBeginDrag(PointerEvent e) => isDrag = true;

    public void OnDrag(PointerEvent e) => isDrag = true;

    public void OnPointerUp(PointerEvent e)
    {
        if (e.Button != MouseButton.Right)
        {
            if (!isDrag) Tap();
            return;
        }
        acts = false;
        Actions?.OnPointerUp(e);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (e.Button == MouseButton.Right) return;
        isDrag = false;
        var way = e.Position - e.PressPosition;
        if (way.Length() <= dragDiff * (Owner.GetInParents<Canvas>()?.ScaleFactor ?? 1)) Tap();
        else if (DirectionOf(way) == DraggedDirection.Right) ringMenuController.ChangeCommand(-1);
        else if (DirectionOf(way) == DraggedDirection.Left) ringMenuController.ChangeCommand(1);
    }

    // A scene takes the ring away, but not the area that acts, and the release will not arrive here any more.
    protected override void OnDisabled()
    {
        if (acts) Actions?.EndPress();
        acts = false;
    }

    void Tap()
    {
        if (ringMenuController.IsAtAttack) ringMenuController.ChangeCommand(1);
        else PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_TRIGGER_L | PadStatusFlag.PAD_TRIGGER_R);
    }
}
