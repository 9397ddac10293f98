using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Things;

/// <summary>A treasure chest, and the creature that has learned to look like one.</summary>
sealed class Chest(bool alive) : Model
{
    [Bundle("f002"), Bundle("f002_anim")]
    static void Make(BundleMaker bundle) => new Chest(alive: false).Pack(bundle);

    [Bundle("m005"), Bundle("m005_anim")]
    static void MakeAlive(BundleMaker bundle) => new Chest(alive: true).Pack(bundle);

    public override Figure Shape()
    {
        var plan = new Hopper { Middle = 3, Top = 7, Speed = 27, Leap = 3.4f };
        var figure = new Figure { Cell = 0.8f, Tag = alive ? "Enemy" : "Treasure", Tints = alive ? [] : [Palette.Meadow] };
        plan.Build(figure.Bones);
        figure.Bones.Add("lid", "head", new(0, 5, -3), new(0, 7, 2));
        figure.Add(Brick(new(0, 2.6f, 0), new(9, 5.4f, 6.4f), 0.6f), Palette.Leather, "root", "chest1");
        var lid = Limb(new(-4, 5, 0), new(4, 5, 0), 3.2f, 3.2f).Within(Brick(new(0, 7, 0), new(9, 4, 6.6f), 0.5f), 0.4f);
        figure.Add(lid, Palette.Leather, "lid");
        foreach (var x in (float[])[-3.1f, 3.1f])
        {
            figure.Add(Brick(new(x, 2.6f, 0), new(1.3f, 5.6f, 6.9f), 0.4f), Palette.Gold, "root", "chest1");
            figure.Add(lid.Grown(0.25f).Within(Brick(new(x, 7, 0), new(1.3f, 6, 9), 0.2f), 0.1f), Palette.Gold, "lid");
        }
        figure.Add(Egg(new(0, 5, 3.4f), new(0.95f, 1.1f, 0.5f)).Fine(0.42f), Palette.Gold, "lid");
        if (alive) Mouth(figure);
        figure.Clips =
        [
            .. alive ? plan.Clips(figure.Bones).Select(c => c.Name is "run" or "attack_1" ? Gaping(figure.Bones, c) : c)
                : [Clips.Record(figure.Bones, "stand", 1, true, (_, _) => { })],
            Clips.Record(figure.Bones, "open", 0.6f, false,
                (p, t) => p.Turn("lid", Course.Through(t, (0, 0), (0.5f, -112), (0.7f, -98), (1, -104)))),
            Clips.Record(figure.Bones, "disguise", 1, true, (_, _) => { }),
        ];
        return figure;
    }

    static void Mouth(Figure figure)
    {
        figure.Add(Brick(new(0, 5.1f, -0.2f), new(8, 0.8f, 5.4f), 0.3f), Palette.Plum, "root", "chest1");
        figure.Add(Rope((new(0, 5.3f, -1), 1.3f), (new(0, 5.5f, 2), 1.2f), (new(0.4f, 4.6f, 4), 0.9f)), Palette.Rose, "chest1");
        for (var i = 0; i < 5; i++)
        {
            var x = -3.2f + i * 1.6f;
            figure.Add(Limb(new(x, 5, 2.9f), new(x, 6.2f, 3), 0.42f, 0.12f).Fine(0.36f), Palette.Snow, "chest1");
            figure.Add(Limb(new(x + 0.7f, 5.7f, 3), new(x + 0.7f, 4.5f, 3.1f), 0.42f, 0.12f).Fine(0.36f), Palette.Snow, "lid");
        }
        foreach (var side in (float[])[-1, 1])
            figure.Part("obj").Add(Egg(new(side * 2.2f, 7.2f, 2.7f), new(0.8f, 0.55f, 0.4f)).Fine(0.36f), Palette.Spark, Surface.Glow,
                "lid");
    }

    /// <summary>The same motion with the lid snapping.</summary>
    static AnimationClip Gaping(Skeleton bones, AnimationClip clip)
    {
        var snap = Clips.Record(bones, clip.Name, clip.Length, clip.Loops,
            (p, t) => p.Turn("lid", -46 * Course.Hump(t, 0.1f, 0.55f) - 8 * Course.Hump(t, 0.6f, 1)));
        var lid = snap.Tracks.FindIndex(t => t.Path == bones["lid"].Path);
        clip.Tracks[lid] = snap.Tracks[lid];
        return clip;
    }
}
