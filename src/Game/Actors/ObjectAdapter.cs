using Velmor.Engine;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Actors;

/// <summary>Mirrors one object of the core in the scene.</summary>
public class ObjectAdapter : Component
{
    /// <summary>The core's handle, 1 to 262; 0 until it is known.</summary>
    public int Handle { get; set; }

    /// <summary>Core object number: high byte the kind, low byte the index.</summary>
    public short OrvelObjNo { get; set; }

    /// <summary>The same for all members of a room; -1 for none.</summary>
    public long UniqueObjId { get; set; } = -1;

    protected override void OnDestroyed() => NativeObjDatabase.Instance.Remove(this);
}
