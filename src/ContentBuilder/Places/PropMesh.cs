/*
 * Bakes props into meshes with one submesh for each surface. Melted gathers nameless props by
 * square, while Together takes whatever props it is given; both work out where each prop stands
 * and hand the pairs to Melt, which bakes, moves and joins them. Nothing is kept between calls, so
 * squares can be melted in parallel.
 */
using System.Numerics;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Places;

/// <summary>Turns props into meshes. Those without a name are melted into one mesh for each square of the land.</summary>
sealed class PropMesh(Terrain terrain)
{
    const float Sector = 80;

    public IEnumerable<(Mesh Mesh, Surface[] Surfaces)> Melted(IEnumerable<Prop> props) => props
        .Where(p => p.Name.Length == 0)
        .GroupBy(p => (MathF.Floor(p.At.X / Sector), MathF.Floor(p.At.Y / Sector)))
        .AsParallel().AsOrdered()
        .Select(near => Melt(near.Select(p => (p, PlaceOf(p)))));

    /// <summary>Props as one mesh, in the space of the object that shows them.</summary>
    public (Mesh Mesh, Surface[] Surfaces) Together(IEnumerable<Prop> props, Matrix4x4 worldToObject) =>
        Melt(props.Select(p => (p, PlaceOf(p) * worldToObject)));

    /// <summary>
    /// The leftmost matrix acts first: scale, then turn, then move. In another order a prop would
    /// swing around the origin. Facing is negated because x is mirrored.
    /// </summary>
    public Matrix4x4 PlaceOf(Prop prop) => Matrix4x4.CreateScale(prop.Size) * Turn.Matrix(0, -prop.Facing,
        0) * Matrix4x4.CreateTranslation(PointOf(prop));

    public Vector3 PointOf(Prop prop) => new(-prop.At.X, terrain.HeightAt(prop.At) + prop.Up, prop.At.Y);

    static (Mesh Mesh, Surface[] Surfaces) Melt(IEnumerable<(Prop Prop, Matrix4x4 Place)> props)
    {
        var whole = new Shell();
        var triangles = new SortedDictionary<Surface, List<int>>();
        foreach (var (prop, place) in props)
        {
            var figure = new Figure { Cell = 2.2f };
            prop.Shape(figure);
            foreach (var (part, mesh) in figure.Bake())
            {
                // The indices of a baked mesh count from 0, so they are shifted by the points
                // already laid: after 300 points, index 5 becomes 305.
                var first = whole.Positions.Count;
                for (var i = 0; i < mesh.Positions.Length; i++)
                    whole.Add(Vector3.Transform(mesh.Positions[i], place),
                        Vector3.Normalize(Vector3.TransformNormal(mesh.Normals[i], place)), mesh.Colors[i]);
                for (var s = 0; s < part.Surfaces.Count; s++)
                {
                    if (!triangles.TryGetValue(part.Surfaces[s], out var list)) triangles[part.Surfaces[s]] = list = [];
                    list.AddRange(mesh.Submeshes[s].Select(t => t + first));
                }
            }
        }
        var melted = whole.ToMesh("ornaments");
        // Keys and values of the sorted dictionary run in the same order, so submesh i wears
        // surface i.
        melted.Submeshes = [.. triangles.Values.Select(t => t.ToArray())];
        return (melted, [.. triangles.Keys]);
    }
}
