using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>The lumps of <see cref="Clay"/> that everything soft is made of.</summary>
public static class Lump
{
    public static Clay Ball(Vector3 at, float radius) => new(Around(at, new(radius)), p => Vector3.Distance(p, at) - radius);

    /// <summary>A ball with a radius of its own for width, height and depth.</summary>
    public static Clay Egg(Vector3 at, Vector3 radii) => new(Around(at, radii), p =>
    {
        var q = (p - at) / radii;
        var reach = q.Length();
        if (reach < 1e-4f) return -MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z));
        return reach * (reach - 1) / (q / radii).Length();
    });

    /// <summary>A bone of flesh from one point to another, with a radius at each end.</summary>
    public static Clay Limb(Vector3 from, Vector3 to, float fromRadius, float toRadius)
    {
        var way = to - from;
        var length = way.Length();
        var lean = (fromRadius - toRadius) / length;
        var side = MathF.Sqrt(MathF.Max(0, 1 - lean * lean));
        return new(Around(from, new(fromRadius)).Including(Around(to, new(toRadius))), p =>
        {
            var along = Vector3.Dot(p - from, way) / length;
            var away = MathF.Sqrt(MathF.Max(0, (p - from).LengthSquared() - along * along));
            var k = along * side - away * lean;
            if (k < 0) return MathF.Sqrt(away * away + along * along) - fromRadius;
            if (k > length * side) return MathF.Sqrt(away * away + (along - length) * (along - length)) - toRadius;
            return away * side + along * lean - fromRadius;
        });
    }

    /// <summary>A limb through many points, with a radius at each: tails, horns, scarves, roots.</summary>
    public static Clay Rope(params (Vector3 At, float Radius)[] knots)
    {
        var rope = Limb(knots[0].At, knots[1].At, knots[0].Radius, knots[1].Radius);
        for (var i = 2; i < knots.Length; i++)
        {
            var next = Limb(knots[i - 1].At, knots[i].At, knots[i - 1].Radius, knots[i].Radius);
            rope = rope.With(next, MathF.Max(0.05f, knots[i].Radius * 0.3f));
        }
        return rope;
    }

    /// <summary>A box with round edges.</summary>
    public static Clay Brick(Vector3 at, Vector3 size, float edge)
    {
        var half = size / 2;
        return new(Around(at, half), p =>
        {
            var q = Vector3.Abs(p - at) - half + new Vector3(edge);
            return Vector3.Max(q, Vector3.Zero).Length() + MathF.Min(0, MathF.Max(q.X, MathF.Max(q.Y, q.Z))) - edge;
        });
    }

    /// <summary>A ring that lies flat.</summary>
    public static Clay Ring(Vector3 at, float radius, float thickness) =>
        new(Around(at, new(radius + thickness, thickness, radius + thickness)), p =>
    {
        var q = p - at;
        return new Vector2(new Vector2(q.X, q.Z).Length() - radius, q.Y).Length() - thickness;
    });

    /// <summary>
    /// Something turned on a lathe about the upright axis through a point. The outline runs from bottom to top as pairs of
    /// radius and height; its corners are rounded by the edge.
    /// </summary>
    public static Clay Spun(Vector3 at, float edge, params (float Radius, float Height)[] outline)
    {
        var corners = new List<Vector2> { new(0, outline[0].Height) };
        corners.AddRange(outline.Select(o => new Vector2(o.Radius, o.Height)));
        corners.Add(new(0, outline[^1].Height));
        var ring = corners.ToArray();
        var wide = outline.Max(o => o.Radius) + edge;
        return new(new(at + new Vector3(-wide, outline[0].Height - edge, -wide),
            at + new Vector3(wide, outline[^1].Height + edge, wide)), p =>
        {
            var q = p - at;
            return Polygon.Distance(ring, new(new Vector2(q.X, q.Z).Length(), q.Y)) - edge;
        });
    }

    /// <summary>A flat piece with an outline in x and y, as thick as wanted in z, with round edges.</summary>
    public static Clay Cutout(Vector3 at, float thickness, float edge, params Vector2[] outline)
    {
        var low = outline.Aggregate(Vector2.Min) - new Vector2(edge);
        var high = outline.Aggregate(Vector2.Max) + new Vector2(edge);
        var half = thickness / 2;
        return new(new(at + new Vector3(low, -half), at + new Vector3(high, half)), p =>
        {
            var q = p - at;
            var d = new Vector2(Polygon.Distance(outline, new(q.X, q.Y)), MathF.Abs(q.Z) - half + edge);
            return MathF.Min(0, MathF.Max(d.X, d.Y)) + Vector2.Max(d, Vector2.Zero).Length() - edge;
        });
    }

    static Bounds Around(Vector3 at, Vector3 half) => new(at - half, at + half);
}
