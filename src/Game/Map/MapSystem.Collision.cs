/*
 * Decides which of the map's colliders count as solid by moving their objects between layers.
 * CollectColliders gathers the pieces each time the map begins; after that a new mask from
 * BCSetStatusByMask sets every piece, while a changed group mask or BCSetColliderStatusById sets
 * only the pieces of one group. The group masks are shared through MapIdGrps, but each map keeps
 * its own currentGroupMask.
 */
using Velmor.Engine;

namespace Velmor.Game.Map;

// Switches the map's colliders on and off by their groups.
partial class MapSystem
{
    uint currentGroupMask;

    public MOCollisionObject[] CollisionObjects { get; private set; } = [];

    /// <summary>The group of each mesh collider, by the collider's id.</summary>
    public Dictionary<int, int> ColliderGroupDictionary { get; } = [];

    public static void BCSetStatusByMask(uint mask) => Instance?.SetColliderStatusByMask(mask);

    /// <summary>Tells whether the group was on, so that the caller can leave it as he found it.</summary>
    public static bool BCSetColliderStatusById(int grpId, bool state) => Instance?.SetColliderStatusById(grpId, state) ?? true;

    public static bool BCGetCollisionGroupMask(Collider collider, out int mask, out int groupId)
    {
        // TryGetValue does not run when no map is there, yet both values must be set. A collider
        // that was not recorded also gives false and two zeros.
        mask = 0;
        groupId = 0;
        if (Instance is not { } system || !system.ColliderGroupDictionary.TryGetValue(collider.Id, out groupId)) return false;
        mask = system.BCGetIdGrpMask(groupId);
        return true;
    }

    public MOCollisionObject? FindMOCollisionObjectWithGrpId(int grpId)
    {
        foreach (var piece in CollisionObjects)
            if (piece.Model.GrpId == grpId) return piece;
        return null;
    }

    int BCGetIdGrpMask(int grp) => (int)MapIdGrps[grp];

    void BCSetIdGrpMask(int grp, int mask)
    {
        if (MapIdGrps.Change(grp, (uint)mask, currentGroupMask)) SetColliderStatus(grp, MapIdGrps.IsOnFor(grp, currentGroupMask));
    }

    // Single bits show in the colliders when a query next comes with another mask.
    void BCSetIdGrpBit(int grp, int bit) => MapIdGrps.SetBit(grp, bit);

    void BCResIdGrpBit(int grp, int bit) => MapIdGrps.ResetBit(grp, bit);

    bool BCGetIdGrpBit(int grp, int bit) => MapIdGrps.GetBit(grp, bit);

    void SetColliderStatusByMask(uint mask)
    {
        if (mask == currentGroupMask) return;
        currentGroupMask = mask;
        var masks = MapIdGrps;
        foreach (var piece in CollisionObjects) piece.Owner.Layer = MapLayers.Of(masks.IsOnFor(piece.Model.GrpId, mask));
    }

    bool SetColliderStatusById(int grpId, bool state)
    {
        if (FindMOCollisionObjectWithGrpId(grpId) is not { } first) return true;
        var wasOn = first.Owner.Layer == MapLayers.Solid;
        // currentGroupMask stays as it is, so this holds only until a different mask, or a changed
        // mask of this group, sets the layers again.
        SetColliderStatus(grpId, state);
        return wasOn;
    }

    void SetColliderStatus(int grpId, bool state)
    {
        foreach (var piece in CollisionObjects)
            if (piece.Model.GrpId == grpId) piece.Owner.Layer = MapLayers.Of(state);
    }

    void CollectColliders()
    {
        CollisionObjects = [.. Having(model => model.GrpId).Select(o => o.Get<MOCollisionObject>()).OfType<MOCollisionObject>()];
        foreach (var piece in CollisionObjects)
        {
            if (piece.Get<MeshCollider>() is not { } collider) continue;
            // Runs again whenever the map comes back, so ids already recorded must not throw. The
            // value is the group that hits report, whereas switching goes by Model.GrpId.
            ColliderGroupDictionary.TryAdd(collider.Id, piece.GrpId);
            piece.Owner.GetOrAdd<DetectTransformChange>();
        }
    }
}
