using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Things;

/// <summary>The first sword of every caravan. It is held at the origin and points up.</summary>
sealed class RoadBlade : Model
{
    [Bundle("w001"), Bundle("w001_anim")]
    static void Make(BundleMaker bundle) => new RoadBlade().Pack(bundle);

    public override Figure Shape()
    {
        var figure = new Figure { Cell = 0.36f };
        figure.Bones.Add("root", null, default);
        Vector2[] blade = [new(-0.75f, 1.2f), new(-0.95f, 5.6f), new(-0.5f, 7.4f), new(0.1f, 8.6f), new(0.75f, 7.2f), new(0.85f, 5), new(0.7f, 1.2f)];
        figure.Add(Cutout(default, 0.5f, 0.2f, blade), Paint.Rising(Palette.Iron, 1.5f, Palette.Snow, 8), "root");
        figure.Add(Limb(new(-1.5f, 1.05f, 0), new(1.5f, 1.05f, 0), 0.42f, 0.42f), Palette.Gold, "root");
        figure.Add(Limb(new(0, -1, 0), new(0, 1, 0), 0.34f, 0.34f), Palette.Leather, "root");
        figure.Add(Ball(new(0, -1.3f, 0), 0.52f), Palette.Brick, "root");
        return figure;
    }
}

/// <summary>A round shield of boards. It is held at the origin and faces along z.</summary>
sealed class BoardShield : Model
{
    [Bundle("w146"), Bundle("w146_anim")]
    static void Make(BundleMaker bundle) => new BoardShield().Pack(bundle);

    public override Figure Shape()
    {
        var figure = new Figure { Cell = 0.45f };
        figure.Bones.Add("root", null, default);
        var board = Spun(default, 0.25f, (2.7f, 0), (2.3f, 0.45f)).Turned(90, 0, 0).Moved(0, 0, 0.5f);
        figure.Add(board, Palette.Leather, "root");
        figure.Add(Ring(default, 2.75f, 0.32f).Turned(90, 0, 0).Moved(0, 0, 0.55f), Palette.Iron, "root");
        figure.Add(Egg(new(0, 0, 1.15f), new(0.95f, 0.95f, 0.6f)), Palette.Gold, "root");
        foreach (var (x, y) in ((float, float)[])[(0, 1.7f), (1.47f, -0.85f), (-1.47f, -0.85f)])
            figure.Add(Ball(new(x, y, 1.05f), 0.26f).Fine(0.25f), Palette.Iron, "root");
        return figure;
    }
}
