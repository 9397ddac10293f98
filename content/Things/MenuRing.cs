/*
 * Makes the things shown in the menu's ring, each as a RingThing filled by a delegate. Since the
 * ring turns them, depth and placing are chosen for the turned view: groups stand on a diagonal,
 * and flat things are turned back by Ahead or Paper. Wheel, Cog and Pawn build the pieces that
 * occur more than once, around a hub or a foot that the caller gives.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Things;

/// <summary>
/// The things that stand in the ring of the world map's menu, beside the <see cref="Diary"/>. They are about twelve high.
/// </summary>
static class MenuRing
{
    /// <summary>The ring turns most things by 45 degrees; what is flat is turned most of the way back.</summary>
    const float TurnedBack = -32;

    [Bundle("f110"), Bundle("f110_anim")]
    static void Wagon(BundleMaker bundle) => new RingThing(figure =>
    {
        figure.Part("obj").Add(Solid.Box(new(0, 4.2f, 0), new(7, 2.6f, 10.4f), 0.4f), Palette.Leather);
        // The hood is cut off at 5.2, below the top of the wagon's bed at 5.5, so no gap shows
        // between them.
        var hood = Brick(new(0, 7.6f, 0), new(7.6f, 8.4f, 9.8f), 3.2f).Above(5.2f);
        figure.Add(hood.Without(Egg(new(0, 7.2f, 5), new(2.2f, 2.8f, 2))), Palette.Cream);
        // The opening's hollow goes back to z 3, and this dark shape comes forward to 3.7. It
        // covers the back of the hollow, which then looks like a deep inside.
        figure.Add(Egg(new(0, 7.2f, 3), new(2.2f, 2.8f, 0.7f)), Palette.Coal);
        foreach (var z in (float[])[-2, 2])
            figure.Add(hood.Grown(0.2f).Within(Brick(new(0, 8, z), new(10, 10, 1.2f), 0.1f)), Palette.Brick);
        foreach (var x in (float[])[-4, 4])
        foreach (var z in (float[])[-3, 3])
            Wheel(figure, new(x, 2.5f, z));
        figure.Add(Limb(new(2, 3.6f, 5), new(1.6f, 2.6f, 8.6f), 0.4f, 0.36f).Twice().Fine(0.4f), Palette.Bark);
    }).Pack(bundle);

    [Bundle("f141"), Bundle("f141_anim")]
    static void Friends(BundleMaker bundle) => new RingThing(figure =>
    {
        // The two stand on the diagonal of x and z; after the ring's 45 degrees they are side by
        // side.
        Pawn(figure, new(-1.7f, 0, -1.7f), 1, Palette.Teal);
        Pawn(figure, new(1.8f, 0, 1.8f), 0.82f, Palette.Marigold);
    }).Pack(bundle);

    [Bundle("f139"), Bundle("f139_anim")]
    static void Letter(BundleMaker bundle) => new RingThing(figure =>
    {
        Paper(Solid.Box(new(0.6f, 6.8f, -0.9f), new(10, 7, 0.5f)), Palette.Sky);
        Paper(Solid.Box(new(0, 4.6f, 0), new(11, 7.4f, 1), 0.4f), Palette.Paper);
        // Two beams from the upper corners meet at the middle of the front face and draw the flap.
        foreach (var x in (float[])[-5, 5]) Paper(Solid.Beam(new(x, 7.8f, 0.5f), new(0, 4.2f, 0.5f), 0.3f, 0.2f), Palette.Earth);
        figure.Add(Ahead(Egg(new(0, 4.4f, 1), new(1.3f, 1.3f, 0.5f)).Fine(0.25f)), Palette.Brick);

        // The pieces turn about the origin, not about themselves, which keeps the sheets and the
        // flap together.
        void Paper(Shell sheet, Color32 color) => figure.Part("obj").Add(sheet.Turned(0, TurnedBack, 0), color);
    }).Pack(bundle);

    [Bundle("f067"), Bundle("f067_anim")]
    static void Cogs(BundleMaker bundle) => new RingThing(figure =>
    {
        Cog(figure, new(1.8f, 4.4f, 0), 2.4f, 8, Palette.Iron);
        // The hubs are about 6.3 apart, less than the 4.5 and 3.15 that the teeth reach, so the
        // cogs mesh.
        Cog(figure, new(-3.1f, 8.3f, 0), 1.5f, 6, Palette.Gold);
    }).Pack(bundle);

    [Bundle("f143"), Bundle("f143_anim")]
    static void Hourglass(BundleMaker bundle) => new RingThing(figure =>
    {
        // The glass is narrowest at 3.8. The colour changes between 1.6 and 3.6, below that waist,
        // so the sand seems to lie in the lower half.
        figure.Add(Spun(new(0, -0.6f, 0), 0.2f, (2.4f, 0), (2.3f, 2), (0.5f, 4.4f), (2.3f, 6.8f), (2.4f, 8.8f)),
            Paint.Rising(Palette.Marigold, 1.6f, Palette.Frost, 3.6f));
        foreach (var y in (float[])[-1.6f, 8.2f]) figure.Add(Spun(new(0, y, 0), 0.3f, (3.8f, 0.2f), (3.8f, 0.8f)), Palette.Leather);
        figure.Add(Ahead(Limb(new(3.2f, -0.6f, 0), new(3.2f, 8.2f, 0), 0.4f, 0.4f).Twice().Fine(0.4f)), Palette.Gold);
    }).Pack(bundle);

    [Bundle("f142"), Bundle("f142_anim")]
    static void Campfire(BundleMaker bundle) => new RingThing(figure =>
    {
        // Turned by the ring, these two come to stand left and right, and the next two behind
        // them, raised by 2 to be seen. The hearth comes to the front.
        Pawn(figure, new(-3.4f, 0, -3), 0.7f, Palette.Brick);
        Pawn(figure, new(3, 0, 3.4f), 0.7f, Palette.Fern);
        Pawn(figure, new(0.6f, 2, -2.8f), 0.85f, Palette.Dusk);
        Pawn(figure, new(3.2f, 2, -0.2f), 0.8f, Palette.Plum);
        var hearth = new Vector3(-1.8f, 0, 1.8f);
        figure.Add(Ring(hearth, 1.9f, 0.6f), Palette.Bark);
        var flame = Egg(hearth + new Vector3(0, 1.6f, 0), new(1.6f, 1.9f, 1.6f))
            .With(Limb(hearth + new Vector3(0, 2.4f, 0), hearth + new Vector3(0.3f, 5.2f, 0), 1.1f, 0.2f), 0.7f);
        figure.Part("obj").Add(flame, Paint.Rising(Palette.Ember, 1, Palette.Spark, 4.5f), Surface.Glow);
    }).Pack(bundle);

    static Clay Ahead(Clay flat) => flat.Turned(0, TurnedBack, 0);

    static void Wheel(Figure figure, Vector3 hub)
    {
        figure.Add(Ring(hub, 2.1f, 0.45f).Turned(0, 0, 90, hub).Fine(0.42f), Palette.Bark);
        figure.Add(Egg(hub, new(0.35f, 1.9f, 1.9f)).Fine(0.42f), Palette.Straw);
        figure.Add(Ball(hub, 0.7f).Fine(0.42f), Palette.Brick);
    }

    static void Cog(Figure figure, Vector3 hub, float radius, int teeth, Color32 metal)
    {
        figure.Add(Ring(hub, radius, radius * 0.45f).Turned(90, 0, 0, hub), metal);
        for (var i = 0; i < teeth; i++)
        {
            // The tooth is made above the hub and then turned about it, so eight teeth stand 45
            // degrees apart.
            var tooth = Brick(hub + new Vector3(0, radius * 1.5f, 0), new(1.5f, 1.8f, 1.5f), 0.3f);
            figure.Add(tooth.Turned(0, 0, i * 360f / teeth, hub), metal);
        }
    }

    static void Pawn(Figure figure, Vector3 foot, float size, Color32 cloth)
    {
        // The head's lower edge, at 5.6 times the size, dips into the robe, which ends at 6 times;
        // the collar hides the seam.
        var head = foot + new Vector3(0, 7.6f * size, 0);
        figure.Add(Spun(foot, 0.4f, (2.4f * size, 0), (1 * size, 6 * size)), cloth);
        figure.Add(Ball(head, 2 * size), Palette.Peach);
        figure.Add(Ring(head - new Vector3(0, 2 * size, 0), 1.2f * size, 0.5f * size).Fine(0.36f), Palette.Cream);
        // The brim's height of 1 doesn't scale, but the tip's does. At a size of 0.7 the tip is at
        // 1.68; below about 0.42 the profile would no longer rise.
        figure.Add(Spun(head + new Vector3(0, 0.9f * size, 0), 0.3f, (2.2f * size, 0), (1.2f * size, 1), (0.2f, 2.4f * size)), cloth);
    }
}
