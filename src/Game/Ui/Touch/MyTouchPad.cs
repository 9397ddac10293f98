using System.Numerics;
using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>
/// The invisible stick: where a finger lands in the left half of the screen is its centre, and the way from there to the
/// finger steers. Without it in the scene the pad is not sampled at all.
/// </summary>
public sealed class MyTouchPad : Component, IPointerDown, IPointerUp, IInitializeDrag, IBeginDrag, IDrag, IEndDrag
{
    const int NoFinger = -1;

    /// <summary>Two releases within this time press the hand button.</summary>
    const float doubleClickTime = 0.25f;

    const double tapTime = 0.25;

    const float ShortestOffset = 0.00001f;

    readonly VirtualAxis horizontal = new(InputAlias.Axis.Horizontal);
    readonly VirtualAxis vertical = new(InputAlias.Axis.Vertical);
    UserInterface ui = null!;
    int touchId = NoFinger;
    bool useControl = true;
    float nowDoubleClickTime = 1;
    Vector2 center;
    Vector2 finger;

    public enum AxisOption
    {
        Both = 0,
        OnlyHorizontal = 1,
        OnlyVertical = 2,
    }

    /// <summary>What the centre does when the finger leaves the circle around it.</summary>
    public enum ControlStyle
    {
        /// <summary>It stays, and the thumb is held inside the circle.</summary>
        Absolute = 0,
        /// <summary>It follows the finger.</summary>
        Relative = 1,
    }

    /// <summary>A drag may begin only in the screen's safe area.</summary>
    [Setting] public bool IsBeginOnlySafeArea { get; set; } = true;

    [Setting] public bool isTouchBeginOnlyInHalfLeftArea { get; set; } = true;

    [Setting] public AxisOption _axesToUse { get; set; }

    [Setting] public ControlStyle _controlStyle { get; set; }

    /// <summary>The circle's radius in parts of the screen's height.</summary>
    [Setting] public float _vpadFollowRatio { get; set; } = 0.08f;

    public static MyTouchPad? Instance => Run.Current.Get<Slot>().Pad.OrNull();

    public bool IsDragging { get; private set; }

    TouchActionsController? Actions => World.FindFirst<TouchActionsController>();

    float Radius => _vpadFollowRatio * ui.ScreenSize.Y;

    /// <summary>Lets the stick of this run obey the finger, or not.</summary>
    public static void SetUserControl(bool enable) => Instance?.SetControl(enable);

    public void SetControl(bool enable)
    {
        if (useControl == enable) return;
        useControl = enable;
        // A friend's chest takes control away for a moment, and who held the stick would run straight on.
        IsDragging = enable && touchId != NoFinger;
    }

    /// <summary>The stick's centre in pixels of the screen.</summary>
    public Vector2 GetPseudoCenter() => center;

    public Vector2 GetPseudoCenterViewport() => center / ui.ScreenSize;

    /// <summary>The thumb in pixels of the screen.</summary>
    public Vector2 GetLastInputPoint() => finger;

    public Vector2 GetLastInputViewportPoint() => finger / ui.ScreenSize;

    /// <summary>
    /// Taking the press brings its release here, and no other control below gets either. A mouse has no second finger to act
    /// with while it steers: its right button does that.
    /// </summary>
    public void OnPointerDown(PointerEvent e)
    {
        if (e.Button == MouseButton.Right) Actions?.OnPointerDown(e);
    }

    /// <summary>The first pixel counts.</summary>
    public void OnInitializeDrag(PointerEvent e) => e.UsesDragThreshold = false;

    public void OnBeginDrag(PointerEvent e)
    {
        if (!useControl || touchId != NoFinger || e.Button == MouseButton.Right) return;
        if (isTouchBeginOnlyInHalfLeftArea && e.PressPosition.X > ui.ScreenSize.X / 2) return;
        if (IsBeginOnlySafeArea && !ui.SafeArea.Contains(e.PressPosition)) return;
        touchId = e.PointerId;
        IsDragging = true;
        center = finger = e.PressPosition;
    }

    public void OnDrag(PointerEvent e)
    {
        if (!useControl || !IsDragging || e.PointerId != touchId) return;
        var offset = e.Position - center;
        var length = offset.Length();
        var direction = length < ShortestOffset ? Vector2.Zero : offset / length;
        var isOutside = length > Radius;
        finger = isOutside && _controlStyle == ControlStyle.Absolute ? center + direction * Radius : e.Position;
        if (isOutside && _controlStyle == ControlStyle.Relative) center = finger - direction * Radius;

        // One pixel is enough for full speed: a stick that can't be felt has no use for half of it.
        Steer(direction * MathF.Min(length, 1));
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (e.PointerId == touchId) LetFingerGo();
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (e.Button == MouseButton.Right)
        {
            Actions?.OnPointerUp(e);
            return;
        }
        if (useControl && IsTap(e)) Actions?.OnTouchPadClick();
        var isDouble = nowDoubleClickTime <= doubleClickTime;
        nowDoubleClickTime = isDouble ? 1 : 0;
        if (isDouble && useControl) Actions?.OnTouchPadDoubleClick();
    }

    protected override void OnEnabled()
    {
        ui = World.Get<UserInterface>();
        var controls = World.Get<VirtualControls>();
        controls.Register(horizontal);
        controls.Register(vertical);
        nowDoubleClickTime = 1;
        Steer(Vector2.Zero);
    }

    protected override void OnStarted() => Run.Current.Get<Slot>().Pad = this;

    protected override void OnFrame()
    {
        if (useControl && nowDoubleClickTime < 1) nowDoubleClickTime += World.Clock.Delta;
    }

    protected override void OnDisabled()
    {
        // The end of the drag will not arrive here any more.
        LetFingerGo();
        var controls = World.Get<VirtualControls>();
        controls.Unregister(horizontal);
        controls.Unregister(vertical);
    }

    protected override void OnSuspended(bool suspended) => Steer(Vector2.Zero);

    // A hand that clicks may move a little, and steers meanwhile.
    bool IsTap(PointerEvent e) =>
        World.Clock.UnscaledNow - e.PressTime <= tapTime && Vector2.Distance(e.Position, e.PressPosition) <= Radius / 4;

    void LetFingerGo()
    {
        touchId = NoFinger;
        IsDragging = false;
        Steer(Vector2.Zero);
    }

    void Steer(Vector2 way)
    {
        horizontal.Value = _axesToUse == AxisOption.OnlyVertical ? 0 : way.X;
        vertical.Value = _axesToUse == AxisOption.OnlyHorizontal ? 0 : way.Y;
    }

    sealed class Slot
    {
        internal MyTouchPad? Pad;
    }
}
