/*
 * Makes solids as plain lists of corners, three to a triangle, which Add turns into a mesh on a
 * new child object. Round solids are built edge by edge from Ring, and the ball from rings stacked
 * by Latitude. The order of the three corners matters: the cross product of the first two sides
 * points out of the solid, so swapping two corners turns a face inward.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>The few solids of which the test tools are made. Every triangle has corners of its own.</summary>
static class RigMeshes
{
    const int Segments = 16;

    /// <summary>
    /// Degrees from x: the tip at 0 and two back corners at 160 and 200, mirrored across the x
    /// axis.
    /// </summary>
    static readonly float[] FanAngles = [0, 160, 200];

    /// <summary>
    /// Each edge gives a bottom and a top triangle and two for the side, so 16 edges make 192
    /// corners. The base lies at pos, not the middle.
    /// </summary>
    public static IEnumerable<Vector3> MakeCylinder(Vector3 pos, float radius, float height)
    {
        var up = Vector3.UnitY * height;
        return Ring(pos, radius).SelectMany(edge => (Vector3[])
        [
            pos, edge.From, edge.To, pos + up, edge.To + up, edge.From + up,
            edge.From, edge.From + up, edge.To, edge.From + up, edge.To + up, edge.To,
        ]);
    }

    public static IEnumerable<Vector3> MakeCone(Vector3 pos, float radius, float height) =>
        Ring(pos, radius).SelectMany(edge => (Vector3[])[pos, edge.From, edge.To, edge.From, pos + Vector3.UnitY * height, edge.To]);

    /// <summary>A flat arrowhead that points along x.</summary>
    public static IEnumerable<Vector3> MakeFan(Vector3 pos, float radius, float height)
    {
        var c = FanAngles.Select(degrees => Around(pos, radius, float.DegreesToRadians(degrees))).ToArray();
        var d = c.Select(corner => corner + Vector3.UnitY * height).ToArray();
        // The remainder closes the outline: 0 to 1, 1 to 2, 2 to 0.
        var sides = c.Select((_, k) => (From: k, To: (k + 1) % c.Length))
            .SelectMany(side => (Vector3[])[c[side.From], d[side.From], c[side.To], d[side.From], d[side.To], c[side.To]]);
        return [c[0], c[1], c[2], d[0], d[2], d[1], .. sides];
    }

    /// <summary>A ball, one unit across.</summary>
    public static IEnumerable<Vector3> MakeSphere() => Enumerable.Range(0, Segments / 2).SelectMany(band =>
        Latitude(band).Zip(Latitude(band + 1)).SelectMany(pair => (Vector3[])
            [pair.First.From, pair.Second.From, pair.First.To, pair.Second.From, pair.Second.To, pair.First.To]));

    /// <summary>Hangs a solid below an object.</summary>
    public static Transform Add(SceneObject parent, string name, IEnumerable<Vector3> corners, Material material)
    {
        var mesh = new Mesh { Name = name, Positions = [.. corners] };
        // As no corner is shared, the indices simply count up. The number of corners must be a
        // multiple of three.
        mesh.Submeshes = [[.. Enumerable.Range(0, mesh.Positions.Length)]];
        mesh.FindNormals();
        mesh.FindBounds();
        var renderer = parent.AddChild(name).Add<MeshRenderer>();
        (renderer.Mesh, renderer.Materials) = (mesh, [material]);
        return renderer.Transform;
    }

    static IEnumerable<(Vector3 From, Vector3 To)> Latitude(int number)
    {
        // Number 0 is the bottom pole at y -0.5, 4 the equator with radius 0.5, and 8 the top
        // pole.
        var (sin, cos) = MathF.SinCos(number * MathF.Tau / Segments);
        return Ring(Vector3.UnitY * -cos / 2, sin / 2);
    }

    static IEnumerable<(Vector3 From, Vector3 To)> Ring(Vector3 pos, float radius) => Enumerable.Range(0, Segments)
        .Select(i => (Around(pos, radius, i * MathF.Tau / Segments), Around(pos, radius, (i + 1) * MathF.Tau / Segments)));

    /// <summary>
    /// Angle 0 lies on x and a quarter turn on z; y is that of pos.
    /// </summary>
    static Vector3 Around(Vector3 pos, float radius, float angle) => pos + radius * new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
}
