using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>The collision groups of whichever kind of map is loaded.</summary>
static class CollisionGroups
{
    /// <summary>Leaves only those groups solid that share a bit with the mask.</summary>
    public static void SwitchTo(uint mask)
    {
        if (MapSystem.HasInstance) MapSystem.BCSetStatusByMask(mask);
        else MapManager.SetStatusByMask(mask);
    }

    /// <summary>False, with both answers 0, for a collider of no group.</summary>
    public static bool Find(Collider collider, out int mask, out int groupId) => MapSystem.HasInstance
        ? MapSystem.BCGetCollisionGroupMask(collider, out mask, out groupId)
        : MapManager.GetCollisionGroupMask(collider, out mask, out groupId);

    /// <summary>Takes a group out of the way until the answer is disposed. Older maps can't do that.</summary>
    public static Suspension Suspend(int groupId) => new(groupId, MapSystem.BCSetColliderStatusById(groupId, false));

    public readonly struct Suspension(int groupId, bool wasOn) : IDisposable
    {
        public void Dispose()
        {
            if (wasOn) MapSystem.BCSetColliderStatusById(groupId, true);
        }
    }
}
