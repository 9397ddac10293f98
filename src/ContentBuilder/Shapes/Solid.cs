using System.Numerics;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>Straight solids with few triangles, for beams, boards and walls. What is soft is made of <see cref="Clay"/>.</summary>
public static class Solid
{
    /// <summary>A box around a point. Its edges are cut and shaded as if they were round; tiny edges stay sharp.</summary>
    public static Shell Box(Vector3 at, Vector3 size, float edge = 0.3f)
    {
        if (edge < 0.4f) return Plain(at, size / 2);
        var shape = new Shell();
        var half = size / 2;
        edge = MathF.Min(edge, MathF.Min(half.X, MathF.Min(half.Y, half.Z)) * 0.9f);
        Span<int> corners = stackalloc int[24];
        // Each corner has a point on each of its three faces; the faces' own normals shade the strips between them.
        for (var corner = 0; corner < 8; corner++)
        {
            var sign = new Vector3((corner & 1) * 2 - 1, (corner >> 1 & 1) * 2 - 1, (corner >> 2) * 2 - 1);
            for (var face = 0; face < 3; face++)
            {
                var normal = new Vector3(face == 0 ? sign.X : 0, face == 1 ? sign.Y : 0, face == 2 ? sign.Z : 0);
                corners[corner * 3 + face] = shape.Add(at + sign * (half - new Vector3(edge)) + normal * edge, normal);
            }
        }
        for (var face = 0; face < 3; face++)
        {
            var (u, v) = (1 << (face + 1) % 3, 1 << (face + 2) % 3);
            for (var side = 0; side < 2; side++)
            {
                var low = side << face;
                Facing(shape, corners[low * 3 + face], corners[(low | u) * 3 + face], corners[(low | u | v) * 3 + face],
                    corners[(low | v) * 3 + face]);
                // The strips along the edges that run in this face's direction.
                var (a, b) = ((face + 1) % 3, (face + 2) % 3);
                for (var other = 0; other < 2; other++)
                {
                    var from = side << a | other << b;
                    var to = from | 1 << face;
                    Facing(shape, corners[from * 3 + a], corners[from * 3 + b], corners[to * 3 + b], corners[to * 3 + a]);
                }
            }
        }
        for (var corner = 0; corner < 8; corner++) Facing(shape, corners[corner * 3], corners[corner * 3 + 1], corners[corner * 3 + 2]);
        return shape;
    }

    /// <summary>A beam from one point to another, as thick as wanted in both directions.</summary>
    public static Shell Beam(Vector3 from, Vector3 to, float width, float depth, float edge = 0.3f)
    {
        var way = to - from;
        return Box(default, new(width, way.Length(), depth), edge)
            .Placed(Matrix4x4.CreateFromQuaternion(Turn.Between(Vector3.UnitY, way)) * Matrix4x4.CreateTranslation((from + to) / 2));
    }

    static Shell Plain(Vector3 at, Vector3 half)
    {
        var shape = new Shell();
        foreach (var normal in (Vector3[])[Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitY, -Vector3.UnitZ])
        {
            var u = new Vector3(normal.Y, normal.Z, normal.X);
            var v = Vector3.Cross(normal, u);
            Facing(shape, Corner(u + v), Corner(u - v), Corner(-u - v), Corner(v - u));

            int Corner(Vector3 side) => shape.Add(at + (normal + side) * half, normal);
        }
        return shape;
    }

    static void Facing(Shell shape, int a, int b, int c, int d)
    {
        if (Looks(shape, a, b, c)) shape.AddQuad(a, b, c, d);
        else shape.AddQuad(d, c, b, a);
    }

    static void Facing(Shell shape, int a, int b, int c)
    {
        if (Looks(shape, a, b, c)) shape.AddTriangle(a, b, c);
        else shape.AddTriangle(c, b, a);
    }

    static bool Looks(Shell shape, int a, int b, int c) =>
        Vector3.Dot(Vector3.Cross(shape.Positions[b] - shape.Positions[a], shape.Positions[c] - shape.Positions[a]),
            shape.Normals[a] + shape.Normals[b] + shape.Normals[c]) > 0;
}
