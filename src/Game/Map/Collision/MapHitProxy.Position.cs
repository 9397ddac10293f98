using System.Numerics;
using System.Runtime.CompilerServices;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

// Where a moving body stops before the map.
unsafe partial class MapHitProxy
{
    const float RayMargin = 0.3f;
    const float SphereMargin = 0.5f;
    const float SphereClearance = 1.05f;

    // The push-out begins this far above the body, so that the floor doesn't count as a wall.
    const float SafeHeadroom = 2;
    const float SafeLift = 0.1f;
    const float SafeSkin = 0.05f;
    const int MostPushes = 11;

    /// <summary>Whether a body is pushed out of walls first; the two ways of asking for it are served alike.</summary>
    public enum SafePosMode
    {
        NoSafe = 0,
        SafePosition = 1,
        SafeCharacter = 2,
    }

    /// <summary>After a miss nothing but <c>isHit</c> is written.</summary>
    public static void CheckHitCylinderPosition(nint ptr)
    {
        ref var info = ref *(CylinderHitInfo*)ptr;
        info.isHit = 0;
        var start = Mirrored(info.pos);
        var direction = Mirrored(info.direction);
        CollisionGroups.SwitchTo((uint)info.mask);
        var end = start + direction;
        var length = direction.SafeNormalize();

        var isHit = Cast(start, direction, length, info.radius, out var hit);
        if (isHit) end = StopBefore(hit, start, end, info.radius);
        if (info.safeMode != (int)SafePosMode.NoSafe)
        {
            var lift = info.safeRadius + SafeHeadroom;
            var safe = CalcSafePosition(end + Vector3.UnitY * lift, info.safeRadius, MapLayers.SolidMask, out var isMoved);
            // The cast from the free place overrules the first one, also when it misses.
            if (isMoved) isHit = Cast(safe, direction, length + lift, info.radius, out hit);
            if (isMoved && isHit) end = StopBefore(hit, start, end, info.radius);
        }
        if (isHit) WriteHit(ref info, end, hit);
    }

    /// <summary>Pushes a sphere that rests on a point out of the walls. The answer is lifted a little in any case.</summary>
    public static Vector3 CalcSafePosition(Vector3 pos, float radius, int layerMask, out bool isMoved)
    {
        var space = MapLayers.Space;
        var overlapColliders = new Overlaps();
        var reach = radius + SafeSkin;
        var place = pos + Vector3.UnitY * SafeLift;
        isMoved = false;
        for (var pass = 0; pass < MostPushes; pass++)
        {
            var wasPushed = false;
            var count = space.OverlapSphere(place, reach, layerMask, overlapColliders);
            for (var i = 0; i < count; i++)
            {
                if (!space.Penetration(place + Vector3.UnitY * reach, reach, overlapColliders[i]!, out var way, out var depth)) continue;
                place += way * depth;
                wasPushed = true;
            }
            if (!wasPushed) break;
            isMoved = true;
        }
        return place;
    }

    static Vector3 StopBefore(in CollisionHit hit, Vector3 start, Vector3 end, float radius) =>
        MathUtils.IsFloatZero(radius) ? StopRay(hit, start, end) : StopSphere(hit, start, end, radius);

    static Vector3 StopRay(in CollisionHit hit, Vector3 start, Vector3 end)
    {
        var toHit = hit.Point - start;
        var free = toHit.SafeNormalize() - RayMargin / Vector3.Distance(start, end);
        return free > 0 ? start + toHit * free : start;
    }

    static Vector3 StopSphere(in CollisionHit hit, Vector3 start, Vector3 end, float radius)
    {
        var way = end - start;
        var toHit = hit.Point - start;
        var along = MathF.Abs(Vector3.Dot(way, toHit));
        var distance = toHit.Length();
        return along < distance ? start + way * ((along - SphereMargin) / distance) : hit.Point + hit.Normal * radius * SphereClearance;
    }

    [InlineArray(32)]
    struct Overlaps
    {
        Collider? first;
    }
}
