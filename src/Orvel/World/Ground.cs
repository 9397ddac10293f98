using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.World;

/// <summary>Questions to the map, for what has no body to move with.</summary>
sealed class Ground(CoreCallbacks client)
{
    /// <summary>All that is not opened.</summary>
    public const int Solid = 0x7F;

    const float StepUp = 12, Deepest = 40, Girth = 2;

    /// <summary>The ground under a point, or a step above it; the point itself where there is none.</summary>
    public Vector3 Below(Vector3 point) => CastDown(point) is { isHit: not 0 } hit ? point with { Y = hit.pos.Y } : point;

    /// <summary>The kind of that ground in the client's bits; 0 where there is none.</summary>
    public uint KindBelow(Vector3 point) => CastDown(point) is { isHit: not 0 } hit ? (uint)hit.mask : 0;

    /// <summary>What is left of a step along the walls.</summary>
    public Vector3 Slide(Vector3 from, Vector3 step)
    {
        if (step == Vector3.Zero) return step;
        var slide = new HitCylinderSlideParam { pos = from + Up(StepUp), vec = step, radius = Girth, hitMask = Solid, ignore = -1 };
        client.Call(FuncVP.HitCylinderSlide, ref slide);
        return slide.vec with { Y = 0 };
    }

    /// <summary>Where something small ends that is reached out from a point: at the end of the way, or before a wall.</summary>
    public Vector3 Reach(Vector3 from, Vector3 way, float radius = Girth)
    {
        var sweep = new CylinderHitInfo { pos = from + Up(StepUp), direction = way, radius = radius, mask = Solid };
        client.Call(FuncVP.CheckHitCylinderPosition, ref sweep);
        return sweep.isHit != 0 ? sweep.pos with { Y = from.Y } : from + way;
    }

    /// <summary>
    /// Where a thing, or the mascot, is put down. It needs its whole breadth, and must not begin below rising ground, or it would fall
    /// out of the map.
    /// </summary>
    public Vector3 Lay(Vector3 from, Vector3 way)
    {
        const float Breadth = 4;
        var place = Reach(from, way, Breadth);
        return place with { Y = MathF.Max(place.Y, Below(place).Y) };
    }

    /// <summary>How the map pushes a round body aside that stands at a place; nothing where it has room.</summary>
    public Vector3 Push(Vector3 place, float radius)
    {
        var stay = new HitCylinderSlideParam { pos = place, radius = radius, hitMask = Solid, ignore = -1 };
        client.Call(FuncVP.HitCylinderSlide, ref stay);
        return stay.vec;
    }

    CylinderHitInfo CastDown(Vector3 point)
    {
        var ray = new CylinderHitInfo { pos = point + Up(StepUp), direction = Up(-StepUp - Deepest), mask = Solid };
        client.Call(FuncVP.CheckHitCylinderNear, ref ray);
        return ray;
    }

    static Vector3 Up(float height) => new(0, height, 0);
}
