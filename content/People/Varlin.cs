using System.Numerics;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.People;

/// <summary>River folk: smooth skin, a fin like a sail on the head, a heavy tail, large flat feet.</summary>
abstract class Varlin(bool woman) : ModelSource
{
    readonly Color32 skin = woman ? Palette.Sky : Palette.Brook;
    readonly Color32 fin = woman ? Palette.Rose : Palette.Ember;

    readonly TwoLegs plan = new()
    {
        Head = 15.7f,
        Hips = 5.8f,
        HipWidth = 1.4f,
        Shoulders = 11,
        ShoulderWidth = 1.9f,
        Stoop = 0.9f,
        Arm = 6.2f,
        Manner = new() { Bounce = 0.8f, Sway = 2, ArmSwing = 1.1f, Lean = 22 },
    };

    public override Model Shape()
    {
        var figure = new Figure(Name);
        plan.Build(figure.Bones);
        figure.Bones.Add("tail1", "root", new(0, 5.2f, -1.6f), new(0, 3.6f, -4.4f));
        figure.Bones.Add("tail2", "tail1", new(0, 3.6f, -4.4f), new(0, 2.6f, -7.6f));
        var at = plan.HeadAt;
        var head = Egg(at, new(2.75f, 2.5f, 2.7f)).With(Egg(at + new Vector3(0, -1, 1.3f), new(2.5f, 1.35f, 2)), 0.9f);
        figure.Add(head, Paint.Rising(Palette.Cream, at.Y - 2.3f, skin, at.Y - 1.5f), "head");
        figure.Part("obj").AddFace(head, at + new Vector3(0, -0.3f, 0), new(4.5f, 3.8f));
        Fins(figure);
        Body(figure);
        Limbs.Arms(figure, plan, skin, skin, 0.85f, 0.85f, 0.95f);
        Feet(figure);
        return new(figure, [.. plan.Clips(figure.Bones)], new(skin, Palette.Ink) { Lashes = woman, EyeGap = 0.58f, EyeHeight = 0.16f, EyeSize = new(0.17f, 0.24f), Iris = Palette.Deep, BrowWidth = 0, MouthHeight = -0.4f, MouthWidth = 0.34f });
    }

    void Fins(Figure figure)
    {
        var at = plan.HeadAt;
        if (woman)
        {
            // Two fins that hang like plaits.
            foreach (var (_, side) in TwoLegs.Sides)
            {
                var root = at + new Vector3(side * 2.2f, 0.6f, -0.5f);
                figure.Add(Egg(root + new Vector3(side * 1.7f, -1.2f, -0.4f), new(1.3f, 3, 0.5f)).Turned(0, side * 20, side * 34, root).Fine(0.4f), fin, "head");
            }
            figure.Add(Ring(at + new Vector3(0, 1.3f, -0.1f), 2.4f, 0.35f).Turned(-10, 0, 0, at), Palette.Gold, "head");
            figure.Add(Ball(at + new Vector3(0, 1.65f, 2.4f), 0.55f), Palette.Snow, "head");
        }
        else
        {
            Vector2[] sail = [new(2.2f, 1.2f), new(2.6f, 3.4f), new(0.4f, 5.2f), new(-1.7f, 5), new(-3.6f, 3.2f), new(-4.2f, 0.2f), new(-2.6f, -1.4f), new(-1.2f, 0)];
            figure.Add(Cutout(default, 0.8f, 0.35f, sail).Turned(0, -90, 0).Moved(at.X, at.Y, at.Z - 0.2f).Fine(0.4f), Paint.Rising(skin, at.Y + 1.8f, fin, at.Y + 3.4f), "head");
        }
    }

    void Body(Figure figure)
    {
        var trunk = Limb(new(0, 5.6f, -0.2f), plan.Chest + new Vector3(0, 1, 0), 2.4f, 1.8f).With(Limb(plan.Chest, plan.HeadAt, 1.4f, 1.5f), 0.6f);
        figure.Add(trunk, Paint.Fronted(skin, Palette.Cream, 0.9f), "root", "chest1", "chest2", "neck");
        var tail = Rope((new(0, 5.2f, -1), 2), (new(0, 3.6f, -4.2f), 1.5f), (new(0, 2.5f, -7), 0.9f));
        figure.Add(tail, skin, "root", "tail1", "tail2");
        figure.Add(Egg(new(0, 2.9f, -8.4f), new(0.5f, 1.9f, 1.6f)).Fine(0.42f), fin, "tail2");
        // A poncho with a net of cord below it.
        var poncho = Spun(new(0, 0, plan.Stoop * 0.55f), 0.5f, (woman ? 3.3f : 3, woman ? 6.4f : 7.6f), (1.4f, 11.6f));
        figure.Add(poncho, woman ? Palette.Teal : Palette.Marigold, "chest1", "chest2");
        figure.Add(poncho.Band(woman ? 6.6f : 7.8f, woman ? 7.5f : 8.7f, 0.2f), Palette.Cream, "chest1", "chest2");
        figure.Add(Limb(new(0, 5.5f, -0.1f), new(0, 6.2f, -0.1f), 2.55f, 2.5f).Above(4.6f).Below(6.6f), Palette.Leather, "root");
    }

    void Feet(Figure figure)
    {
        foreach (var (letter, side) in TwoLegs.Sides)
        {
            figure.Add(Limb(plan.Hip(side), plan.Foot(side), 1.15f, 0.8f), skin, letter + "_leg", letter + "_shin");
            var foot = plan.Foot(side);
            var paddle = Egg(foot + new Vector3(0, -0.35f, 0.9f), new(1.35f, 0.6f, 1.9f));
            for (var toe = -1; toe <= 1; toe++) paddle = paddle.With(Ball(foot + new Vector3(toe * 0.95f, -0.35f, 2.5f - MathF.Abs(toe) * 0.35f), 0.52f), 0.4f);
            figure.Add(paddle.With(Ball(foot, 0.85f), 0.5f).Above(0), skin, letter + "_foot");
        }
    }
}

sealed class VarlinMan() : Varlin(woman: false)
{
    public override string Name => "c700";
}

sealed class VarlinWoman() : Varlin(woman: true)
{
    public override string Name => "c800";
}
