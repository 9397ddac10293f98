/*
 * Makes food and drink, each from a few simple shapes handed to Still, which gives them their bone
 * and clip. Things that lie on the ground rest near height 0, and where a round shape would dip
 * below it, Above(0) often cuts it flat. Details such as stems and leaves take a finer cell than
 * the body, since they are thin.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Things;

/// <summary>Food and drink as they lie on the ground, shaped like their pictures in the bag.</summary>
static class Provisions
{
    [Bundle("f021"), Bundle("f021_anim"), Bundle("f061"), Bundle("f061_anim")]
    static void Apple(BundleMaker bundle) => new Still(figure =>
    {
        // The ball reaches down to 3.9 while the apple's top is at 4.3. That cuts a hollow 0.4
        // deep, softened at its edge, for the stem to stand in.
        figure.Add(Egg(new(0, 2.1f, 0), new(2.4f, 2.2f, 2.4f)).Without(Ball(new(0, 4.9f, 0), 1), 0.6f).Above(0),
            Paint.Rising(Palette.Brick, 2, Palette.Rose, 5));
        figure.Add(Limb(new(0, 3.6f, 0), new(0.4f, 5.6f, 0), 0.24f, 0.28f).Fine(0.34f), Palette.Bark);
        figure.Add(Egg(new(1.5f, 5.2f, 0), new(1.2f, 0.5f, 0.6f)).Fine(0.34f), Palette.Leaf);
    }).Pack(bundle);

    [Bundle("f024"), Bundle("f024_anim")]
    static void Cherries(BundleMaker bundle) => new Still(figure =>
    {
        foreach (var side in (float[])[-1, 1])
        {
            figure.Add(Ball(new(side * 1.8f, 1.5f, 0), 1.5f), Palette.Brick);
            // Both stems end at (0, 6, 0), which joins the pair; the leaf sits beside that point.
            figure.Add(Limb(new(side * 1.8f, 2.8f, 0), new(0, 6, 0), 0.24f, 0.24f).Fine(0.34f), Palette.Pine);
        }
        figure.Add(Egg(new(1.2f, 6.1f, 0), new(1.4f, 0.5f, 0.8f)).Fine(0.34f), Palette.Leaf);
    }).Pack(bundle);

    [Bundle("f025"), Bundle("f025_anim")]
    static void Grapes(BundleMaker bundle) => new Still(figure =>
    {
        // Six grapes lie at the bottom and three on top of them. They narrow to a single one at z
        // 2.2, the tip of the bunch, while the stem leaves at the other end.
        foreach (var (x, y, z) in ((float, float, float)[])[(0, 1, 2.2f), (-1.2f, 1.1f, 0.6f), (1.2f, 1.1f, 0.6f), (-1.9f, 1.2f, -1.1f),
            (0, 1.2f, -1), (1.9f, 1.2f, -1.1f), (-0.8f, 2.6f, -0.3f), (0.8f, 2.6f, -0.3f), (0, 2.4f, 1)])
            figure.Add(Ball(new(x, y, z), 1.15f), Palette.Plum);
        figure.Add(Limb(new(0, 2, -1.6f), new(0.2f, 3.6f, -3), 0.26f, 0.3f).Fine(0.34f), Palette.Bark);
        figure.Add(Egg(new(1.2f, 3.5f, -2.2f), new(1.4f, 0.4f, 1)).Fine(0.34f), Palette.Leaf);
    }).Pack(bundle);

    [Bundle("f026"), Bundle("f026_anim")]
    static void Carrot(BundleMaker bundle) => new Still(figure =>
    {
        // The root's underside is at 0 at the thick end and 0.25 at the thin one, so the carrot
        // lies almost level.
        figure.Add(Limb(new(-1.6f, 1.4f, 0), new(3.8f, 0.8f, 0), 1.4f, 0.55f), Palette.Ember);
        foreach (var z in (float[])[-1, 0, 1])
            figure.Add(Limb(new(-2.8f, 1.6f, 0), new(-4.8f, 2.4f, z * 1.5f), 0.3f, 0.55f).Fine(0.36f), Palette.Leaf);
    }).Pack(bundle);

    [Bundle("f027"), Bundle("f027_anim")]
    static void Potato(BundleMaker bundle) => new Still(figure =>
    {
        // The wide blend of 1 melts the egg and the ball into one uneven body.
        figure.Add(Egg(new(-0.6f, 1.6f, 0), new(2.4f, 1.7f, 1.9f)).With(Ball(new(1.6f, 1.7f, 0.3f), 1.5f), 1).Above(0), Palette.Honey);
        // These small balls sit about at the skin, so only part of each shows, as an eye of the
        // potato.
        foreach (var at in (Vector3[])[new(-0.8f, 3.1f, 0.6f), new(1.5f, 2.9f, 1), new(-1.6f, 1.7f, 1.7f)])
            figure.Add(Ball(at, 0.34f).Fine(0.3f), Palette.Bark);
    }).Pack(bundle);

    [Bundle("f028"), Bundle("f028_anim")]
    static void Corn(BundleMaker bundle) => new Still(figure =>
    {
        // Rising colours by height, not along the cob, so the lying cob is darker below and
        // brighter on top.
        figure.Add(Limb(new(-2, 1.4f, 0), new(3.6f, 1.2f, 0), 1.3f, 0.8f), Paint.Rising(Palette.Marigold, 0.4f, Palette.Spark, 2));
        foreach (var side in (float[])[-1, 1])
            figure.Add(Limb(new(-3.4f, 1.1f, 0), new(0.4f, 1.1f, side * 1.5f), 0.9f, 0.3f).Fine(0.4f), Palette.Leaf);
    }).Pack(bundle);

    [Bundle("f029"), Bundle("f029_anim")]
    static void Meat(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Limb(new(1.2f, 2, 0), new(-1.4f, 1.5f, 0), 2, 0.9f), Palette.Umber);
        // The bone starts where the meat ends, and the two knobs lie side by side at its far end.
        figure.Add(Limb(new(-1.4f, 1.5f, 0), new(-3.8f, 1.2f, 0), 0.45f, 0.45f).Fine(0.4f), Palette.Snow);
        foreach (var z in (float[])[-0.5f, 0.5f]) figure.Add(Ball(new(-4.2f, 1.2f, z), 0.65f).Fine(0.4f), Palette.Snow);
    }).Pack(bundle);

    [Bundle("f030"), Bundle("f030_anim")]
    static void Fish(BundleMaker bundle) => new Still(figure =>
    {
        // The fish lies on its side, from 0 to 2 in height, pale below and blue on top.
        figure.Add(Egg(new(0.8f, 1, 0), new(3.2f, 1, 1.9f)), Paint.Rising(Palette.Snow, 0.4f, Palette.Sky, 1.2f));
        foreach (var side in (float[])[-1, 1])
            figure.Add(Limb(new(-1.8f, 1, 0), new(-4, 1, side * 1.5f), 0.35f, 0.6f).Fine(0.36f), Palette.Teal);
        // One eye is enough, as the other side is on the ground.
        figure.Add(Ball(new(2.9f, 1.6f, 0.3f), 0.34f).Fine(0.28f), Palette.Ink);
    }).Pack(bundle);

    [Bundle("f031"), Bundle("f031_anim")]
    static void Bread(BundleMaker bundle) => new Still(figure =>
    {
        var loaf = Egg(new(0, 1.2f, 0), new(3.6f, 2.2f, 2)).Above(0);
        figure.Add(loaf, Palette.Fox);
        // Each cut is a strip of the loaf grown by 0.15, so it follows the crust. The bricks start
        // at height 2, which keeps the strips to the top.
        foreach (var x in (float[])[-1.7f, 0, 1.7f])
            figure.Add(loaf.Grown(0.15f).Within(Brick(new(x, 3, 0), new(0.6f, 2, 2.2f), 0.2f), 0.1f).Fine(0.34f), Palette.Cream);
    }).Pack(bundle);

    [Bundle("f032"), Bundle("f032_anim")]
    static void Bottle(BundleMaker bundle) => new Still(figure =>
    {
        var bottle = Spun(default, 0.4f, (1.7f, 0.4f), (1.8f, 3), (0.6f, 4.4f), (0.6f, 5.6f));
        // The quick change of colour between 2.6 and 3.2 makes the water's surface; there is no
        // separate shape for it.
        figure.Add(bottle, Paint.Rising(Palette.Water, 2.6f, Palette.Snow, 3.2f));
        figure.Add(Spun(new(0, 5.9f, 0), 0.2f, (0.6f, 0), (0.6f, 0.8f)).Fine(0.36f), Palette.Earth);
    }).Pack(bundle);
}
