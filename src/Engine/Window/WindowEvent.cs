using System.Numerics;

namespace Velmor.Engine;

/// <summary>What a <see cref="WindowEvent"/> tells; the comments name the fields that it fills.</summary>
public enum WindowEventKind
{
    /// <summary><see cref="WindowEvent.Key"/>; <see cref="WindowEvent.IsRepeat"/> while the key is held.</summary>
    KeyDown,
    /// <summary><see cref="WindowEvent.Key"/>.</summary>
    KeyUp,
    /// <summary><see cref="WindowEvent.Device"/>.</summary>
    PadAdded,
    /// <summary><see cref="WindowEvent.Device"/>.</summary>
    PadRemoved,
    /// <summary><see cref="WindowEvent.Device"/>, <see cref="WindowEvent.PadButton"/>.</summary>
    PadDown,
    /// <summary><see cref="WindowEvent.Device"/>, <see cref="WindowEvent.PadButton"/>.</summary>
    PadUp,
    /// <summary><see cref="WindowEvent.Device"/>, <see cref="WindowEvent.PadAxis"/>, <see cref="WindowEvent.Value"/>.</summary>
    PadAxisMoved,
    /// <summary><see cref="WindowEvent.Position"/>.</summary>
    MouseMoved,
    /// <summary><see cref="WindowEvent.MouseButton"/>, <see cref="WindowEvent.Position"/>.</summary>
    MouseDown,
    /// <summary><see cref="WindowEvent.MouseButton"/>, <see cref="WindowEvent.Position"/>.</summary>
    MouseUp,
    /// <summary><see cref="WindowEvent.Position"/> holds the notches turned: x to the right, y away from the player.</summary>
    MouseWheel,
    /// <summary><see cref="WindowEvent.Device"/> is the finger, <see cref="WindowEvent.Position"/>.</summary>
    TouchDown,
    /// <summary><see cref="WindowEvent.Device"/> is the finger, <see cref="WindowEvent.Position"/>.</summary>
    TouchMoved,
    /// <summary><see cref="WindowEvent.Device"/> is the finger, <see cref="WindowEvent.Position"/>.</summary>
    TouchUp,
    /// <summary>The system took the finger away: <see cref="WindowEvent.Device"/>, <see cref="WindowEvent.Position"/>.</summary>
    TouchCanceled,
    /// <summary><see cref="WindowEvent.Text"/>.</summary>
    TextEntered,
    FocusGained,
    FocusLost,
    Resized,
    /// <summary>The player closed the window or the system asks the program to end.</summary>
    Quit,
}

/// <summary>One thing that happened at the window.</summary>
public readonly record struct WindowEvent(WindowEventKind Kind)
{
    readonly string? text;

    /// <summary>The pad's or finger's number. Numbers are given anew, from 0 up, to whatever appears.</summary>
    public int Device { get; init; }

    public Key Key { get; init; }

    public bool IsRepeat { get; init; }

    public PadButton PadButton { get; init; }

    public PadAxis PadAxis { get; init; }

    public MouseButton MouseButton { get; init; }

    /// <summary>Pixels of the drawn picture from its lower left corner; outside it the position goes on.</summary>
    public Vector2 Position { get; init; }

    /// <summary>Sticks go from -1 (left, down) to 1 (right, up), triggers from 0 to 1.</summary>
    public float Value { get; init; }

    public string Text { get => text ?? ""; init => text = value; }
}
