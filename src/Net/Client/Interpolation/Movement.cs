using System.Numerics;

namespace Velmor.Net.Client.Interpolation;

/// <summary>Where something is, and its velocity in units a second.</summary>
public readonly record struct Movement(Vector3 Position, Vector3 Velocity = default);

/// <summary>A movement at a moment. One without a moment is older than all others.</summary>
public readonly record struct MovementSnapshot(Movement State, DateTime Timestamp = default)
{
    /// <summary>Something that has always stood at this place.</summary>
    public MovementSnapshot(Vector3 position)
        : this(new Movement(position))
    {
    }
}
