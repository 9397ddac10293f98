/*
 * Builds still models from blended lumps and packs each into its bundles. The four elements are
 * drawn by functions that take the height of their foot, so the same function serves alone at 0
 * and, through Stream, raised inside a ring. What goes into a part such as "obj" is kept apart
 * from the figure's own body. Cut stands aside from this: it builds a bare shell, corner by
 * corner, and leaves color and use to its caller.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Things;

/// <summary>
/// Models that screens show beside their texts: elements, memory trees, the crystals of the players, the lantern of a journey.
/// </summary>
static class WorldSymbols
{
    [Bundle("f085"), Bundle("f085_anim")]
    static void Fire(BundleMaker bundle) => new Still(f => Flame(f, 0)).Pack(bundle);

    [Bundle("f087"), Bundle("f087_anim")]
    static void Water(BundleMaker bundle) => new Still(f => Drop(f, 0)).Pack(bundle);

    [Bundle("f086"), Bundle("f086_anim")]
    static void Wind(BundleMaker bundle) => new Still(f => Gust(f, 0)).Pack(bundle);

    [Bundle("f088"), Bundle("f088_anim")]
    static void Earth(BundleMaker bundle) => new Still(f => Hill(f, 0)).Pack(bundle);

    [Bundle("f089"), Bundle("f089_anim")]
    static void FireStream(BundleMaker bundle) => new Still(f => Stream(f, Palette.Ember, Flame)).Pack(bundle);

    /// <summary>
    /// The numbers don't run in a row: this stream is f036, between f089 and f090.
    /// </summary>
    [Bundle("f036"), Bundle("f036_anim")]
    static void WaterStream(BundleMaker bundle) => new Still(f => Stream(f, Palette.Water, Drop)).Pack(bundle);

    [Bundle("f090"), Bundle("f090_anim")]
    static void WindStream(BundleMaker bundle) => new Still(f => Stream(f, Palette.Meadow, Gust)).Pack(bundle);

    [Bundle("f092"), Bundle("f092_anim")]
    static void EarthStream(BundleMaker bundle) => new Still(f => Stream(f, Palette.Earth, Hill)).Pack(bundle);

    /// <summary>
    /// The empty symbol leaves the ring alone, in mist from bottom to top.
    /// </summary>
    [Bundle("f093"), Bundle("f093_anim")]
    static void MistStream(BundleMaker bundle) => new Still(f => Stream(f, Palette.Mist, (_, _) => { })).Pack(bundle);

    [Bundle("f037"), Bundle("f037_anim")]
    static void FullTree(BundleMaker bundle) => new Still(f => DewTree(f, full: true)).Pack(bundle);

    [Bundle("f042"), Bundle("f042_anim")]
    static void DryTree(BundleMaker bundle) => new Still(f => DewTree(f, full: false)).Pack(bundle);

    /// <summary>The lantern in which a journey is kept: the body, and five lights that are shown one by one.</summary>
    [Bundle("f073"), Bundle("f073_anim")]
    static void JourneyLantern(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Spun(default, 0.3f, (3.4f, 0), (2.8f, 1)), Palette.Gold);
        figure.Add(Spun(new(0, 8.6f, 0), 0.3f, (3, 0), (0.7f, 1.8f)), Palette.Gold);
        // Six bars, 60 degrees apart, bulge from 2.8 to 3.5 off the axis. They end at height 8.8,
        // above the lid's foot at 8.6, so no gap shows.
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            figure.Add(Rope((new(sin * 2.8f, 0.8f, cos * 2.8f), 0.42f), (new(sin * 3.5f, 4.8f, cos * 3.5f), 0.4f),
                (new(sin * 2.6f, 8.8f, cos * 2.6f), 0.42f)).Fine(0.46f), Palette.Gold);
        }
        Color32[] lights = [Palette.Crystal, Palette.Ember, Palette.Frost, Palette.Spark, Palette.Rose];
        // The lights climb in a spiral, 72 degrees and 0.8 of height apart, and their part names
        // count from 1: for i = 2, "obj3" sits at height 5. The colors are taken by index, so
        // there must be one for each light.
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            figure.Part($"obj{i + 1}").Add(Ball(new(sin * 1.5f, 3.4f + i * 0.8f, cos * 1.5f), 0.8f), lights[i], Surface.Glow);
        }
    }).Pack(bundle);

    static void Flame(Figure figure, float y)
    {
        var flame = Egg(new(0, y + 4, 0), new(3, 4, 3))
            .With(Rope((new(0, y + 6, 0), 2), (new(0.7f, y + 9.4f, 0), 1), (new(0.2f, y + 12, 0), 0.2f)), 1.2f);
        figure.Part("obj").Add(flame, Paint.Rising(Palette.Brick, y, Palette.Ember, y + 8), Surface.Glow);
        // The bright core reaches forward to 3.3, past the flame's 3, or it would be hidden
        // inside.
        figure.Part("obj").Add(Egg(new(0, y + 3.6f, 1.9f), new(1.7f, 2.6f, 1.4f)), Palette.Spark, Surface.Glow);
    }

    static void Drop(Figure figure, float y) =>
        figure.Part("obj").Add(Ball(new(0, y + 4, 0), 3.6f).With(Limb(new(0, y + 6, 0), new(0, y + 11, 0), 2, 0.15f), 1.4f),
            Paint.Rising(Palette.Deep, y, Palette.Frost, y + 10), Surface.Glow);

    static void Gust(Figure figure, float y)
    {
        // Fifteen knots make nearly two turns (14 * 0.85 = 11.9 radians) while the spiral widens
        // from 0.8 to 3.88 and the rope thickens upwards.
        var knots = Enumerable.Range(0, 15).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * 0.85f);
            return (new Vector3(sin * (0.8f + i * 0.22f), y + 1.5f + i * 0.62f, cos * (0.8f + i * 0.22f)), 0.5f + 0.035f * i);
        }).ToArray();
        figure.Part("obj").Add(Rope(knots), Paint.Rising(Palette.Leaf, y, Palette.Cream, y + 10), Surface.Glow);
    }

    static void Hill(Figure figure, float y)
    {
        // Goes into the body, not into "obj" as the other elements do, and doesn't glow. The big
        // stone is turned about its own middle, before the small one is joined, so the small one
        // stays straight.
        figure.Add(Brick(new(0, y + 3.6f, 0), new(6, 7, 5.4f), 1.1f).Turned(8, 30, 6, new(0, y + 3.6f, 0))
            .With(Brick(new(2.4f, y + 2, 1.6f), new(4, 4, 4), 0.9f), 0.4f), Paint.Rising(Palette.Earth, y, Palette.Stone, y + 7));
        figure.Add(Egg(new(0, y + 7, 0), new(2.8f, 0.9f, 2.6f)), Palette.Moss);
    }

    static void Stream(Figure figure, Color32 color, Action<Figure, float> symbol)
    {
        // Turning about the ring's own middle keeps it at height 8.
        figure.Part("obj").Add(Ring(new(0, 8, 0), 6, 0.9f).Turned(90, 0, 0, new(0, 8, 0)), Paint.Rising(Palette.Mist, 2, color, 12),
            Surface.Glow);
        symbol(figure, 2.6f);
    }

    static void DewTree(Figure figure, bool full)
    {
        // The lowest knot is a ball of 1.8 around the ground point; Above(0) takes off what would
        // hang below the ground.
        figure.Add(Rope((default, 1.8f), (new(0.4f, 5, 0), 1.1f), (new(-0.2f, 9, 0), 0.9f))
            .With(Limb(new(0, 7, 0), new(3.4f, 11, 0), 0.7f, 0.35f).Twice(), 0.5f).Above(0), Palette.Bark);
        // A dry tree ends here: trunk and branches, without an "obj" part.
        if (!full) return;
        var crown = Ball(new(0, 13, 0), 3.8f).With(Ball(new(3.2f, 12, 0), 2.8f).Twice(), 1).With(Ball(new(0, 12, 2.6f), 2.8f), 1);
        figure.Add(crown, Paint.Rising(Palette.Teal, 9, Palette.Crystal, 16));
        foreach (var at in (Vector3[])[new(2.4f, 9.6f, 2), new(-2.6f, 9.4f, 1.8f), new(0.2f, 9, 3.4f)])
            figure.Part("obj").Add(Ball(at, 0.62f).Fine(0.42f), Palette.Glow, Surface.Glow);
    }

    /// <summary>Two pyramids of four sides, foot to foot.</summary>
    public static Shell Cut(float middle, float wide, float tall)
    {
        var shell = new Shell();
        for (var i = 0; i < 4; i++)
        foreach (var up in (float[])[1, -1])
        {
            var (a, b) = (Corner(i), Corner(i + 1));
            var tip = new Vector3(0, middle + up * tall, 0);
            // The sum of two neighboring corners points out through the middle of the side. The
            // slope depends on wide alone: about 23 degrees up or down, whatever tall is. Each
            // triangle adds its own three corners, so the edges stay sharp.
            var normal = Vector3.Normalize(new(a.X + b.X, up * wide * 0.6f, a.Z + b.Z));
            var (p, q, r) = (shell.Add(a, normal), shell.Add(b, normal), shell.Add(tip, normal));
            // The lower half is a mirror image, which reverses the order of corners; swapping two
            // makes its sides face the same way as the upper ones.
            if (up > 0) shell.AddTriangle(p, q, r);
            else shell.AddTriangle(q, p, r);
        }
        return shell;

        Vector3 Corner(int i)
        {
            // Corner 4 falls on corner 0, which closes the round. The 0.4 radians turn the shape
            // off the axes, and wide is the distance from the axis to a corner, not the length of
            // a side.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 + 0.4f);
            return new(sin * wide, middle, cos * wide);
        }
    }
}
