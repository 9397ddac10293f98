using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Things;

/// <summary>What is held in a hand: the grip lies in the origin, and it points up.</summary>
abstract class HandTool : Model
{
    /// <summary>
    /// The textures of its metal: copper, iron, steel, bronze, silver, gold, kiln clay, moonsilver, sun, storm, frost, ember, river,
    /// forest and comet.
    /// </summary>
    static readonly Color32[] Metals =
    [
        Palette.Fox, Palette.Slate, Palette.Sky, Palette.Umber, Palette.Snow, Palette.Gold, Palette.Brick, Palette.Frost, Palette.Spark,
        Palette.Dusk, Palette.Mist, Palette.Ember, Palette.Water, Palette.Leaf, Palette.Crystal,
    ];

    public sealed override Figure Shape()
    {
        var figure = new Figure { Cell = 0.42f, Tints = Metals };
        figure.Bones.Add("root", null, default);
        Shape(figure);
        return figure;
    }

    protected abstract void Shape(Figure figure);

    protected static void Metal(Figure figure, Clay clay) =>
        figure.Part("obj").Add(clay, Paint.Rising(Palette.Ash, 1.5f, Palette.Snow, 8), Surface.Metal);

    protected static void Grip(Figure figure, float from, float to) => figure.Add(Limb(new(0, from, 0), new(0, to, 0), 0.34f, 0.34f),
        Palette.Leather);
}

/// <summary>The Dovran's sword: broad, and older than its owner.</summary>
sealed class RoadBlade : HandTool
{
    [Bundle("w001"), Bundle("w001_anim")]
    static void Make(BundleMaker bundle) => new RoadBlade().Pack(bundle);

    protected override void Shape(Figure figure)
    {
        Vector2[] blade = [new(-0.75f, 1.2f), new(-0.95f, 5.6f), new(-0.5f, 7.4f), new(0.1f, 8.6f), new(0.75f, 7.2f), new(0.85f, 5),
            new(0.7f, 1.2f)];
        Metal(figure, Cutout(default, 0.5f, 0.2f, blade));
        figure.Add(Limb(new(-1.5f, 1.05f, 0), new(1.5f, 1.05f, 0), 0.42f, 0.42f), Palette.Gold);
        Grip(figure, -1, 1);
        figure.Add(Ball(new(0, -1.3f, 0), 0.52f), Palette.Brick);
    }
}

/// <summary>The Pimsy's spear: nobody steps on their toes twice.</summary>
sealed class ReedSpear : HandTool
{
    [Bundle("w018"), Bundle("w018_anim")]
    static void Make(BundleMaker bundle) => new ReedSpear().Pack(bundle);

    protected override void Shape(Figure figure)
    {
        Vector2[] point = [new(-0.3f, 6.6f), new(-1.15f, 7.9f), new(0, 11), new(1.15f, 7.9f), new(0.3f, 6.6f)];
        figure.Add(Limb(new(0, -3.5f, 0), new(0, 6.8f, 0), 0.36f, 0.36f), Palette.Bark);
        Metal(figure, Cutout(default, 0.55f, 0.2f, point));
        figure.Add(Limb(new(0, 5.9f, 0), new(0, 6.7f, 0), 0.62f, 0.62f), Palette.Brick);
    }
}

/// <summary>The Oska's hammer: small, and there is a whole tree behind it.</summary>
sealed class RootHammer : HandTool
{
    [Bundle("w036"), Bundle("w036_anim")]
    static void Make(BundleMaker bundle) => new RootHammer().Pack(bundle);

    protected override void Shape(Figure figure)
    {
        figure.Add(Limb(new(0, -1.4f, 0), new(0, 5.6f, 0), 0.36f, 0.4f), Palette.Bark);
        figure.Add(Limb(new(0, 5.6f, -1.3f), new(0, 5.6f, 1.3f), 1.2f, 1.2f), Palette.Gold);
        foreach (var side in (float[])[-1, 1]) Metal(figure, Limb(new(0, 5.6f, side * 1.6f), new(0, 5.6f, side * 1.9f), 1.4f, 1.4f));
    }
}

/// <summary>The Varlin's racket: whatever they are thrown comes back.</summary>
sealed class RiverRacket : HandTool
{
    [Bundle("w052"), Bundle("w052_anim")]
    static void Make(BundleMaker bundle) => new RiverRacket().Pack(bundle);

    protected override void Shape(Figure figure)
    {
        figure.Add(Limb(new(0, -1.3f, 0), new(0, 3.6f, 0), 0.42f, 0.36f), Palette.Brick);
        Metal(figure, Ring(default, 2.3f, 0.36f).Turned(90, 0, 0).Moved(0, 6, 0));
        foreach (var at in (float[])[-1.2f, 0, 1.2f])
        {
            var reach = at == 0 ? 2.3f : 1.95f;
            figure.Add(Limb(new(at, 6 - reach, 0), new(at, 6 + reach, 0), 0.17f, 0.17f).Fine(0.2f), Palette.Linen);
            figure.Add(Limb(new(-reach, 6 + at, 0), new(reach, 6 + at, 0), 0.17f, 0.17f).Fine(0.2f), Palette.Linen);
        }
    }
}

/// <summary>A blade of old crystal that fits every hand.</summary>
sealed class Dawnshard : HandTool
{
    [Bundle("w065"), Bundle("w065_anim")]
    static void Make(BundleMaker bundle) => new Dawnshard().Pack(bundle);

    protected override void Shape(Figure figure)
    {
        figure.Part("obj").Add(Cutout(default, 0.6f, 0.12f, new(-0.8f, 1.2f), new(-1.1f, 4), new(-0.3f, 9.4f), new(0.9f, 6),
            new(0.8f, 1.2f)), Paint.Rising(Palette.Ash, 1, Palette.Snow, 6), Surface.Glow);
        figure.Add(Rope((new(-1.6f, 1.6f, 0), 0.3f), (new(0, 0.9f, 0), 0.46f), (new(1.6f, 1.6f, 0), 0.3f)), Palette.Gold);
        Grip(figure, -1.1f, 0.9f);
    }
}

/// <summary>A round shield of boards. It is held at the origin and faces along z.</summary>
sealed class BoardShield : HandTool
{
    [Bundle("w146"), Bundle("w146_anim")]
    static void Make(BundleMaker bundle) => new BoardShield().Pack(bundle);

    protected override void Shape(Figure figure)
    {
        figure.Add(Spun(default, 0.25f, (2.7f, 0), (2.3f, 0.45f)).Turned(90, 0, 0).Moved(0, 0, 0.5f), Palette.Bark);
        Metal(figure, Ring(default, 2.75f, 0.36f).Turned(90, 0, 0).Moved(0, 0, 0.55f));
        Metal(figure, Egg(new(0, 0, 1.15f), new(0.95f, 0.95f, 0.6f)));
        foreach (var (x, y) in ((float, float)[])[(0, 1.7f), (1.47f, -0.85f), (-1.47f, -0.85f)])
            Metal(figure, Ball(new(x, y, 1.05f), 0.28f).Fine(0.25f));
    }
}
