using System.Numerics;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Places;

/// <summary>The clear water in which people wade: a level skin over its bed, which colours what stands below it.</summary>
static class Shallow
{
    // Where it is this deep it is as dense as it gets; toward the shore it thins out.
    const float DenseAt = 1.2f, Density = 0.6f;

    static readonly Color Tint = new(0.3f, 0.62f, 0.85f);

    public static Material Material(BundleMaker bundle) => bundle.Get<Material>("resources:place_shallow");

    /// <summary>Null for a place without such water.</summary>
    public static Mesh? Over(Layout layout, Terrain terrain)
    {
        const float Step = TerrainMesh.Step;
        var skin = new Shell();
        for (var z = 0f; z < layout.Size.Y; z += Step)
        for (var x = 0f; x < layout.Size.X; x += Step)
        {
            var at = layout.Corner + new Vector2(x, z);
            Vector2[] corners = [at, at + new Vector2(Step, 0), at + new Vector2(Step), at + new Vector2(0, Step)];
            if (corners.Select(corner => terrain.At(corner).Ground.Surface).Max() is not { } surface) continue;
            skin.AddQuad(Add(corners[0], surface), Add(corners[1], surface), Add(corners[2], surface), Add(corners[3], surface));
        }
        return skin.Positions.Count > 0 ? skin.ToMesh("shallow") : null;

        int Add(Vector2 point, float surface)
        {
            var depth = Math.Clamp((surface - terrain.HeightAt(point)) / DenseAt, 0, 1);
            return skin.Add(new(-point.X, surface, point.Y), Vector3.UnitY, (Color32)(Tint with { A = depth * Density }));
        }
    }

    [Bundle("resources")]
    static void Shared(BundleMaker bundle) => bundle.Add("place_shallow", new Material("Map/Shallow"));
}
