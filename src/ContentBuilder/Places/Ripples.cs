/*
 * Makes the foam on open water from a mesh for each place and a looping set of painted pictures
 * that all places share. Shared paints the pictures and stores the material and its animation in
 * the resources bundle; Material and Animation fetch them again by the same names. Over lays the
 * mesh, whose texture coordinates repeat the picture across the water.
 */
using System.Numerics;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using Velmor.Game.Map;

namespace Velmor.ContentBuilder.Places;

/// <summary>Little crests that come and go on all water: a clear skin just above it, which flips through pictures.</summary>
static class Ripples
{
    /// <summary>The texture animation of the water, in every place.</summary>
    const int AnimationId = 1;

    const int Pictures = 12, FramesEach = 4;
    const int Pixels = 256;
    const int Crests = 30;

    // Units of the world: the edge of one picture, and how far the skin lies above the water.
    const float Tile = 90, Lift = 0.15f;

    public static Material Material(BundleMaker bundle) => bundle.Get<Material>("resources:place_ripples");

    public static MOTextureAnimationData Animation(BundleMaker bundle) => bundle.Get<MOTextureAnimationData>("resources:place_rippling");

    /// <summary>Null for a place without open water.</summary>
    public static Mesh? Over(Layout layout, Terrain terrain)
    {
        const float Step = TerrainMesh.Step, Shore = 0.6f;
        var skin = new Shell();
        for (var z = 0f; z < layout.Seen.Size.Y; z += Step)
        for (var x = 0f; x < layout.Seen.Size.X; x += Step)
        {
            var at = layout.Seen.Corner + new Vector2(x, z);
            Vector2[] corners = [at, at + new Vector2(Step, 0), at + new Vector2(Step), at + new Vector2(0, Step)];
            // A square counts only if all four corners lie well inside water. An edge below 0.6
            // means that the water's share leads the next ground's by more than about 0.22.
            if (corners.All(corner => terrain.At(corner) is { Ground.IsWater: true, Edge: < Shore }))
                skin.AddQuad(Add(corners[0]), Add(corners[1]), Add(corners[2]), Add(corners[3]));
        }
        return skin.Positions.Count > 0 ? skin.ToMesh("water") : null;

        int Add(Vector2 point)
        {
            var height = terrain.At(point).Ground.Surface ?? terrain.HeightAt(point);
            // The texture follows the point in the layout, not the square, so the picture runs on
            // unbroken from square to square and repeats every 90 units.
            return skin.Add(new(-point.X, height + Lift, point.Y), Vector3.UnitY, new(255, 255, 255), point / Tile);
        }
    }

    [Bundle("resources")]
    static void Shared(BundleMaker bundle)
    {
        Texture[] pictures = [.. Enumerable.Range(0, Pictures).Select(Paint)];
        var material = new Material(PlaceMaterials.Shader);
        material.SetKeyword("CUTOUT", true);
        material.SetTexture(ShaderPropertyToID.MainTex, pictures[0]);
        bundle.Add("place_ripples", material);
        // The loop ends after 12 * 4 = 48 frames, which gives each picture its four.
        bundle.Add("place_rippling", new MOTextureAnimationData
        {
            id = AnimationId, end = Pictures * FramesEach, step = FramesEach * Clock.Step, SpriteAnimParams = new() { Textures = pictures },
        });
    }

    /// <summary>Each crest grows, drifts a little and ebbs, at its own time.</summary>
    static Picture Paint(int number)
    {
        const float Longest = 13, Thickest = 2, Bend = 3, Drift = 9;
        var foam = new Color32(226, 241, 240);
        var picture = new Picture(Pixels, Pixels) { Name = $"ripples{number}", Mipmaps = true, Wrap = TextureWrap.Repeat };
        Array.Fill(picture.Pixels, foam with { A = 0 });
        // The same seed in each picture gives a crest the same place and phase in all of them;
        // only its age differs. The dice must therefore be thrown equally often, and in the same
        // order, whatever the number.
        var dice = new Random(Crests);
        for (var crest = 0; crest < Crests; crest++)
        {
            // With a throw of 0.8, picture 3 has age 0.25 + 0.8 - 1 = 0.05. The crest is smallest
            // where its age wraps, which hides the leap back from its drift.
            var age = (number / (float)Pictures + dice.NextSingle()) % 1;
            var size = MathF.Sin(age * MathF.PI);
            var middle = new Vector2(dice.Next(Pixels) + age * Drift, (crest + dice.NextSingle() / 2) * Pixels / Crests);
            for (var x = (int)(middle.X - Longest); x <= middle.X + Longest; x++)
            for (var y = (int)(middle.Y - Longest); y <= middle.Y + Longest; y++)
            {
                var along = (x - middle.X) / (Longest * size + 1);
                // How many pixels a point lies within the crest's bent outline. Adding a half
                // softens the rim: at full size the middle gives 2 and is opaque, while two pixels
                // above or below it gives 0 and alpha 127.
                var inside = Thickest * size * (1 - along * along) - MathF.Abs(y - middle.Y - Bend * size * along * along);
                var alpha = (byte)(Math.Clamp(inside + 0.5f, 0, 1) * byte.MaxValue);
                // Crests that cross a rim go on at the opposite one, so that the tiles join: y =
                // -3 lands in row 253.
                if (alpha > 0) picture.Pixels[(y + Pixels) % Pixels * Pixels + (x + Pixels) % Pixels] = foam with { A = alpha };
            }
        }
        return picture;
    }
}
