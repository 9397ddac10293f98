/*
 * Serves as a network link without any network: reading Message and calling CheckSyncMask raise
 * counters for a test to compare, the test sets the two state flags itself, and the other members
 * do nothing or give a fixed answer, with IsLocal true.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.Sync;

namespace Velmor.Game.Tests.Actors;

/// <summary>An object's link to a room that counts how it is used.</summary>
sealed unsafe class FakeLink : INetworkAdapterInterface
{
    public int Messages { get; private set; }

    public int MaskChecks { get; private set; }

    public NetworkMessenger Message
    {
        // Reading has a side effect: each read counts once and returns a new messenger, so nothing
        // set on one is found on the next.
        get
        {
            Messages++;
            return new NetworkMessenger();
        }
    }

    public MovementSynchronizeAdapter MovementSync { get; } = new QuorlMovementAdapter();

    public ObjectAdapter? Adapter => null;

    public OrvelObjectType OrvelObjType => default;

    public bool IsSynchronized { get; set; }

    public bool IsReady { get; set; }

    public bool IsLocal() => true;

    public void ObjectRegister(ObjectAdapter? mirror) { }

    public bool IsSyncFlag(int flag) => false;

    public int GetSyncFlag() => 0;

    public int UpdateSyncFlag(int flag) => 0;

    public void CheckSyncMask(bool enable) => MaskChecks++;

    public void UpdateTransform(SharedParam* record) { }

    public void OverwritePosition(SharedParam* record) { }
}
