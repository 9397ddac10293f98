using System.Numerics;
using Velmor.Net.Serialization;

namespace Velmor.Game.Sync;

/// <summary>The state of an item that can be carried.</summary>
public sealed class SyncItemParameters
{
    [NeverAbsent] public ObjUID objId = new();

    /// <summary>Who carries it.</summary>
    [NeverAbsent] public ObjUID targetId = new();

    /// <summary>What else it is attached to.</summary>
    [NeverAbsent] public ObjUID subTarget = new();

    public int orvelStat;
    public int orvelSubStat;
    public Vector3 position;
}
