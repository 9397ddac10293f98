using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.CoreBridge;

/// <summary>What a room-wide id stands for: a mirror, or a snapshot while there is none.</summary>
public sealed class SyncReference(ObjectAdapter? mirror = null, LagData? lagCache = null)
{
    /// <summary>The mirror while it exists.</summary>
    public ObjectAdapter? Adapter => mirror.OrNull();

    public LagData? LagCache { get; } = Share(lagCache);

    /// <summary>Whether there was a mirror that is gone.</summary>
    public bool IsOrphaned => mirror is not null && Adapter is null;

    static LagData? Share(LagData? snapshot)
    {
        snapshot?.IsShared = true;
        return snapshot;
    }
}
