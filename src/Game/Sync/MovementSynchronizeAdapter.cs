using System.Numerics;

namespace Velmor.Game.Sync;

/// <summary>Shares an object's movement in a room.</summary>
public sealed class MovementSynchronizeAdapter
{
    // WAITS: MovementSynchronizeAdapter.IsNetworkSynchronized
    public bool IsNetworkSynchronized { get; set; }

    // WAITS: MovementSynchronizeAdapter.InterpolateGaps
    public bool InterpolateGaps { get; set; }

    // WAITS: MovementSynchronizeAdapter.ResetPosition
    public void ResetPosition(Vector3 position, Vector3 velocity, Quaternion rotation) { }
}
