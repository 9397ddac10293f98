/*
 * Models a chest whose lid has a bone of its own, so a clip can swing it while the body stays on
 * the root. Shape builds the skeleton first, then the shapes that name its bones, then the clips
 * recorded from it.
 */
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Things;

sealed class Chest : Model
{
    [Bundle("f002"), Bundle("f002_anim")]
    static void Make(BundleMaker bundle) => new Chest().Pack(bundle);

    public override Figure Shape()
    {
        var plan = new Hopper { Middle = 3, Top = 7, Speed = 27, Leap = 3.4f };
        var figure = new Figure { Cell = 0.8f, Tag = "Treasure", Tints = [Palette.Meadow] };
        plan.Build(figure.Bones);
        // The lid hangs from "head", which the plan's Build has to supply first.
        figure.Bones.Add("lid", "head", new(0, 5, -3), new(0, 7, 2));
        figure.Add(Brick(new(0, 2.6f, 0), new(9, 5.4f, 6.4f), 0.6f), Palette.Leather, "root", "chest1");
        var lid = Limb(new(-4, 5, 0), new(4, 5, 0), 3.2f, 3.2f).Within(Brick(new(0, 7, 0), new(9, 4, 6.6f), 0.5f), 0.4f);
        figure.Add(lid, Palette.Leather, "lid");
        foreach (var x in (float[])[-3.1f, 3.1f])
        {
            figure.Add(Brick(new(x, 2.6f, 0), new(1.3f, 5.6f, 6.9f), 0.4f), Palette.Gold, "root", "chest1");
            // The gold band is the lid itself, grown by 0.25 and cut to a strip, so it follows the
            // lid's curve and stands proud of it.
            figure.Add(lid.Grown(0.25f).Within(Brick(new(x, 7, 0), new(1.3f, 6, 9), 0.2f), 0.1f), Palette.Gold, "lid");
        }
        figure.Add(Egg(new(0, 5, 3.4f), new(0.95f, 1.1f, 0.5f)).Fine(0.42f), Palette.Gold, "lid");
        // The lid swings past its rest to -112, falls back to -98 and settles at -104.
        figure.Clips =
        [
            Clips.Record(figure.Bones, "stand", 1, true, (_, _) => { }),
            Clips.Record(figure.Bones, "open", 0.6f, false,
                (p, t) => p.Turn("lid", Course.Through(t, (0, 0), (0.5f, -112), (0.7f, -98), (1, -104)))),
        ];
        return figure;
    }
}
