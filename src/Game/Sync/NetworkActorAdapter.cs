using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Sync;

/// <summary>Does to an object what the other members of a room have done to theirs.</summary>
// WAITS: NetworkActorAdapter
public sealed class NetworkActorAdapter : Component
{
    // WAITS: NetworkActorAdapter.SetAdapter
    public void SetAdapter(ObjectAdapter mirror) { }
}
