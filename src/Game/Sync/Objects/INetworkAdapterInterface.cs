using Velmor.Boundary.Core;
using Velmor.Game.Actors;

namespace Velmor.Game.Sync;

/// <summary>What a mirror knows of its link to the room. Flags are those of <see cref="ObjectAdapter.NetSyncMask"/>.</summary>
public interface INetworkAdapterInterface
{
    /// <summary>Sends the object's messages.</summary>
    NetworkMessenger Message { get; }

    MovementSynchronizeAdapter MovementSync { get; }

    /// <summary>The mirror that it serves.</summary>
    ObjectAdapter? Adapter { get; }

    OrvelObjectType OrvelObjType { get; }

    bool IsSynchronized { get; set; }

    /// <summary>The object's side in the room is ready to send.</summary>
    bool IsReady { get; }

    /// <summary>This device owns the object.</summary>
    bool IsLocal();

    /// <summary>Binds a mirror; null lets it go.</summary>
    void ObjectRegister(ObjectAdapter? mirror);

    bool IsSyncFlag(int flag);

    int GetSyncFlag();

    int UpdateSyncFlag(int flag);

    /// <summary>Whether the movement may be shared in this frame.</summary>
    void CheckSyncMask(bool enable);

    /// <summary>Applies the core's matrix to the model, and shares the movement.</summary>
    unsafe void UpdateTransform(SharedParam* record);

    /// <summary>Writes the position that the owner has sent into the core's record.</summary>
    unsafe void OverwritePosition(SharedParam* record);
}
