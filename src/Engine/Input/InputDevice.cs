namespace Velmor.Engine;

/// <summary>What the player plays with.</summary>
public enum InputDevice
{
    Keys,
    Pad,
    /// <summary>Mouse or finger.</summary>
    Pointer,
}
