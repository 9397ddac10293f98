using Velmor.Engine;

namespace Velmor.Game.Sync;

/// <summary>The ring with which a member aims, as all in the room see it.</summary>
public sealed class SyncTargetRing : Component
{
    // WAITS: SyncTargetRing.SetUniqueId
    public void SetUniqueId(long uniqueId) { }
}
