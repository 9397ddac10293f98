using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>Answers the core, which has no geometry of its own, where the map's floors and walls are.</summary>
public static unsafe partial class MapHitProxy
{
    // The bits of the group masks, as the core uses them.
    public const int BG_MASK_UCON = 1;
    public const int BG_MASK_UCOFF = 2;
    public const int BG_MASK_MON = 4;
    public const int BG_MASK_FLY = 8;
    public const int BG_MASK_FLOOR = 16;
    public const int BG_MASK_WALL = 32;
    public const int BG_MASK_MJ = 64;

    /// <summary>
    /// The nearest surface along a ray or in the way of a sphere. After a miss the record's start and direction are left in
    /// the engine's coordinates.
    /// </summary>
    public static void CheckHitCylinderNear(nint ptr)
    {
        ref var info = ref *(CylinderHitInfo*)ptr;
        info.isHit = 0;
        info.pos.CorrectPositionForOrvel();
        info.direction.CorrectPositionForOrvel();
        CollisionGroups.SwitchTo((uint)info.mask);
        var length = info.direction.SafeNormalize();
        if (Cast(info.pos, info.direction, length, info.radius, out var hit)) StoreHitResult(ref info, hit, length);
    }

    static void StoreHitResult(ref CylinderHitInfo info, in CollisionHit hit, float length)
    {
        var along = Vector3.Dot(info.direction, hit.Point - info.pos);
        if (along < 0 || along > info.radius + length) return;
        info.radius = along;
        WriteHit(ref info, hit.Point, hit);
    }

    static void WriteHit(ref CylinderHitInfo info, Vector3 position, in CollisionHit hit)
    {
        info.pos = Mirrored(position);
        info.direction = Mirrored(hit.Normal);
        info.isHit = 1;
        CollisionGroups.Find(hit.Collider, out info.mask, out info.hitId);
    }

    /// <summary>Casts a sphere, or a ray when the radius is 0. A cast without length meets nothing.</summary>
    static bool Cast(Vector3 from, Vector3 direction, float length, float radius, out CollisionHit hit) => MathUtils.IsFloatZero(radius)
        ? MapLayers.Space.RayCast(from, direction, length, MapLayers.SolidMask, out hit)
        : MapLayers.Space.SphereCast(from, radius, direction, length, MapLayers.SolidMask, out hit);

    static Vector3 Mirrored(Vector3 v)
    {
        v.CorrectPositionForOrvel();
        return v;
    }
}
