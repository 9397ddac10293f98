using System.Numerics;

namespace Velmor.Game.CoreBridge;

/// <summary>What is known of a core object while it has no model.</summary>
public sealed class LagData
{
    /// <summary>Core object number: high byte the kind, low byte the index.</summary>
    public int orvelIndex;

    /// <summary>Of an item: low 16 bits how it is carried, high 16 bits the item id.</summary>
    public int carryId;

    /// <summary>The same for all members of a room; -1 for none.</summary>
    public long uniqueId = -1;

    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;

    /// <summary>A room-wide id stands for it, so it isn't used again for another object.</summary>
    internal bool IsShared { get; set; }

    internal void Reset()
    {
        (orvelIndex, carryId, uniqueId) = (0, 0, -1);
        (position, rotation) = (Vector3.Zero, Quaternion.Identity);
    }
}
