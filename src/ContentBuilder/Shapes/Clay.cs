using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>
/// A soft solid, known by how far any point is from its skin (negative inside). Lumps from <see cref="Lump"/> are joined,
/// cut and turned here until they look right; <see cref="ClaySkin"/> then gives the triangles.
/// </summary>
public sealed class Clay(Bounds bounds, Func<Vector3, float> distance)
{
    /// <summary>A box that holds the skin; it may be too large.</summary>
    public Bounds Bounds { get; } = bounds;

    /// <summary>The size of triangles that thin or small clay asks for.</summary>
    public float? Grain { get; init; }

    /// <summary>The same with triangles of this size: for ears, twigs and petals.</summary>
    public Clay Fine(float grain) => new(Bounds, distance) { Grain = grain };

    public float DistanceTo(Vector3 point) => distance(point);

    /// <summary>The way out of the clay from a point, one long; it is measured over a small step.</summary>
    public Vector3 Outward(Vector3 p, float step)
    {
        var (x, y, z) = (new Vector3(step, 0, 0), new Vector3(0, step, 0), new Vector3(0, 0, step));
        var slope = new Vector3(DistanceTo(p + x) - DistanceTo(p - x), DistanceTo(p + y) - DistanceTo(p - y),
            DistanceTo(p + z) - DistanceTo(p - z));
        return slope.LengthSquared() < 1e-12f ? Vector3.UnitY : Vector3.Normalize(slope);
    }

    /// <summary>Both, melted together where they meet: the larger the blend, the wider the seam.</summary>
    public Clay With(Clay other, float blend = 0.5f) => new(Wider(Bounds.Including(other.Bounds), blend / 4), p =>
    {
        var (a, b) = (DistanceTo(p), other.DistanceTo(p));
        var h = MathF.Max(blend - MathF.Abs(a - b), 0) / blend;
        return MathF.Min(a, b) - h * h * blend / 4;
    });

    /// <summary>What remains after the other has been pressed in and taken away.</summary>
    public Clay Without(Clay other, float blend = 0.2f) => new(Bounds, p => SoftMax(DistanceTo(p), -other.DistanceTo(p), blend));

    /// <summary>Only what lies in both.</summary>
    public Clay Within(Clay other, float blend = 0.2f) => new(Bounds, p => SoftMax(DistanceTo(p), other.DistanceTo(p), blend));

    /// <summary>Only what lies above a height.</summary>
    public Clay Above(float y, float blend = 0.2f) => new(Bounds with { Min = Bounds.Min with { Y = y } },
        p => SoftMax(DistanceTo(p), y - p.Y, blend));

    /// <summary>Only what lies below a height.</summary>
    public Clay Below(float y, float blend = 0.2f) => new(Bounds with { Max = Bounds.Max with { Y = y } },
        p => SoftMax(DistanceTo(p), p.Y - y, blend));

    /// <summary>Thicker by this much all round: a coat over a body.</summary>
    public Clay Grown(float by) => new(Wider(Bounds, by), p => DistanceTo(p) - by);

    /// <summary>A band around it between two heights, this much thicker: belts, hems, stripes.</summary>
    public Clay Band(float from, float to, float by) => Grown(by).Above(from, by).Below(to, by);

    /// <summary>A twin on the other side: what stands at x also stands at -x.</summary>
    public Clay Twice() => new(Bounds.Including(new Bounds(Flip(Bounds.Max), Flip(Bounds.Min))),
        p => MathF.Min(DistanceTo(p), DistanceTo(Flip(p))));

    public Clay Moved(float x, float y, float z) => Placed(Matrix4x4.CreateTranslation(x, y, z));

    /// <summary>Turned in degrees about a point: first about z, then x, then y.</summary>
    public Clay Turned(float x, float y, float z, Vector3 about = default) =>
        Placed(Matrix4x4.CreateTranslation(-about) * Turn.Matrix(x, y, z) * Matrix4x4.CreateTranslation(about));

    /// <summary>The same solid in another place. The matrix must only move and turn.</summary>
    public Clay Placed(Matrix4x4 place)
    {
        Matrix4x4.Invert(place, out var back);
        return new(Bounds.Transformed(place), p => DistanceTo(Vector3.Transform(p, back)));
    }

    static Bounds Wider(Bounds box, float by) => new(box.Min - new Vector3(by), box.Max + new Vector3(by));

    static Vector3 Flip(Vector3 p) => p with { X = -p.X };

    static float SoftMax(float a, float b, float blend)
    {
        var h = MathF.Max(blend - MathF.Abs(a - b), 0) / blend;
        return MathF.Max(a, b) + h * h * blend / 4;
    }
}
