using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Map;

namespace Velmor.Game.Actors;

// The usual step: sideways along the walls, then up to the ceiling or down to the ground, and at last the whole way in one move.
partial class MoveSimulator
{
    // The ground is looked for with a small sphere from above, so that it is found on slopes and steps too.
    const float GroundProbeHeight = 5;
    const float GroundProbeRadius = 1;

    // The sphere rests higher on a slope than the feet do. Beyond this the feet are right.
    const float HeightTolerance = 0.5f;

    // The ray that tells the kind of ground reaches this far above and below the feet.
    const float FootReach = 0.25f;

    const float ShortestMove = 0.125f;
    const float LargeBodyRadius = 8;

    void SimulateImp(ref MoveSimulateParam param)
    {
        isGargoylePatchArea = IsGargoylePatchArea();
        LeaveWallAfterDetach(ref param);
        var start = param.position;
        var sideways = param.velocity with { Y = 0 };
        var distance = Vector3Extension.SafeNormalize(sideways, out _);
        contact = null;
        if (distance > 0) param.position = MoveHorizon(start, sideways, param.radius);

        var target = param.position;
        var rise = param.velocity.Y;
        CollisionHit? ground = null;
        if (!MathUtils.IsFloatZero(rise))
        {
            param.bgMask = 0;
            target = rise > 0 ? Rise(target, rise, param.radius) : Fall(target, -rise, param.radius, out ground);
            if (rise < 0 && isGargoylePatchArea)
            {
                ProcessGargoyleGround(ref param, target, ground);
                return;
            }
        }
        MoveFinal(ref param, start, target, distance, ground);
    }

    Vector3 MoveHorizon(Vector3 start, Vector3 way, float radius)
    {
        SetupMove(start, radius);
        if (isGargoylePatchArea) return start + way;
        charCtrl.Move(way);
        var end = Transform.Position;
        if (contact is { } touched) return radius < LargeBodyRadius && charCtrl.IsGrounded ? BackwardHorizonatal(end, touched.Point) : end;
        var shortest = enableGargoylePatch && !isGargoyleSpecialZone ? GargoyleFreeMove : ShortestMove;
        return Vector3.Distance(start, end) < shortest ? start + way : end;
    }

    /// <summary>Keeps a small body a whole radius off the edge that it got onto.</summary>
    Vector3 BackwardHorizonatal(Vector3 position, Vector3 edge)
    {
        var away = (position - edge) with { Y = 0 };
        var distance = away.SafeNormalize();
        return position + away * (charCtrl.Radius - distance);
    }

    static Vector3 Rise(Vector3 feet, float height, float radius) =>
        MapLayers.Space.SphereCast(feet + Vector3.UnitY * radius, radius, Vector3.UnitY, height, MapLayers.SolidMask, out var ceiling)
            ? FeetOfSphereAt(ceiling, radius)
            : feet + Vector3.UnitY * height;

    Vector3 Fall(Vector3 feet, float depth, float radius, out CollisionHit? ground)
    {
        ground = null;
        var above = feet + Vector3.UnitY * GroundProbeHeight;
        var reach = depth + GroundProbeHeight;
        if (!MapLayers.Space.SphereCast(above, GroundProbeRadius, -Vector3.UnitY, reach, MapLayers.SolidMask, out var hit))
            return feet - Vector3.UnitY * depth;
        if (!isGargoylePatchArea && IsSlippery(hit.Normal)) return SlideRayPlane(above, hit, radius, reach);
        ground = hit;
        return FeetOfSphereAt(hit, GroundProbeRadius);
    }

    void MoveFinal(ref MoveSimulateParam param, Vector3 start, Vector3 target, float wantedDistance, CollisionHit? ground)
    {
        SetupMove(start, param.radius);
        charCtrl.Move(target - start);
        var end = MathF.Abs(Transform.Position.Y - target.Y) > HeightTolerance ? target : Transform.Position;
        param.position = wantedDistance > 0 ? Shorten(start, end, wantedDistance) : end;
        param.groundNormal = contact?.Normal ?? ground?.Normal ?? Vector3.Zero;

        // A sphere that was put exactly onto the ground touches nothing on its way, but it stands.
        param.isHit = IsTouching || ground is not null ? 1 : 0;
        if (param.isHit == 0) return;
        var ankle = param.position + Vector3.UnitY * FootReach;
        if (MapLayers.Space.RayCast(ankle, -Vector3.UnitY, 2 * FootReach, MapLayers.SolidMask, out var under))
        {
            ReportGround(ref param, under.Collider);
            param.groundNormal = under.Normal;
        }
        else if ((contact?.Collider ?? ground?.Collider) is { } touched) ReportGround(ref param, touched);
        else (param.bgMask, param.grpId) = (0, 0);
    }

    static Vector3 FeetOfSphereAt(in CollisionHit hit, float radius) => hit.Point + (hit.Normal - Vector3.UnitY) * radius;

    /// <summary>Cuts the sideways part of a way; its height stays.</summary>
    static Vector3 Shorten(Vector3 start, Vector3 end, float longest)
    {
        var direction = (end - start) with { Y = 0 };
        return direction.SafeNormalize() > longest ? (start + direction * longest) with { Y = end.Y } : end;
    }
}
