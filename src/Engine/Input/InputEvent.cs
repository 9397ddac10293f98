using System.Numerics;

namespace Velmor.Engine;

/// <summary>What can come from the player's hands and the window.</summary>
public enum InputEventKind
{
    /// <summary>Code is a <see cref="Key"/>.</summary>
    KeyDown,
    KeyUp,
    /// <summary>Code is a <see cref="PadButton"/>.</summary>
    PadDown,
    PadUp,
    /// <summary>Code is a <see cref="PadAxis"/>, Value its new position.</summary>
    PadMoved,
    /// <summary>Code is 0 for the left, 1 for the right, 2 for the middle button.</summary>
    MouseDown,
    MouseUp,
    MouseMoved,
    /// <summary>Position holds the turned notches.</summary>
    MouseWheel,
    /// <summary>Code is the finger.</summary>
    TouchBegan,
    TouchMoved,
    TouchEnded,
    TouchCanceled,
    /// <summary>Text holds what was typed.</summary>
    Text,
    FocusGained,
    FocusLost,
    /// <summary>The player closes the window.</summary>
    Quit,
}

/// <summary>One event of a device. Positions are in pixels of the picture, from its lower left corner.</summary>
public readonly record struct InputEvent(InputEventKind Kind, int Code = 0, Vector2 Position = default, float Value = 0, string? Text = null);
