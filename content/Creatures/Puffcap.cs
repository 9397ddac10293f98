/*
 * Builds a small mushroom enemy: a stem that bears the face, and a spotted cap above it. Shape
 * takes bones and clips from a Hopper plan, and the clay in between is tied to them by bone name.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Creatures;

/// <summary>A mushroom with a cold. Each sneeze comes down somewhere else.</summary>
sealed class Puffcap : Model
{
    [Bundle("m010"), Bundle("m010_anim")]
    static void Make(BundleMaker bundle) => new Puffcap().Pack(bundle);

    public override Figure Shape()
    {
        var plan = new Hopper { Middle = 4, Top = 10, Speed = 12, Leap = 2 };
        var figure = new Figure { Tag = "Enemy" };
        plan.Build(figure.Bones);

        var stem = Egg(new(0, 3.6f, 0), new(3.7f, 4.6f, 3.5f)).Above(0, 0.8f);
        figure.Add(stem, Palette.Linen, "chest1", "head");
        // The face is laid on the stem's own shape, so the two must stay the same clay.
        figure.Part("obj").AddFace(stem, new(0, 4, 0), new(5.2f, 4.4f));
        // Only the upper half of the egg is kept, from 7.6 to its top at 12.2. The first spot,
        // 11.6 raised by 0.6, sits exactly there.
        var cap = Egg(new(0, 7.6f, -0.8f), new(6, 4.6f, 5.6f)).Above(7.6f, 0.8f);
        figure.Add(cap, Palette.Plum, "head");
        foreach (var at in (Vector3[])[new(0, 11.6f, -0.8f), new(3.4f, 10.4f, 1), new(-3.2f, 10.2f, 1.6f), new(-1.6f, 10.6f, -4)])
            figure.Add(Ring(at + new Vector3(0, 0.6f, 0), 0.85f, 0.5f).Fine(0.35f), Palette.Mist, "head");

        figure.Clips = [.. plan.Clips(figure.Bones)];
        figure.Face = new(Palette.Linen, Palette.Ink)
        {
            Iris = Palette.Plum, EyeGap = 0.4f, EyeSize = new(0.15f, 0.11f), Slant = -14, BrowWidth = 0.1f, MouthWidth = 0.16f,
        };
        return figure;
    }
}
