using System.Numerics;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Places;

/// <summary>What lies around a place: the land goes on as it is at its border, roads and coasts too, until the air hides it.</summary>
static class Horizon
{
    const float Far = 4000;

    public static Mesh Around(Layout layout, Terrain terrain)
    {
        var shell = new Shell();
        var (near, far) = (layout.Seen.Corner, layout.Seen.Corner + layout.Seen.Size);
        Vector2[] corners = [near, new(far.X, near.Y), far, new(near.X, far.Y)];
        Vector2[] outward = [-Vector2.UnitY, Vector2.UnitX, Vector2.UnitY, -Vector2.UnitX];
        for (var side = 0; side < 4; side++)
        {
            var (from, to) = (corners[side], corners[(side + 1) % 4]);
            AddCorner(from, outward[(side + 3) % 4], outward[side]);
            var steps = (int)MathF.Ceiling(Vector2.Distance(from, to) / TerrainMesh.Step);
            for (var i = 0; i < steps; i++)
                AddStrip(Vector2.Lerp(from, to, (float)i / steps), Vector2.Lerp(from, to, (i + 1f) / steps), outward[side] * Far);
        }
        return shell.ToMesh("beyond");

        void AddStrip(Vector2 from, Vector2 to, Vector2 away) =>
            shell.AddQuad(Add(from, away), Add(to, away), Add(to, Vector2.Zero), Add(from, Vector2.Zero));

        void AddCorner(Vector2 corner, Vector2 before, Vector2 after) =>
            shell.AddTriangle(Add(corner, before * Far), Add(corner, after * Far), Add(corner, Vector2.Zero));

        int Add(Vector2 border, Vector2 away)
        {
            var point = border + away;
            return shell.Add(
                new(-point.X, terrain.HeightAt(border), point.Y), Vector3.UnitY, (Color32)ColorOf(layout, terrain.At(border).Ground));
        }
    }

    /// <summary>The one colour that a ground has out there; toward the border the land takes it on.</summary>
    public static Color ColorOf(Layout layout, Ground ground) => ground.Painted(layout.Corner, 0);
}
