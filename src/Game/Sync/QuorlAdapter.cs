using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Sync;

/// <summary>Links an object that all members of a room have to its mirror in this client.</summary>
public sealed class QuorlAdapter : Component, INetworkAdapterInterface
{
    // WAITS: QuorlAdapter.IsSynchronized
    public bool IsSynchronized { get; set; }

    // WAITS: QuorlAdapter.ObjectRegister
    public void ObjectRegister(ObjectAdapter? mirror) { }

    // WAITS: QuorlAdapter.MovementSync
    public MovementSynchronizeAdapter MovementSync { get; } = new();

    // WAITS: QuorlAdapter.Message
    public NetworkMessenger Message { get; } = new();

    // WAITS: QuorlAdapter.Adapter
    public ObjectAdapter? Adapter => null;

    // WAITS: QuorlAdapter.OrvelObjType
    public OrvelObjectType OrvelObjType => default;

    // WAITS: QuorlAdapter.IsReady
    public bool IsReady => false;

    // WAITS: QuorlAdapter.IsLocal
    public bool IsLocal() => true;

    // WAITS: QuorlAdapter.GetSyncFlag
    public int GetSyncFlag() => 0;

    // WAITS: QuorlAdapter.UpdateSyncFlag
    public int UpdateSyncFlag(int flag) => 0;

    // WAITS: QuorlAdapter.IsSyncFlag
    public bool IsSyncFlag(int flag) => false;

    // WAITS: QuorlAdapter.CheckSyncMask
    public void CheckSyncMask(bool enable) { }

    // WAITS: QuorlAdapter.UpdateTransform
    public unsafe void UpdateTransform(SharedParam* record) { }

    // WAITS: QuorlAdapter.OverwritePosition
    public unsafe void OverwritePosition(SharedParam* record) { }
}
