using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// What the player does in this frame: keys, pad, mouse, touches and typed text, and the named axes and buttons that
/// bindings make of them. It changes only at the beginning of a frame.
/// </summary>
public sealed class InputState
{
    /// <summary>How much of its way a key-driven axis goes in a second: a tenth of a second from rest to full.</summary>
    const float AxisSpeed = 10f;

    const float StickDeadZone = 0.12f;

    /// <summary>How far a stick is pushed before the pad counts as used: one that lies on the table may drift.</summary>
    const float StickInUse = 0.5f;

    /// <summary>How many taps of one button can wait for their frames.</summary>
    const int MostTaps = 4;

    readonly World world;
    readonly IWindow window;
    readonly Queue<WindowEvent> waiting = [];

    /// <summary>The releases to come whose presses were left out.</summary>
    readonly HashSet<WindowEvent> leftOut = [];

    readonly HeldSet<Key> keys = new(static k => (int)k);
    readonly HeldSet<PadButton> padButtons = new(static b => (int)b);
    readonly HeldSet<MouseButton> mouseButtons = new(static b => (int)b);
    readonly Dictionary<int, float[]> padAxes = [];
    readonly Dictionary<string, NamedControl> controls = [];
    readonly NamedControl[] controlList;
    readonly List<Touch> touches = [];
    object? typist;

    public InputState(World world, IWindow window, IEnumerable<InputBinding> bindings)
    {
        this.world = world;
        this.window = window;
        foreach (var binding in bindings) controls.Add(binding.Name, new NamedControl(binding));
        controlList = [.. controls.Values];
        world.Join(FramePhase.Input, Sample);
    }

    /// <summary>Raised when the player turns to another device, and when the keys begin or cease to type.</summary>
    public event Action? DeviceChanged;

    /// <summary>What the player pressed, pushed or touched last. A mouse that only moves doesn't count.</summary>
    public InputDevice LastDevice { get; private set; }

    /// <summary>Touches of this frame; without a touch screen the left mouse button is touch 0.</summary>
    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>While false, a finger that comes down beside another is passed over.</summary>
    public bool TracksManyTouches { get; set; } = true;

    /// <summary>The mouse, in pixels of the picture from its lower left corner.</summary>
    public Vector2 MousePosition { get; private set; }

    /// <summary>How far the wheel was turned in this frame, in notches.</summary>
    public Vector2 Wheel { get; private set; }

    /// <summary>What was typed in this frame.</summary>
    public string TypedText { get; private set; } = "";

    /// <summary>True while a field takes text: the keys then type, and the bindings use others.</summary>
    public bool IsTyping => typist is not null;

    /// <summary>True in the frame in which another window has taken the focus, and all that was held was let go.</summary>
    public bool LostFocus { get; private set; }

    /// <summary>A key or the pad was used after the mouse: where that lies then means nothing.</summary>
    public bool MouseRests { get; private set; }

    /// <summary>Set once the player has closed the window.</summary>
    public bool QuitRequested { get; private set; }

    /// <summary>The run goes on, until the player closes the window again.</summary>
    public void ForgetQuit() => QuitRequested = false;

    /// <summary>Adds an event to the next frame as if it came from the window.</summary>
    public void Post(in WindowEvent e) => waiting.Enqueue(e);

    /// <summary>Tells whether a field takes text now. Only the one that began last can end the typing.</summary>
    public void SetTyping(object field, bool takesText)
    {
        if (takesText == ReferenceEquals(typist, field)) return;
        typist = takesText ? field : null;
        // A key that is still held must not count as pressed in its new meaning.
        keys.Clear();
        if (takesText) window.BeginTextEntry(default);
        else window.EndTextEntry();
        DeviceChanged?.Invoke();
    }

    public bool IsHeld(Key key) => keys.IsHeld(key);

    public bool WentDown(Key key) => keys.WentDown(key);

    public bool IsHeld(MouseButton button) => mouseButtons.IsHeld(button);

    public bool WentDown(MouseButton button) => mouseButtons.WentDown(button);

    public bool WentUp(MouseButton button) => mouseButtons.WentUp(button);

    /// <summary>A named axis from -1 to 1; keys move it smoothly. A name that nothing is bound to reads 0.</summary>
    public float Axis(string name) => controls.TryGetValue(name, out var control) ? control.Smooth : 0f;

    /// <summary>A named axis without smoothing.</summary>
    public float RawAxis(string name) => controls.TryGetValue(name, out var control) ? control.Raw : 0f;

    /// <summary>True while a named button is held, or a named axis is pushed.</summary>
    public bool IsHeld(string name) => controls.TryGetValue(name, out var control) && control.IsHeld;

    /// <summary>True in the frame in which a named button or axis was pushed.</summary>
    public bool WentDown(string name) => controls.TryGetValue(name, out var control) && control is { IsHeld: true, WasHeld: false };

    /// <summary>True in the frame in which a named button or axis was let go.</summary>
    public bool WentUp(string name) => controls.TryGetValue(name, out var control) && control is { IsHeld: false, WasHeld: true };

    void Sample()
    {
        keys.BeginFrame();
        padButtons.BeginFrame();
        mouseButtons.BeginFrame();
        LostFocus = false;
        Wheel = default;
        TypedText = "";
        AgeTouches();
        while (window.TryTakeEvent(out var e))
            if (!IsTooQuick(e)) waiting.Enqueue(e);
        // A key that goes down and up between two frames is seen down in this one and up in the next.
        while (waiting.TryPeek(out var e) && TryTake(e)) { }
        foreach (var control in controlList) Update(control);
    }

    // A turbo button taps faster than frames pass, and all else would wait behind it ever longer. So some of its taps are left out.
    bool IsTooQuick(in WindowEvent e)
    {
        WindowEventKind? release = e.Kind switch
        {
            WindowEventKind.KeyDown or WindowEventKind.KeyUp when !e.IsRepeat => WindowEventKind.KeyUp,
            WindowEventKind.PadDown or WindowEventKind.PadUp => WindowEventKind.PadUp,
            WindowEventKind.MouseDown or WindowEventKind.MouseUp => WindowEventKind.MouseUp,
            _ => null,
        };
        if (release is not { } kind) return false;
        var end = e with { Kind = kind, Position = default };
        if (e.Kind == kind) return leftOut.Remove(end);
        var isTooQuick = waiting.Count(other => other with { Position = default } == end) >= MostTaps;
        if (isTooQuick) leftOut.Add(end);
        else leftOut.Remove(end);
        return isTooQuick;
    }

    bool TryTake(in WindowEvent e)
    {
        // One that fails goes too, or it would fail in every frame.
        var isTaken = true;
        try
        {
            return isTaken = Apply(e);
        }
        finally
        {
            if (isTaken) waiting.Dequeue();
        }
    }

    /// <summary>False when the event must wait for the next frame.</summary>
    bool Apply(in WindowEvent e)
    {
        NoteDevice(e);
        switch (e.Kind)
        {
            case WindowEventKind.KeyDown: return e.IsRepeat || keys.Press(e.Key);
            case WindowEventKind.KeyUp: return keys.Release(e.Key);
            case WindowEventKind.PadDown: return padButtons.Press(e.PadButton);
            case WindowEventKind.PadUp: return padButtons.Release(e.PadButton);
            case WindowEventKind.PadAxisMoved: AxesOf(e.Device)[(int)e.PadAxis] = e.Value; break;
            case WindowEventKind.PadRemoved: ReleasePad(e.Device); break;
            case WindowEventKind.MouseDown: return mouseButtons.Press(e.MouseButton) && MoveMouse(e, TouchPhase.Began);
            case WindowEventKind.MouseUp: return mouseButtons.Release(e.MouseButton) && MoveMouse(e, TouchPhase.Ended);
            // A press and its release count where they were, and what follows the press is a drag from there.
            case WindowEventKind.MouseMoved when mouseButtons.WentDown(MouseButton.Left) || mouseButtons.WentUp(MouseButton.Left):
                return false;
            case WindowEventKind.MouseMoved: return MoveMouse(e, TouchPhase.Moved);
            case WindowEventKind.MouseWheel: Wheel += e.Position; break;
            case WindowEventKind.TouchDown: return SetTouch(e.Device, TouchPhase.Began, e.Position);
            case WindowEventKind.TouchMoved: return SetTouch(e.Device, TouchPhase.Moved, e.Position);
            case WindowEventKind.TouchUp: return SetTouch(e.Device, TouchPhase.Ended, e.Position);
            case WindowEventKind.TouchCanceled: return SetTouch(e.Device, TouchPhase.Canceled, e.Position);
            // Fields take a frame's text before its keys, so what follows a deletion waits.
            case WindowEventKind.TextEntered when keys.WentDown(Key.Backspace): return false;
            case WindowEventKind.TextEntered: TypedText += e.Text; break;
            case WindowEventKind.FocusGained: ChangeFocus(true); break;
            case WindowEventKind.FocusLost: ChangeFocus(false); break;
            case WindowEventKind.Quit: QuitRequested = true; break;
        }
        return true;
    }

    void NoteDevice(in WindowEvent e)
    {
        var device = e.Kind switch
        {
            WindowEventKind.KeyDown when !e.IsRepeat => InputDevice.Keys,
            WindowEventKind.PadDown => InputDevice.Pad,
            WindowEventKind.PadAxisMoved when MathF.Abs(e.Value) > StickInUse => InputDevice.Pad,
            WindowEventKind.PadRemoved when LastDevice == InputDevice.Pad => InputDevice.Keys,
            WindowEventKind.MouseDown or WindowEventKind.MouseWheel or WindowEventKind.TouchDown => InputDevice.Pointer,
            _ => LastDevice,
        };
        if (e.Kind is WindowEventKind.KeyDown or WindowEventKind.PadDown) MouseRests = !mouseButtons.IsHeld(MouseButton.Left);
        if (device == LastDevice) return;
        LastDevice = device;
        DeviceChanged?.Invoke();
    }

    bool MoveMouse(in WindowEvent e, TouchPhase phase)
    {
        MousePosition = e.Position;
        MouseRests = false;
        var isTouch = phase == TouchPhase.Moved ? mouseButtons.IsHeld(MouseButton.Left) : e.MouseButton == MouseButton.Left;
        return !isTouch || SetTouch(0, phase, e.Position);
    }

    void ChangeFocus(bool focused)
    {
        if (!focused) ReleaseAll();
        world.ReportFocus(focused);
    }

    void ReleasePad(int pad)
    {
        padButtons.Clear();
        padAxes.Remove(pad);
    }

    // The window that takes the focus also takes the releases of what is held.
    void ReleaseAll()
    {
        LostFocus = true;
        keys.Clear();
        mouseButtons.Clear();
        padButtons.Clear();
        padAxes.Clear();
        for (var i = 0; i < touches.Count; i++) touches[i] = touches[i] with { Phase = TouchPhase.Canceled };
    }

    void AgeTouches()
    {
        for (var i = touches.Count - 1; i >= 0; i--)
        {
            if (touches[i].Phase is TouchPhase.Ended or TouchPhase.Canceled) touches.RemoveAt(i);
            else touches[i] = touches[i] with { Phase = TouchPhase.Stationary };
        }
    }

    bool SetTouch(int id, TouchPhase phase, Vector2 position)
    {
        for (var i = 0; i < touches.Count; i++)
        {
            if (touches[i].Id != id) continue;
            if (touches[i].Phase is TouchPhase.Began or TouchPhase.Ended or TouchPhase.Canceled) return false;
            touches[i] = touches[i] with { Phase = phase, Position = position };
            return true;
        }
        if (phase == TouchPhase.Began && (TracksManyTouches || touches.Count == 0)) touches.Add(new Touch(id, phase, position));
        return true;
    }

    float[] AxesOf(int pad)
    {
        if (!padAxes.TryGetValue(pad, out var axes)) padAxes.Add(pad, axes = new float[Enum.GetValues<PadAxis>().Length]);
        return axes;
    }

    /// <summary>The pad that is pushed farthest counts: another one may lie on the table and drift.</summary>
    float Pushed(PadAxis axis)
    {
        var farthest = 0f;
        foreach (var axes in padAxes.Values) farthest = MathF.MaxMagnitude(farthest, axes[(int)axis]);
        return farthest;
    }

    void Update(NamedControl control)
    {
        var binding = IsTyping ? control.TypingBinding : control.Binding;
        var digital = (keys.AnyHeld(binding.Keys) || padButtons.AnyHeld(binding.Buttons) ? 1f : 0f)
            - (keys.AnyHeld(binding.NegativeKeys) || padButtons.AnyHeld(binding.NegativeButtons) ? 1f : 0f);
        var analog = binding.Axis is { } axis ? Pushed(axis) : 0f;
        if (MathF.Abs(analog) < StickDeadZone) analog = 0f;
        control.WasHeld = control.IsHeld;
        control.Raw = digital != 0f ? digital : analog;
        control.IsHeld = MathF.Abs(control.Raw) > 0.5f;
        if (analog != 0f && digital == 0f) control.Smooth = analog;
        else if (control.Raw != 0f && MathF.Sign(control.Smooth) == -MathF.Sign(control.Raw)) control.Smooth = 0f;
        else control.Smooth += Math.Clamp(control.Raw - control.Smooth, -AxisSpeed * Clock.Step, AxisSpeed * Clock.Step);
    }

    sealed class NamedControl(InputBinding binding)
    {
        public readonly InputBinding Binding = binding;
        public readonly InputBinding TypingBinding = binding.WhileTyping();
        public float Raw;
        public float Smooth;
        public bool IsHeld;
        public bool WasHeld;
    }
}
