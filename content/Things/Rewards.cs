/*
 * Makes the rewards that the result screen shows, and the crystals that mark the players' seats.
 * Each goes through Still with the finer Cell, except the seat crystals, which keep Still's usual
 * one. Runes, seals and ores have one shape in several colours, passed on as Tints. Things that
 * hover are built around a height of 9, while those the screen lifts start near the ground.
 */
using System.Numerics;
using Velmor.Content.Interface;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Things;

/// <summary>
/// What turns in the slots of the result screen, whose cameras see 8 units to all sides of a height of 9. Artifacts hover
/// there; materials, plans and crystals are lifted there by the screen.
/// </summary>
static class Rewards
{
    /// <summary>
    /// Finer than Still's usual 0.7.
    /// </summary>
    const float Cell = 0.5f;

    /// <summary>In the order of their items.</summary>
    static readonly Color32[] RuneColors =
        [Palette.Ember, Palette.Frost, Palette.Spark, Palette.Meadow, Palette.Rose, Palette.Sky, Palette.Marigold, Palette.Mist];

    /// <summary>
    /// Each colour becomes a tint by its place in the list, so one put in the middle moves the
    /// later ones.
    /// </summary>
    static readonly Color32[] SealColors =
        [Palette.Rose, Palette.Meadow, Palette.Ember, Palette.Marigold, Palette.Dusk, Palette.Crystal];

    static readonly Color32[] OreColors = [Palette.Honey, Palette.Iron, Palette.Sky, Palette.Snow, Palette.Gold, Palette.Crystal];

    [Bundle("f113"), Bundle("f113_anim")]
    static void Horn(BundleMaker bundle) => new Still(figure =>
    {
        // The rope thickens from 0.5 at the mouthpiece to 2 at the bell.
        var horn = Rope((new(-5, 12, 0), 0.5f), (new(-4.2f, 8.4f, 0), 1), (new(-1.6f, 6.2f, 0), 1.5f), (new(1.6f, 6.6f, 0), 2));
        var bell = Spun(default, 0.3f, (1.8f, 0), (2.3f, 2.6f), (3.3f, 4.6f)).Without(Ball(new(0, 5.8f, 0), 2.9f));
        figure.Add(horn, Paint.Rising(Palette.Straw, 6, Palette.Cream, 12));
        // The bell is spun upright at the origin, tilted there and then carried to the horn's
        // thick end at (1.6, 6.6, 0). Its foot, 1.8 wide, disappears in the horn's 2.
        figure.Add(bell.Turned(0, 0, -35).Moved(1.5f, 6.6f, 0), Palette.Fox);
        figure.Add(Ball(new(-5.1f, 12.6f, 0), 0.9f), Palette.Fox);
    }, Cell).Pack(bundle);

    [Bundle("f114"), Bundle("f114_anim")]
    static void Book(BundleMaker bundle) => new Still(figure =>
    {
        var part = figure.Part("obj");
        part.Add(Solid.Box(new(0.1f, 9, 0), new(7.4f, 9.6f, 2.4f), 0.2f), Palette.Paper);
        part.Add(Solid.Box(new(-3.7f, 9, 0), new(1, 10.4f, 3.6f), 0.4f), Palette.Plum);
        foreach (var side in (float[])[-1, 1])
        {
            // The pages end at 1.2 on both sides, just where the boards begin. Both boards carry
            // the ornament, as the book is seen from all around.
            part.Add(Solid.Box(new(0.2f, 9, side * 1.5f), new(8, 10.4f, 0.6f), 0.2f), Palette.Dusk);
            figure.Add(Cutout(new(0.3f, 9, side * 1.9f), 0.7f, 0.2f, new(-2, 0), new(0, 3), new(2, 0), new(0, -3)).Fine(0.3f),
                Palette.Gold);
        }
    }, Cell).Pack(bundle);

    [Bundle("f115"), Bundle("f115_anim")]
    static void Seal(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Spun(new(0, 4, 0), 0.4f, (3.9f, 0), (3.9f, 1.6f), (2, 3)), Palette.Iron);
        figure.Add(Ring(new(0, 7.4f, 0), 1.6f, 0.6f), Palette.Gold);
        // The handle and its ball are blended by 1, so the neck flows into the knob without an
        // edge.
        figure.Add(Limb(new(0, 7.5f, 0), new(0, 10, 0), 1.1f, 1.3f).With(Ball(new(0, 12.2f, 0), 2.5f), 1), Palette.Snow);
        figure.Add(Ball(new(0, 5.4f, 3.7f), 0.9f), Palette.Crystal);
    }, Cell) { Tints = SealColors }.Pack(bundle);

    [Bundle("f116"), Bundle("f116_anim")]
    static void Satchel(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Brick(new(0, 7.6f, 0), new(9, 7, 4.4f), 1.4f), Palette.Leather);
        figure.Add(Brick(new(0, 9.7f, 0.2f), new(9.5f, 3.8f, 4.9f), 1.4f), Palette.Honey);
        // The ring's middle lies level with the flap's top, at 9.7 + 1.9 = 11.6, so only its upper
        // half shows as the handle.
        figure.Add(Ring(default, 2.7f, 0.5f).Turned(90, 0, 0).Moved(0, 11.6f, 0), Palette.Bark);
        figure.Add(Ball(new(0, 8, 2.6f), 0.9f), Palette.Gold);
    }, Cell).Pack(bundle);

    [Bundle("f117"), Bundle("f117_anim")]
    static void Locket(BundleMaker bundle) => new Still(figure =>
    {
        // Mirrored, the slanting limb makes a heart: two wide lobes at height 9 that run together
        // in a point at 4.
        figure.Add(Limb(new(2, 9, 0), new(0, 4, 0), 2.5f, 0.7f).Twice(), Palette.Rose);
        figure.Add(Ring(default, 1.9f, 0.42f).Turned(90, 0, 0).Moved(0, 12.6f, 0).Fine(0.36f), Palette.Gold);
        foreach (var side in (float[])[-1, 1]) figure.Add(Ball(new(0, 7.8f, side * 1.5f), 0.9f), Palette.Gold);
    }, Cell).Pack(bundle);

    [Bundle("f121"), Bundle("f121_anim")]
    static void Rune(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Cutout(new(0, 9, 0), 3.4f, 1, new(-2.4f, 5.2f), new(2.6f, 5.4f), new(4.6f, 2), new(3.8f, -4.2f), new(-1, -5.4f),
            new(-4.4f, -3), new(-4.4f, 2.4f)), Palette.Snow);
        // The stone is 3.4 thick, so its faces lie at 1.7 to both sides. The strokes are centred
        // there and stand out by about half.
        foreach (var z in (float[])[-1.7f, 1.7f])
        {
            // One rope through three points draws the upper slant and the long staff; the limb
            // after it adds the lower slant.
            figure.Add(Rope((new(1.8f, 10.6f, z), 0.45f), (new(-0.9f, 12.2f, z), 0.45f), (new(-0.9f, 5.8f, z), 0.45f)).Fine(0.3f),
                Palette.Bark);
            figure.Add(Limb(new(-0.9f, 9.4f, z), new(1.8f, 7.6f, z), 0.45f, 0.45f).Fine(0.3f), Palette.Bark);
        }
    }, Cell) { Tints = RuneColors }.Pack(bundle);

    [Bundle("f125"), Bundle("f125_anim")]
    static void Ore(BundleMaker bundle) => new Still(figure =>
    {
        var middle = new Vector3(0, 3, 0);
        figure.Add(Brick(middle, new(8, 6, 6.6f), 1.2f).Turned(10, 30, 12, middle), Palette.Stone);
        // Each lump is turned about its own place, so the turn doesn't shift it out of the stone.
        // The single 2.8 makes it a cube.
        foreach (var at in (Vector3[])[new(2.4f, 5.4f, 1.6f), new(-1.8f, 6.2f, -0.6f), new(-1.6f, 2.6f, 3.4f), new(1.8f, 3, -3.4f)])
            figure.Add(Brick(at, new(2.8f), 0.3f).Turned(25, 20, 35, at).Fine(0.3f), Palette.Snow);
    }, Cell) { Tints = OreColors }.Pack(bundle);

    [Bundle("f126"), Bundle("f126_anim")]
    static void Material(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Egg(new(0, 1.8f, 0), new(4.4f, 3.6f, 4)).With(Spun(new(0, 4.6f, 0), 0.4f, (1.8f, 0), (2.9f, 1.8f)), 0.6f),
            Palette.Linen);
        figure.Add(Ring(new(0, 5.1f, 0), 2.2f, 0.45f), Palette.Brick);
        // The rope and the crystal both start at 6, below the sack's rim at 6.4, which hides their
        // lower ends.
        figure.Add(Rope((new(-0.8f, 6, 0), 1.1f), (new(-1.2f, 8, 0), 0.8f), (new(-2.8f, 9.4f, 0), 0.25f)), Palette.Snow);
        figure.Add(Limb(new(1, 6, 0.4f), new(2, 8.6f, 0.4f), 0.9f, 0.4f), Palette.Crystal);
    }, Cell).Pack(bundle);

    /// <summary>It lies on the ground, with its top towards z.</summary>
    [Bundle("f127"), Bundle("f127_anim")]
    static void Plan(BundleMaker bundle) => new Still(figure =>
    {
        var part = figure.Part("obj");
        part.Add(Solid.Box(new(0, 0, 1), new(8, 0.6f, 9), 0.2f), Palette.Sand, Surface.Glow);
        // The backing is 8.5 wide against the sheet's 8, so a dark edge of 0.25 shows along both
        // sides.
        part.Add(Solid.Box(new(0, -0.4f, 1), new(8.5f, 0.4f, 9), 0.1f), Palette.Ink);
        // The sheet runs from -3.5 to 5.5 in z, and the rollers lie just over its two ends.
        foreach (var z in (float[])[-3.6f, 5.6f])
        {
            figure.Add(Limb(new(-3.6f, 0.4f, z), new(3.6f, 0.4f, z), 0.9f, 0.9f), Palette.Linen);
            figure.Add(Ball(new(4.7f, 0.4f, z), 0.65f).Twice().Fine(0.3f), Palette.Brick);
        }
        // The drawing's bars reach from 0.25 to 0.55. The sheet ends at 0.3, so they are slightly
        // sunk in it and don't float.
        part.Add(Solid.Box(new(-1.8f, 0.4f, 1), new(0.7f, 0.3f, 5.4f), 0.1f), Palette.Dusk);
        part.Add(Solid.Box(new(-1.8f, 0.4f, -0.4f), new(2.4f, 0.3f, 0.6f), 0.1f), Palette.Dusk);
        foreach (var z in (float[])[-0.6f, 1, 2.6f]) part.Add(Solid.Box(new(1.6f, 0.4f, z), new(2.8f, 0.3f, 0.4f), 0.1f), Palette.FadedInk);
    }, Cell).Pack(bundle);

    [Bundle("f128"), Bundle("f128_anim")]
    static void Likeness(BundleMaker bundle) => new Still(figure =>
    {
        figure.Part("obj").Add(WorldSymbols.Cut(3, 3.8f, 6), Paint.Rising(Palette.Mist, -1, Palette.Frost, 7));
        // The ring is tilted by 18 degrees while still at the origin, then lifted to the middle of
        // the crystal.
        figure.Add(Ring(default, 4.6f, 0.36f).Turned(18, 0, 0).Moved(0, 3, 0).Fine(0.3f), Palette.Gold);
    }, Cell).Pack(bundle);

    /// <summary>Turns beside the points of a seat, in its colour.</summary>
    [Bundle("f135"), Bundle("f136"), Bundle("f137"), Bundle("f138")]
    static void PlayerCrystal(BundleMaker bundle)
    {
        // The seat comes from the bundle's own name: "f135" without its letter is 135 and gives
        // seat 0, "f138" gives 3. The names must stay one letter and a number, in an unbroken run
        // from 135, and SeatColors needs an entry for each.
        var color = HudPictures.SeatColors[int.Parse(bundle.Bundle.AsSpan(1)) - 135];
        // The seat's colour is purest at the lower tip and blends towards Snow at the top.
        var paint = Paint.Rising(color, -2, Pen.Mix(color, Palette.Snow, 0.75f), 3);
        // The layer sets the crystals apart from the other things here, which stay on layer 0.
        new Still(figure => figure.Part("obj").Add(WorldSymbols.Cut(0.4f, 1.9f, 3), paint)) { Layer = Layers.PlayerCrystals }.Pack(bundle);
    }
}
