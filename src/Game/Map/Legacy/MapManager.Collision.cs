/*
 * Keeps the layers of an older map's colliders in step with group masks. Masks has a mask for each
 * group, and currentGroupMask is what they are tested against; when either changes,
 * SetColliderStatus puts a group's colliders on the layer for on or off. Setting a group's mask or
 * bits also goes through Touch, which widens the range of groups that SetStatusByMaskImpl walks.
 */
using System.Globalization;
using Velmor.Engine;

namespace Velmor.Game.Map;

// Switches an older map's colliders on and off by their groups.
partial class MapManager
{
    /// <summary>By the number of their group.</summary>
    [Setting] public MeshColliderArray?[] romColliders = [];

    // Groups above the highest one that the core has touched stay as the scene made them.
    int lastTouchedGroup;
    uint currentGroupMask;

    static IdGroupMasks Masks => Running.Masks;

    /// <summary>
    /// Without an instance the call has no effect.
    /// </summary>
    public static void SetStatusByMask(uint mask) => Instance?.SetStatusByMaskImpl(mask);

    /// <summary>A collider's group stands in its object's name, behind the last "#".</summary>
    public static bool GetCollisionGroupMask(Collider collider, out int mask, out int groupId)
    {
        // A name ending in "#3" yields group 3 if IsGroup accepts it. On failure both results stay
        // 0.
        mask = 0;
        groupId = 0;
        var name = collider.Owner.Name;
        var sign = name.LastIndexOf('#');
        if (Instance is not { } manager || sign < 0) return false;
        if (!int.TryParse(name.AsSpan(sign + 1), CultureInfo.InvariantCulture, out var group) || !IdGroupMasks.IsGroup(group)) return false;
        mask = manager.GetIdGrpMask(group);
        groupId = group;
        return true;
    }

    public int GetIdGrpMask(int grp) => (int)Masks[grp];

    public void SetIdGrpMask(int grp, int mask)
    {
        Touch(grp);
        if (Masks.Change(grp, (uint)mask, currentGroupMask)) SetColliderStatus(grp, Masks.IsOnFor(grp, currentGroupMask));
    }

    /// <summary>
    /// Changes the mask without calling SetColliderStatus, unlike SetIdGrpMask; ResIdGrpBit does
    /// likewise.
    /// </summary>
    public void SetIdGrpBit(int grp, int bit)
    {
        Touch(grp);
        Masks.SetBit(grp, bit);
    }

    public void ResIdGrpBit(int grp, int bit)
    {
        Touch(grp);
        Masks.ResetBit(grp, bit);
    }

    public bool GetIdGrpBit(int grp, int bit) => Masks.GetBit(grp, bit);

    public void SetStatusByMaskImpl(uint mask)
    {
        if (mask == currentGroupMask) return;
        currentGroupMask = mask;
        var masks = Masks;
        // Covers the groups below the highest touched one too: if only group 5 was touched, 0 to 5
        // are all set.
        for (var grp = 0; grp <= lastTouchedGroup; grp++) SetColliderStatus(grp, masks.IsOnFor(grp, mask));
    }

    public void SetColliderStatus(int grp, bool status)
    {
        if (grp < 0 || grp >= romColliders.Length) return;
        // The collider stays enabled; only its object's layer changes, and with it that of
        // whatever else the object carries. An empty slot counts as no colliders.
        foreach (var collider in romColliders[grp]?.colliders ?? []) collider.Owner.Layer = MapLayers.Of(status);
    }

    void Touch(int grp)
    {
        // Numbers that are no group are ignored, so they can't stretch the range.
        if (IdGroupMasks.IsGroup(grp)) lastTouchedGroup = Math.Max(lastTouchedGroup, grp);
    }

    public sealed class MeshColliderArray
    {
        [Setting] public MeshCollider[] colliders = [];
    }
}
