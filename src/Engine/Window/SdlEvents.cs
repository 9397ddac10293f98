using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Velmor.Engine;

/// <summary>Turns the system's events into the engine's own. It also opens every pad that appears.</summary>
sealed unsafe class SdlEvents : IDisposable
{
    readonly SDL_Window* window;
    readonly Func<PictureFit> fit;
    readonly Queue<WindowEvent> taken = [];
    readonly List<SDL_Event> foreign = [];
    readonly ClickEcho echo = new();
    readonly Numbers<SDL_FingerID> fingers = new();
    readonly Numbers<SDL_JoystickID> pads = new();

    internal SdlEvents(SDL_Window* window, Func<PictureFit> fit)
    {
        this.window = window;
        this.fit = fit;
    }

    /// <summary>Whether losing the focus goes untold.</summary>
    internal bool KeepsFocus { get; init; }

    internal bool TryTake(out WindowEvent e)
    {
        if (taken.Count == 0) Poll();
        return taken.TryDequeue(out e);
    }

    public void Dispose()
    {
        foreach (var pad in pads.All) SDL_CloseGamepad(SDL_GetGamepadFromID(pad));
    }

    void Poll()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            // All windows of the process share one queue: what belongs to another one goes back for it.
            var owner = SDL_GetWindowFromEvent(&e);
            if (owner != null && owner != window) foreign.Add(e);
            else Take(e);
        }
        foreach (var other in foreign)
        {
            var copy = other;
            SDL_PushEvent(&copy);
        }
        foreign.Clear();
    }

    void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_KEY_DOWN when IsFullScreenKey(e.key):
                if (!e.key.repeat)
                    SDL_SetWindowFullscreen(window, (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                Add(new(WindowEventKind.KeyDown) { Key = (Key)e.key.scancode, IsRepeat = e.key.repeat });
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                Add(new(WindowEventKind.KeyUp) { Key = (Key)e.key.scancode });
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Add(new(WindowEventKind.TextEntered) { Text = Marshal.PtrToStringUTF8((nint)e.text.text) ?? "" });
                break;

            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Add(new(WindowEventKind.MouseMoved) { Position = FromWindow(e.motion.x, e.motion.y) });
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                TakeMouseButton(WindowEventKind.MouseDown, e.button);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                TakeMouseButton(WindowEventKind.MouseUp, e.button);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Add(new(WindowEventKind.MouseWheel) { Position = new Vector2(e.wheel.x, e.wheel.y) });
                break;

            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                TakeFinger(WindowEventKind.TouchDown, e.tfinger, fingers.Give(e.tfinger.fingerID));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                TakeFinger(WindowEventKind.TouchMoved, e.tfinger, fingers.Of(e.tfinger.fingerID));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                TakeFinger(WindowEventKind.TouchUp, e.tfinger, fingers.Free(e.tfinger.fingerID));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeFinger(WindowEventKind.TouchCanceled, e.tfinger, fingers.Free(e.tfinger.fingerID));
                break;

            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                if (SDL_OpenGamepad(e.gdevice.which) != null) TakePad(WindowEventKind.PadAdded, pads.Give(e.gdevice.which));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                SDL_CloseGamepad(SDL_GetGamepadFromID(e.gdevice.which));
                TakePad(WindowEventKind.PadRemoved, pads.Free(e.gdevice.which));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN:
                TakePadButton(WindowEventKind.PadDown, e.gbutton);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                TakePadButton(WindowEventKind.PadUp, e.gbutton);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                TakePadAxis(e.gaxis);
                break;

            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                Add(new(WindowEventKind.FocusGained));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST when !KeepsFocus:
                Add(new(WindowEventKind.FocusLost));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                Add(new(WindowEventKind.Resized));
                break;
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                Add(new(WindowEventKind.Quit));
                break;
        }
    }

    static bool IsFullScreenKey(in SDL_KeyboardEvent e) =>
        (Key)e.scancode == Key.F11 || (Key)e.scancode == Key.Enter && (e.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;

    void Add(WindowEvent e) => taken.Enqueue(e);

    void TakeMouseButton(WindowEventKind kind, in SDL_MouseButtonEvent e)
    {
        MouseButton? button = e.Button switch
        {
            SDLButton.SDL_BUTTON_LEFT => MouseButton.Left,
            SDLButton.SDL_BUTTON_RIGHT => MouseButton.Right,
            SDLButton.SDL_BUTTON_MIDDLE => MouseButton.Middle,
            _ => null,
        };
        if (button is not { } known || echo.Repeats(known, e.down, new Vector2(e.x, e.y), e.timestamp)) return;
        Add(new(kind) { MouseButton = known, Position = FromWindow(e.x, e.y) });
    }

    void TakeFinger(WindowEventKind kind, in SDL_TouchFingerEvent e, int finger)
    {
        if (finger < 0) return;
        var place = fit();
        Add(new(kind) { Device = finger, Position = place.ToPicture(new Vector2(e.x * place.Window.Width, e.y * place.Window.Height)) });
    }

    void TakePad(WindowEventKind kind, int pad)
    {
        if (pad >= 0) Add(new(kind) { Device = pad });
    }

    void TakePadButton(WindowEventKind kind, in SDL_GamepadButtonEvent e)
    {
        var pad = pads.Of(e.which);
        if (pad < 0 || e.button > (int)PadButton.Right) return;
        Add(new(kind) { Device = pad, PadButton = ByLetter(e.which, (PadButton)e.button) });
    }

    /// <summary>Prompts show letters. On some pads A and B, and X and Y, lie the other way round.</summary>
    static PadButton ByLetter(SDL_JoystickID pad, PadButton button) =>
        SDL_GetGamepadButtonLabel(SDL_GetGamepadFromID(pad), (SDL_GamepadButton)button) switch
        {
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_A => PadButton.South,
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_B => PadButton.East,
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_X => PadButton.West,
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_Y => PadButton.North,
            _ => button,
        };

    void TakePadAxis(in SDL_GamepadAxisEvent e)
    {
        var (pad, axis) = (pads.Of(e.which), (PadAxis)e.axis);
        if (pad < 0) return;
        var value = Math.Max(e.value / (float)short.MaxValue, -1);
        if (axis is PadAxis.LeftY or PadAxis.RightY) value = -value;
        Add(new(WindowEventKind.PadAxisMoved) { Device = pad, PadAxis = axis, Value = value });
    }

    Vector2 FromWindow(float x, float y) => fit().ToPicture(new Vector2(x, y) * SDL_GetWindowPixelDensity(window));

    /// <summary>Gives the system's ids small numbers: always the lowest that is free.</summary>
    sealed class Numbers<T> where T : struct
    {
        readonly List<T?> given = [];

        internal IEnumerable<T> All => given.OfType<T>();

        internal int Of(T id) => given.IndexOf(id);

        internal int Give(T id)
        {
            if (Of(id) is >= 0 and var known) return known;
            var free = given.IndexOf(null);
            if (free < 0)
            {
                free = given.Count;
                given.Add(null);
            }
            given[free] = id;
            return free;
        }

        internal int Free(T id)
        {
            var at = Of(id);
            if (at >= 0) given[at] = null;
            return at;
        }
    }
}
