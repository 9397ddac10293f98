using System.Numerics;
using Velmor.Boundary;
using static Velmor.Boundary.Vusk.SOUNDOBJECT_PRIMITIVE_TYPES;

namespace Velmor.Vusk;

/// <summary>How a source arrives at the listener: its gain, and its direction as right, up and forward.</summary>
readonly record struct Arrival(float Gain, float Distance, Vector3 Direction);

/// <summary>Where a sound stands: at a point, or spread over points of which the nearest part counts.</summary>
struct Source()
{
    public bool IsPlaced;
    public Vector3 Position;
    public float InnerRange = 160;
    public float AudibleRange = 520;
    public bool Attenuates = true;

    /// <summary>From 0 to 1: how much the sound surrounds a listener within its inner range.</summary>
    public float Interior;

    /// <summary>The height over which the sound is spread.</summary>
    public float Thickness;

    /// <summary>For a sound that is not placed: how far off it is said to be.</summary>
    public float Distance;

    /// <summary>How strongly its motion changes its pitch: 1 is as in air, 0 not at all.</summary>
    public float Doppler;

    Motion motion;
    Array16<Vector3> points;
    int count;
    SOUNDOBJECT_PRIMITIVE_TYPES shape;

    public static bool CanSpread(in SOUNDSOURCEOBJECTPOLYGONSOUNDPARAM polygon)
    {
        if (polygon.numVertices is < 1 or > SOUNDSOURCEOBJECTPOLYGONSOUNDPARAM.MaxVertices) return false;
        foreach (var value in polygon.vertices[..(polygon.numVertices * 3)])
            if (!float.IsFinite(value)) return false;
        return Enum.IsDefined(polygon.primitiveType);
    }

    public void Spread(in SOUNDSOURCEOBJECTPOLYGONSOUNDPARAM polygon)
    {
        shape = polygon.primitiveType;
        count = polygon.numVertices;
        for (var i = 0; i < count; i++) points[i] = new Vector3(polygon.vertices[(i * 3)..]);
    }

    public bool MoveTo(Vector3 position, bool isMove)
    {
        if (!float.IsFinite(position.LengthSquared())) return false;
        motion.Go(position - Position, isMove);
        Position = position;
        return true;
    }

    /// <summary>By what its pitch seems to be changed, as it and the listener come nearer to one another or part.</summary>
    public float Shift(in Listener listener, double seconds)
    {
        const float Least = 0.5f, Most = 2, Slowest = Motion.SpeedOfSound / 4;
        if (Doppler == 0 || !IsPlaced) return 1;
        motion.Advance(seconds);
        var way = WayFrom(listener.Position - Position);
        var distance = way.Length();
        if (distance == 0 || !float.IsFinite(distance)) return 1;
        way *= Doppler / distance;
        var heard = MathF.Max(Slowest, Motion.SpeedOfSound + Vector3.Dot(way, listener.Velocity));
        var sent = MathF.Max(Slowest, Motion.SpeedOfSound + Vector3.Dot(way, motion.Velocity));
        return Math.Clamp(heard / sent, Least, Most);
    }

    public readonly Arrival Reach(in Listener listener)
    {
        // A source that passes through the head would jump from one ear to the other.
        const float Near = 12;
        if (!IsPlaced) return new(GainAt(Distance), Distance, Vector3.Zero);
        var way = WayFrom(listener.Position - Position);
        way.Y -= Math.Clamp(way.Y, -Thickness / 2, Thickness / 2);
        var distance = way.Length();
        if (!float.IsFinite(distance)) return new(0, distance, Vector3.Zero);
        var surrounds = distance < InnerRange ? Interior * (1 - distance / InnerRange) : 0;
        return new(GainAt(distance), distance, listener.See(way) / MathF.Max(distance, Near) * (1 - surrounds));
    }

    readonly float GainAt(float distance)
    {
        if (!Attenuates || distance <= InnerRange) return 1;
        if (distance >= AudibleRange) return 0;
        var left = (AudibleRange - distance) / (AudibleRange - InnerRange);
        return left * left;
    }

    /// <summary>The shortest way from a place to the shape, which counts from the source's position.</summary>
    readonly Vector3 WayFrom(Vector3 place)
    {
        var way = points[0] - place;
        for (var i = 1; i < count; i++)
        {
            var point = points[i] - place;
            var former = points[i - 1] - place;
            way = Nearest.Of(way, shape switch
            {
                SOUNDOBJECT_PRIMITIVE_TYPE_LINESTRIP => Nearest.OnLine(former, point),
                SOUNDOBJECT_PRIMITIVE_TYPE_TRIANGLESTRIP when i >= 2 => Nearest.OnTriangle(points[i - 2] - place, former, point),
                SOUNDOBJECT_PRIMITIVE_TYPE_TRIANGLEFAN when i >= 2 => Nearest.OnTriangle(points[0] - place, former, point),
                SOUNDOBJECT_PRIMITIVE_TYPE_TRIANGLELIST when i % 3 == 2 => Nearest.OnTriangle(points[i - 2] - place, former, point),
                _ => point,
            });
        }
        return way;
    }
}
