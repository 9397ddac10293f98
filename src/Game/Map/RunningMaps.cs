using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>
/// What the maps of one kind share within a run. A map that is loaded ahead stands hidden beside the present one, so the one
/// that counts is the latest of those that have begun to work and are shown.
/// </summary>
sealed class RunningMaps<T> where T : Component
{
    readonly List<T> shown = [];

    public T? Latest => shown.Count > 0 ? shown[^1] : null;

    /// <summary>The masks outlive each map: a later one finds them as the core left them.</summary>
    public IdGroupMasks Masks { get; } = new();

    public void Add(T map)
    {
        if (!shown.Contains(map)) shown.Add(map);
    }

    public void Remove(T map) => shown.Remove(map);
}
