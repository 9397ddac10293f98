using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Sync;

/// <summary>Does to an object what the other members of a room have done to theirs.</summary>
// WAITS: NetworkActorAdapter
public sealed class NetworkActorAdapter : Component
{
    /// <summary>The start that was last received, or played for another player's member.</summary>
    public NotificationAnimeStart LastAnimation { get; } = new();

    // WAITS: NetworkActorAdapter.SetAdapter
    public void SetAdapter(ObjectAdapter mirror) { }
}
