using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// What the player does in this frame: keys, pad, mouse, touches and typed text, and the named axes and buttons that
/// bindings make of them. Devices post events at any time; they take effect together at the beginning of a frame.
/// </summary>
public sealed class InputState
{
    /// <summary>How much of its way a key-driven axis goes in a second: a tenth of a second from rest to full.</summary>
    const float AxisSpeed = 10f;

    const float StickDeadZone = 0.12f;

    readonly World world;
    readonly Queue<InputEvent> posted = [];
    readonly HeldSet keys = new(Enum.GetValues<Key>().Length);
    readonly HeldSet padButtons = new(Enum.GetValues<PadButton>().Length);
    readonly HeldSet mouseButtons = new(3);
    readonly float[] padAxes = new float[Enum.GetValues<PadAxis>().Length];
    readonly Dictionary<string, NamedControl> controls = [];
    readonly NamedControl[] controlList;
    readonly List<Touch> touches = [];

    public InputState(World world, IEnumerable<InputBinding> bindings)
    {
        this.world = world;
        foreach (var binding in bindings) controls.Add(binding.Name, new NamedControl(binding));
        controlList = [.. controls.Values];
        world.Join(FramePhase.Input, Sample);
    }

    /// <summary>Touches of this frame; without a touch screen the left mouse button is touch 0.</summary>
    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>The mouse, in pixels of the picture from its lower left corner.</summary>
    public Vector2 MousePosition { get; private set; }

    /// <summary>How far the wheel was turned in this frame, in notches.</summary>
    public Vector2 Wheel { get; private set; }

    /// <summary>What was typed in this frame.</summary>
    public string TypedText { get; private set; } = "";

    /// <summary>True until the player turns to another window.</summary>
    public bool HasFocus { get; private set; } = true;

    /// <summary>Set once the player has closed the window.</summary>
    public bool QuitRequested { get; private set; }

    /// <summary>Adds an event to the next frame.</summary>
    public void Post(in InputEvent e)
    {
        lock (posted) posted.Enqueue(e);
    }

    public bool IsHeld(Key key) => keys.IsHeld((int)key);

    public bool WentDown(Key key) => keys.WentDown((int)key);

    public bool WentUp(Key key) => keys.WentUp((int)key);

    /// <summary>0 is the left, 1 the right, 2 the middle button.</summary>
    public bool IsMouseHeld(int button) => mouseButtons.IsHeld(button);

    public bool MouseWentDown(int button) => mouseButtons.WentDown(button);

    public bool MouseWentUp(int button) => mouseButtons.WentUp(button);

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
        (Wheel, TypedText) = (default, "");
        AgeTouches();
        lock (posted)
        {
            // A key that goes down and up between two frames is seen down in this one and up in the next.
            while (posted.TryPeek(out var e) && Apply(e)) posted.Dequeue();
        }
        foreach (var control in controlList) Update(control);
    }

    /// <summary>False when the event must wait for the next frame.</summary>
    bool Apply(in InputEvent e)
    {
        switch (e.Kind)
        {
            case InputEventKind.KeyDown: return keys.Press(e.Code);
            case InputEventKind.KeyUp: return keys.Release(e.Code);
            case InputEventKind.PadDown: return padButtons.Press(e.Code);
            case InputEventKind.PadUp: return padButtons.Release(e.Code);
            case InputEventKind.PadMoved:
                padAxes[e.Code] = e.Value;
                return true;
            case InputEventKind.MouseDown:
                if (!mouseButtons.Press(e.Code)) return false;
                MousePosition = e.Position;
                return e.Code != 0 || SetTouch(0, TouchPhase.Began, e.Position);
            case InputEventKind.MouseUp:
                if (!mouseButtons.Release(e.Code)) return false;
                MousePosition = e.Position;
                return e.Code != 0 || SetTouch(0, TouchPhase.Ended, e.Position);
            case InputEventKind.MouseMoved:
                MousePosition = e.Position;
                return !mouseButtons.IsHeld(0) || SetTouch(0, TouchPhase.Moved, e.Position);
            case InputEventKind.MouseWheel:
                Wheel += e.Position;
                return true;
            case InputEventKind.TouchBegan: return SetTouch(e.Code, TouchPhase.Began, e.Position);
            case InputEventKind.TouchMoved: return SetTouch(e.Code, TouchPhase.Moved, e.Position);
            case InputEventKind.TouchEnded: return SetTouch(e.Code, TouchPhase.Ended, e.Position);
            case InputEventKind.TouchCanceled: return SetTouch(e.Code, TouchPhase.Canceled, e.Position);
            case InputEventKind.Text:
                TypedText += e.Text;
                return true;
            case InputEventKind.FocusGained:
            case InputEventKind.FocusLost:
                HasFocus = e.Kind == InputEventKind.FocusGained;
                if (!HasFocus) ReleaseAll();
                world.ReportFocus(HasFocus);
                return true;
            default:
                QuitRequested = true;
                return true;
        }
    }

    // The window that takes the focus also takes the releases of what is held.
    void ReleaseAll()
    {
        keys.Clear();
        padButtons.Clear();
        mouseButtons.Clear();
        Array.Clear(padAxes);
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
            if (touches[i].Phase is TouchPhase.Ended or TouchPhase.Canceled) return false;
            if (touches[i].Phase == TouchPhase.Began)
            {
                if (phase != TouchPhase.Moved) return false;
                phase = TouchPhase.Began;
            }
            touches[i] = touches[i] with { Phase = phase, Position = position };
            return true;
        }
        if (phase == TouchPhase.Began) touches.Add(new Touch(id, phase, position));
        return true;
    }

    void Update(NamedControl control)
    {
        var binding = control.Binding;
        var digital = (keys.AnyHeld(binding.Keys) || padButtons.AnyHeld(binding.Buttons) ? 1f : 0f)
            - (keys.AnyHeld(binding.NegativeKeys) || padButtons.AnyHeld(binding.NegativeButtons) ? 1f : 0f);
        var analog = binding.Axis is { } axis ? padAxes[(int)axis] : 0f;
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
        public float Raw;
        public float Smooth;
        public bool IsHeld;
        public bool WasHeld;
    }
}
