using Velmor.Boundary.Core;
using Velmor.Game.Actors;

namespace Velmor.Game.Sync;

/// <summary>What a mirror knows of its link to the room.</summary>
// WAITS: INetworkAdapterInterface (the other operations)
public interface INetworkAdapterInterface
{
    bool IsSynchronized { get; set; }

    void ObjectRegister(ObjectAdapter? mirror);

    MovementSynchronizeAdapter MovementSync { get; }

    bool IsSyncFlag(int flag);

    /// <summary>Whether the movement may be shared in this frame.</summary>
    void CheckSyncMask(bool enable);

    /// <summary>Applies the core's matrix to the model, and shares the movement.</summary>
    unsafe void UpdateTransform(SharedParam* record);

    /// <summary>Writes the position that the owner has sent into the core's record.</summary>
    unsafe void OverwritePosition(SharedParam* record);
}
