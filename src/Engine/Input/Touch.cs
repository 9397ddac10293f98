using System.Numerics;

namespace Velmor.Engine;

/// <summary>How far a touch has come.</summary>
public enum TouchPhase
{
    Began = 0,
    Moved = 1,
    Stationary = 2,
    Ended = 3,
    Canceled = 4,
}

/// <summary>
/// A finger on the screen, or the left mouse button standing for one. Positions are in pixels of the picture, from its
/// lower left corner.
/// </summary>
/// <param name="Id">0 for the mouse and the first finger; never negative.</param>
/// <param name="IsIndirect">True for a touch on something other than the screen.</param>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, bool IsIndirect = false);
