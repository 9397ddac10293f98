using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>A piece of the map's collision, which is switched on and off with its group.</summary>
public sealed class MOCollisionObject : MOMapObject
{
    /// <summary>The group that hits on it report.</summary>
    [Setting] public int GrpId { get; set; } = MapObjectModel.None;

    public Collider? Collider => field ??= Get<Collider>();
}
