/*
 * Builds one four-legged figure and packs it in two colourings, so a change of shape shows in
 * both. Shape takes its measures from a FourLegs plan: the plan first builds the bones, then the
 * lumps are added and bound to those bones by name, and last the plan makes clips for the same
 * bones. Thorns works from the finished body lump, so the hedge follows the body's outline.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Creatures;

/// <summary>A bad-tempered beast that has rolled in every hedge of the valley and kept the best of each.</summary>
sealed class Brambler(Color32 hide, Color32 hedge, Color32 tips) : Model
{
    [Bundle("m002"), Bundle("m002_anim")]
    static void Make(BundleMaker bundle) => new Brambler(Palette.Leather, Palette.Pine, Palette.Leaf).Pack(bundle);

    [Bundle("m011"), Bundle("m011_anim")]
    static void MakeFrozen(BundleMaker bundle) => new Brambler(Palette.Dusk, Palette.Deep, Palette.Frost).Pack(bundle);

    public override Figure Shape()
    {
        var plan = new FourLegs
        {
            Hips = 4.2f,
            Length = 2.7f,
            Width = 2,
            Neck = new(0, 5.2f, 3),
            HeadAt = new(0, 5, 5.6f),
            Walk = 12,
            Run = 21,
        };
        var figure = new Figure { Tag = "Enemy" };
        plan.Build(figure.Bones);
        // The hedge in Thorns is derived from this lump, but the thorns and berries there repeat
        // its centre and radii as numbers and must be adjusted by hand.
        var body = Egg(new(0, 5.4f, -0.4f), new(3.7f, 3.5f, 4.6f));
        figure.Add(body, Paint.Rising(Palette.Linen, 2.6f, hide, 4), "root", "chest1");
        Thorns(figure, body);

        // The head's parts are offsets from this point, so moving HeadAt in the plan moves them
        // together.
        var at = plan.HeadAt;
        var head = Egg(at, new(2.5f, 2.3f, 2.4f))
            .With(Limb(at + new Vector3(0, -0.6f, 1.4f), at + new Vector3(0, -0.8f, 3.2f), 1.25f, 1.05f), 0.7f);
        figure.Add(head, hide, "head");
        figure.Add(Egg(at + new Vector3(0, -0.7f, 4.1f), new(1.05f, 0.85f, 0.5f)), Palette.Rose, "head");
        // Bound to "chin" and not to "head", so that the lower jaw can move by itself.
        figure.Add(Limb(at + new Vector3(0, -1.7f, 0.9f), at + new Vector3(0, -1.9f, 2.4f), 1, 0.75f), Palette.Linen, "chin");
        foreach (var (_, side) in TwoLegs.Sides)
        {
            figure.Add(Rope((at + new Vector3(side * 1, -1.5f, 2.6f), 0.42f), (at + new Vector3(side * 1.6f, -1, 3.3f), 0.36f),
                (at + new Vector3(side * 1.7f, 0.1f, 3.5f), 0.18f)).Fine(0.34f), Palette.Snow, "head");
            figure.Add(Ball(at + new Vector3(side * 1.35f, 0.5f, 1.75f), 0.52f).Fine(0.3f), Palette.Ink, "head");
            figure.Add(Ball(at + new Vector3(side * 1.3f, 0.72f, 2.18f), 0.17f).Fine(0.14f), Palette.Snow, "head");
            // The inner end is lower than the outer one, 1.25 against 1.55, which gives the scowl.
            figure.Add(Limb(at + new Vector3(side * 0.75f, 1.25f, 2.1f), at + new Vector3(side * 1.9f, 1.55f, 1.5f), 0.28f, 0.34f)
                .Fine(0.3f), Palette.Bark, "head");
            figure.Add(Egg(at + new Vector3(side * 2.2f, 1.6f, -0.2f), new(1, 0.95f, 0.5f)).Fine(0.4f), hide, "head");
        }
        foreach (var (side, front, bones) in FourLegs.Legs)
        {
            var leg = Limb(plan.Hip(side, front), plan.Foot(side, front), 1.3f, 0.95f)
                .With(Egg(plan.Foot(side, front) + new Vector3(0, -0.1f, 0.3f), new(1.05f, 0.75f, 1.2f)), 0.3f).Above(0);
            figure.Add(leg, Paint.Rising(Palette.Bark, 0.9f, hide, 1.5f), bones);
        }
        figure.Add(Rope((new(0, 5, -4.6f), 0.5f), (new(0, 5.6f, -5.8f), 0.4f), (new(0, 6.6f, -6), 0.55f)), Palette.Bark, "tail1");
        // Needs the bones that plan.Build added above.
        figure.Clips = [.. plan.Clips(figure.Bones)];
        return figure;
    }

    void Thorns(Figure figure, Clay body)
    {
        // A shell 0.35 thicker than the body, with an egg taken away that reaches up to 5.8, so
        // the belly stays bare.
        figure.Add(body.Grown(0.35f).Without(Egg(new(0, 2.6f, 1.4f), new(6, 3.2f, 7)), 0.6f), hedge, "root", "chest1");
        for (var row = 0; row < 4; row++)
        {
            // The rows hold 1, 4, 5 and 6 thorns, 16 together.
            var count = row == 0 ? 1 : 3 + row;
            for (var i = 0; i < count; i++)
            {
                // Fans a row from -1.15 to 1.15 radians about the top. A single thorn stands in
                // the middle, as the formula would divide zero by zero.
                var around = count == 1 ? 0 : (i / (count - 1f) - 0.5f) * 2.3f;
                var (sin, cos) = MathF.SinCos(around);
                // Rows lie 2 apart from front to back, and odd thorns stand 0.5 further forward,
                // so they don't form straight lines.
                var z = 2.6f - row * 2 + (i & 1) * 0.5f;
                // The last part is negative for each row, from -0.29 at the front to -2.39 at the
                // back, so the thorns lean backwards, the rear ones most.
                var outward = Vector3.Normalize(new(sin * 3.7f, cos * 3.5f, z * 0.35f - 1.2f));
                // Draws the roots inwards towards both ends, where the body narrows; at z = 2.6
                // the width shrinks to 0.87.
                var root = new Vector3(sin * 3.2f, 5.4f + cos * 3.1f, z - 0.4f) * new Vector3(1 - MathF.Abs(z) * 0.05f,
                    1 - MathF.Abs(z) * 0.03f, 1);
                // The first two rows follow the chest and the last two the root, so each thorn
                // stays stiff when the body bends.
                figure.Add(Limb(root, root + outward * 2.2f, 0.75f, 0.12f).Fine(0.42f),
                    Paint.Rising(hedge, root.Y, tips, root.Y + 2), z > -0.4f ? "chest1" : "root");
            }
        }
        foreach (var at in (Vector3[])[new(1.6f, 8.9f, 1), new(-1.9f, 8.6f, -1.4f), new(0.5f, 9, -2.8f)])
            figure.Add(Ball(at, 0.62f).Fine(0.35f), Palette.Brick, "root", "chest1");
    }
}
