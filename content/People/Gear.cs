/*
 * Adds things to wear to a figure that is already built. It finds head and neck from the figure's
 * bones, so the body's Shape must have run before. Each public method adds its pieces to that same
 * figure at once and returns this Gear, which lets LookAlikes chain several and take Figure at the
 * end. Hats are measured from Top and mostly scaled by girth, and they hang on the head bone,
 * while cape and pack hang on neck and chest. No bones are added, so clips made earlier still fit.
 */
using System.Numerics;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.People;

/// <summary>Hats, capes and the like, made to the measure of whoever wears them.</summary>
/// <param name="crown">How far above the middle of the head a hat sits.</param>
/// <param name="girth">The head's radius there, with its hair.</param>
/// <param name="front">How far the face is before the middle of the head.</param>
sealed class Gear(Figure figure, float crown, float girth, float front)
{
    /// <summary>
    /// Takes the middle of the head to lie 1.5 below the tip of the head bone; crown and front
    /// count from there. With a crown of 2.5, Top is 1 above the tip.
    /// </summary>
    readonly Vector3 head = figure.Bones["head"].Tip - new Vector3(0, 1.5f, 0);
    readonly Vector3 neck = figure.Bones["neck"].At;

    public Figure Figure => figure;

    Vector3 Top => head + new Vector3(0, crown, -0.2f);

    public Gear Brim(Color32 color) => OnHead(color, Spun(Top, 0.3f, (girth * 1.55f, 0), (girth * 1.4f, 0.25f)),
        Egg(Top + new Vector3(0, 0.5f, 0), new(girth * 0.92f, 2.1f, girth * 0.92f)).Above(Top.Y));

    public Gear Cone(Color32 color) =>
        OnHead(color, Spun(Top, 0.3f, (girth * 1.3f, 0), (girth * 0.85f, 0.6f), (girth * 0.55f, 2.2f), (0.1f, 4.6f)));

    public Gear TallHat(Color32 color) =>
        OnHead(color, Spun(Top, 0.3f, (girth * 1.2f, 0), (girth * 1.2f, 0.2f)),
            Spun(Top, 0.35f, (girth * 0.74f, 0), (girth * 0.82f, 3.4f)));

    public Gear Beret(Color32 color) => OnHead(color,
        Egg(Top + new Vector3(0.4f, 0.9f, 0), new(girth * 1.15f, 1.35f, girth * 1.1f)).Turned(0, 0, -10, Top),
        Limb(Top + new Vector3(0.6f, 2, 0), Top + new Vector3(0.9f, 2.9f, 0), 0.35f, 0.3f).Fine(0.3f));

    /// <summary>
    /// The shell is cut at its own middle, 0.5 below Top, which leaves the upper half as a dome.
    /// </summary>
    public Gear Helm(Color32 crest) =>
        OnHead(Palette.Iron, Egg(Top - new Vector3(0, 0.5f, 0), new(girth * 1.15f, 2.9f, girth * 1.15f)).Above(Top.Y - 0.5f))
            .OnHead(crest, Egg(Top + new Vector3(0, 2.3f, -0.6f), new(0.55f, 1.3f, girth * 0.85f)).Fine(0.42f));

    public Gear Band(Color32 color) => OnHead(color, Ring(Top - new Vector3(0, 0.5f, 0), girth * 1.02f, 0.5f).Fine(0.45f),
        Limb(Top + new Vector3(girth, -0.5f, -0.8f), Top + new Vector3(girth + 1.1f, -2.6f, -1.2f), 0.45f, 0.6f).Fine(0.45f));

    /// <summary>
    /// The spikes stand on a circle of the same 0.85 girth as the ring, so the two factors must
    /// change together.
    /// </summary>
    public Gear Crown(Color32 color) => OnHead(color, Ring(Top + new Vector3(0, 0.3f, 0), girth * 0.85f, 0.5f).Fine(0.42f))
        .OnHead(color, [.. Around(6, 0.85f).Select(at => Limb(at, at + new Vector3(0, 2.1f, 0), 0.55f, 0.28f).Fine(0.36f))]);

    public Gear Wreath(Color32 blossoms) => OnHead(Palette.Leaf, Ring(Top - new Vector3(0, 0.2f, 0), girth, 0.42f).Fine(0.42f))
        .OnHead(blossoms, [.. Around(8, 1.08f).Select(at => Ball(at, 0.68f).Fine(0.42f))]);

    public Gear Ribbon(Color32 color) =>
        OnHead(color, Egg(Top + new Vector3(1.4f, 1.7f, 0.6f), new(1.5f, 1, 0.6f)).Turned(0, 0, 14, Top).Twice().Fine(0.42f));

    public Gear Feather(Color32 color) =>
        OnHead(color, Egg(Top + new Vector3(-girth * 0.8f, 2.2f, 0), new(0.7f, 2.2f, 0.4f)).Turned(-12, 0, 16, Top).Fine(0.36f));

    public Gear Antlers(Color32 buds) => OnHead(Palette.Linen, Rope((Top + new Vector3(1.6f, 0.6f, 0), 0.5f),
            (Top + new Vector3(2.9f, 2.6f, 0), 0.4f), (Top + new Vector3(2.4f, 4.4f, 0), 0.28f)).Twice().Fine(0.36f))
        .OnHead(buds, Ball(Top + new Vector3(2.4f, 4.6f, 0), 0.6f).Twice().Fine(0.36f));

    public Gear Beard(Color32 color) =>
        OnHead(color, Limb(head + new Vector3(0, -3, front * 0.7f), head + new Vector3(0, -5.6f, front * 1.05f), 1.5f, 0.5f));

    public Gear Spectacles(Color32 color)
    {
        // Lies 0.05 before the face so that the rims don't sink into it.
        var eye = head + new Vector3(1.08f, -0.15f, front + 0.05f);
        // A ring lies flat, as the hat bands use it, so it is turned upright about its own centre
        // before Twice makes the pair.
        return OnHead(color, Ring(eye, 0.92f, 0.16f).Turned(90, 0, 0, eye).Twice().Fine(0.2f));
    }

    public Gear Cape(Color32 color)
    {
        // Heights are shares of the neck's: with a neck at 10 the hem is at 3.6 and the top at 3.6
        // + 6.2 = 9.8, just under it.
        var hem = neck with { Y = neck.Y * 0.36f };
        var cloth = Spun(hem - new Vector3(0, 0, 0.5f), 0.4f, (girth * 1.05f, 0), (girth * 0.8f, neck.Y * 0.52f), (1.2f, neck.Y * 0.62f));
        // Spun cloth closes all round; the brick takes the front away and leaves what hangs
        // behind.
        figure.Add(cloth.Without(Brick(hem + new Vector3(0, 0, 4.4f), new(14, 30, 10), 0.3f)), color, "chest1", "chest2");
        figure.Add(Ring(neck + new Vector3(0, -0.1f, 0.1f), girth * 0.56f, 0.75f), color, "neck", "chest2");
        return this;
    }

    public Gear Pack(Color32 roll)
    {
        var at = neck + new Vector3(0, -2, -3);
        figure.Add(Brick(at, new(4, 3.8f, 2.2f), 0.7f), Palette.Leather, "chest2");
        figure.Add(Limb(at + new Vector3(-2.9f, 2, -0.3f), at + new Vector3(2.9f, 2, -0.3f), 0.9f, 0.9f), roll, "chest2");
        return this;
    }

    /// <summary>
    /// Spaces points evenly on a level circle around Top, the first one straight ahead because sine
    /// goes to X and cosine to Z. Six points are 60 degrees apart, and a count of zero gives none.
    /// </summary>
    IEnumerable<Vector3> Around(int count, float part) => Enumerable.Range(0, count)
        .Select(i => MathF.SinCos(i * MathF.Tau / count))
        .Select(way => Top + new Vector3(way.Sin, 0, way.Cos) * girth * part);

    Gear OnHead(Color32 color, params Clay[] pieces)
    {
        foreach (var piece in pieces) figure.Add(piece, color, "head");
        return this;
    }
}
