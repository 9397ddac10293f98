/*
 * Builds meshes and pictures for the effects in code: Pack makes the ring, ball, waves and pool,
 * and Probe a template with a camera for reflections. Round meshes come from Lathe, flat ones from
 * Quad, and both pass through Finished, which needs positions and triangles already set to find
 * normals and bounds. Pictures come from Paint, which asks a function for the colour at each
 * pixel's centre.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.Engine;
using Velmor.Game.Effects;

namespace Velmor.Content.Effects;

/// <summary>The models and textures that the core names in the items of its effects.</summary>
static class EffectModels
{
    public const string Bundle = "eff_default";

    const int Around = 48;

    public static Mesh Quad() => Finished(new Mesh
    {
        Positions = [new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)],
        TextureCoordinates = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
        Submeshes = [[0, 1, 2, 2, 3, 0]],
    });

    /// <summary>Its radius is 1; it is cut off at a height from -1 to 1.</summary>
    public static Mesh Ball(float top = 1)
    {
        const int Rings = 14;
        // The rings are even in angle, from the bottom pole to the height asked for: a top of 0
        // ends at the equator, and one beyond -1 to 1 makes Asin give NaN.
        var latitudes = Enumerable.Range(0, Rings + 1).Select(ring => float.Lerp(-MathF.PI / 2, MathF.Asin(top), ring / (float)Rings));
        return Lathe([.. latitudes.Select(latitude => new Vector2(MathF.Cos(latitude), MathF.Sin(latitude)))]);
    }

    /// <summary>Colours a picture by the place in it, which runs from -1 to 1, upwards.</summary>
    public static Picture Paint(int size, Func<Vector2, Color> color) => new(size, size,
        [.. Enumerable.Range(0, size * size)
            .Select(i => (Color32)color(new Vector2(i % size + 0.5f, size - i / size - 0.5f) * 2 / size - Vector2.One))]);

    [Bundle(Bundle)]
    static void Pack(BundleMaker bundle)
    {
        // Both points lie at height 0, so the sweep gives a flat band between the radii 0.88 and
        // 1.
        var ring = Lathe([new(1, 0), new(0.88f, 0)]);
        ring.Colors = [.. ring.Positions.Select(_ => new Color32(118, 97, 46, 64))];
        bundle.Add($"{Bundle}_ring_mesh", ring);
        bundle.Add($"{Bundle}_sphere_mesh", Ball());

        var waves = Paint(64, place => new(Wave(place.X + 0.2f * Wave(place.Y)), Wave(place.Y + 0.2f * Wave(place.X)), 1));
        // Wave has a period of 2, just the span that Paint runs through, so the picture fits its
        // own edges when it repeats.
        waves.Wrap = TextureWrap.Repeat;
        bundle.Add($"{Bundle}_waves", waves);
        bundle.Add($"{Bundle}_waves_mesh", Quad());
        // Opaque up to a radius of 0.95, then fading to nothing at 1.
        bundle.Add($"{Bundle}_pool", Paint(64, place => Color.White.WithAlpha(Math.Clamp((1 - place.Length()) * 20, 0, 1))));
        bundle.Add($"{Bundle}_pool_mesh", Quad());

        static float Wave(float at) => 0.5f + 0.5f * MathF.Sin(at * MathF.PI);
    }

    [Bundle("resources")]
    static void Probe(BundleMaker bundle)
    {
        var root = bundle.World.AddTemplate("Mana_Reflection_Probe");
        var camera = root.AddChild("Eye").Add<Camera>();
        camera.Enabled = false;
        camera.Transform.LocalEulerAngles = new Vector3(-90, 0, 0);
        (camera.FieldOfView, camera.Near, camera.CullingMask) = (150, 6, 1);
        root.Add<ManaReflectionProbe>().camera = camera;
        bundle.Add("Effect/Models/Mana_Reflection_Probe", new Template(root));
    }

    /// <summary>Turns an outline of radii and heights about the upright axis.</summary>
    static Mesh Lathe(Vector2[] outline)
    {
        var turns = Enumerable.Range(0, Around).Select(step => MathF.SinCos(step * MathF.Tau / Around)).ToList();
        // Each step joins two neighbouring rings by two triangles, and the modulo closes the turn:
        // in ring 0, step 47 gives 47, 95, 48 and 48, 0, 47. This holds only while Positions lists
        // all turns of one point before the next point.
        var corners = from ring in Enumerable.Range(0, outline.Length - 1)
                      from step in Enumerable.Range(0, Around)
                      let a = ring * Around + step
                      let b = ring * Around + (step + 1) % Around
                      from corner in new[] { a, a + Around, b + Around, b + Around, b, a }
                      select corner;
        return Finished(new Mesh
        {
            Positions = [.. from point in outline from turn in turns select new Vector3(turn.Cos * point.X, point.Y, turn.Sin * point.X)],
            Submeshes = [[.. corners]],
        });
    }

    static Mesh Finished(Mesh mesh)
    {
        mesh.FindNormals();
        mesh.FindBounds();
        return mesh;
    }
}
