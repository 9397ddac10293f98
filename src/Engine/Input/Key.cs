namespace Velmor.Engine;

/// <summary>The keys that the game knows, by their place on an English keyboard.</summary>
public enum Key
{
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Up, Down, Left, Right,
    Enter, Space, Escape, Backspace, Tab, Delete, Home, End, PageUp, PageDown,
    Shift, Control, Alt,
}

/// <summary>The buttons of a gamepad, by their place.</summary>
public enum PadButton
{
    South, East, West, North,
    LeftShoulder, RightShoulder,
    LeftStick, RightStick,
    Start, Back,
    Up, Down, Left, Right,
}

/// <summary>The axes of a gamepad: right and up are positive, triggers go from 0 to 1.</summary>
public enum PadAxis
{
    LeftX, LeftY, RightX, RightY, LeftTrigger, RightTrigger,
}
