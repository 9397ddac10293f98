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
}
