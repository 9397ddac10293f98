using Velmor.Engine;

namespace Velmor.Game.Net;

/// <summary>Makes its object one that all members of a room share.</summary>
public sealed class QuorlReplicator : Component
{
    // WAITS: QuorlReplicator.objectType
    public int objectType;
}
