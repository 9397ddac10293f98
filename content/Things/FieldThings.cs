/*
 * Makes the small things of the world, each from a delegate that fills a figure. The methods hand
 * it to Still, which adds what they have in common: a single root bone, a motionless clip and the
 * cell size. Soft shapes mostly go straight to the figure, while boxes and glowing surfaces go to
 * its "obj" part. Pot serves both pots, and the lantern alone changes its scene object after the
 * build, through Finish.
 */
using System.Numerics;
using Velmor.Content.Places;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using Velmor.Game.Effects;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Things;

/// <summary>Small things that lie about, are carried, or are picked up. They stand on the origin.</summary>
static class FieldThings
{
    /// <summary>
    /// The board and the well take a cell of 2.2 in place of Still's usual 0.7; their shapes come
    /// from Board and Well.
    /// </summary>
    [Bundle("f001"), Bundle("f001_anim")]
    static void NoticeBoard(BundleMaker bundle) => new Still(f => new Board().Shape(f), 2.2f).Pack(bundle);

    [Bundle("f003"), Bundle("f003_anim")]
    static void VillageWell(BundleMaker bundle) => new Still(f => new Well().Shape(f), 2.2f).Pack(bundle);

    [Bundle("f004"), Bundle("f004_anim")]
    static void Signpost(BundleMaker bundle) => new Still(figure =>
    {
        // The post reaches from -0.5 to 16.5, so its foot sinks half a unit into the ground.
        figure.Part("obj").Add(Solid.Box(new(0, 8, 0), new(1.8f, 17, 1.8f), 0.5f), Palette.Bark);
        // The outline's fourth point, at x 7.6 between the two corners at 5, makes the tip that
        // shows the way.
        figure.Add(Cutout(new(0, 0, 1), 1.2f, 0.4f, new(-5, 11), new(-5, 15), new(5, 15), new(7.6f, 13), new(5, 11)).Fine(1),
            Palette.Linen);
    }).Pack(bundle);

    [Bundle("f005"), Bundle("f005_anim")]
    static void OldStatue(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Spun(default, 0.6f, (5, 0), (4.4f, 3)), Palette.Slate);
        // Twice mirrors the one arm to the other side. Both arms end at (0, 8, 3), just behind the
        // gem, so the statue seems to hold it; move the two together.
        figure.Add(Egg(new(0, 7, 0), new(3, 4.4f, 2.6f)).With(Egg(new(0, 12.4f, 0.4f), new(2.4f, 2.3f, 2.2f)), 0.8f)
            .With(Limb(new(2, 9, 1), new(0, 8, 3), 0.9f, 0.8f).Twice(), 0.5f), Palette.Stone);
        figure.Part("gem").Add(Ball(new(0, 8.4f, 3.8f), 1.2f), Palette.Crystal, Surface.Glow);
    }).Pack(bundle);

    [Bundle("f006"), Bundle("f006_anim")]
    static void FloorPlate(BundleMaker bundle) => new Still(figure =>
    {
        figure.Part("obj").Add(Solid.Box(new(0, 0.2f, 0), new(15, 0.8f, 15), 0.3f), Palette.Slate);
        // The lower plate ends at 0.6 and this one at 1, which leaves a step of 0.4 around the
        // middle.
        figure.Part("obj").Add(Solid.Box(new(0, 0.6f, 0), new(11, 0.8f, 11), 0.3f), Palette.Marigold);
    }).Pack(bundle);

    [Bundle("f007"), Bundle("f007_anim")]
    static void WarpRing(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Ring(new(0, 0.4f, 0), 8, 1.1f), Palette.Stone);
        figure.Part("obj").Add(Ring(new(0, 0.6f, 0), 5, 0.6f), Palette.Crystal, Surface.Glow);
    }).Pack(bundle);

    [Bundle("f009"), Bundle("f009_anim")]
    static void Weight(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Spun(default, 0.8f, (3.2f, 0.6f), (2.4f, 4.6f)), Palette.Stone);
        // The ring is made at the origin, set upright there and only then lifted. Moved first, it
        // would swing around the origin and end up at z 6 instead of y 6.
        figure.Add(Ring(default, 1.3f, 0.4f).Turned(90, 0, 0).Moved(0, 6, 0).Fine(0.4f), Palette.Marigold);
    }).Pack(bundle);

    /// <summary>Gathers the warmth of the places where it is put down.</summary>
    [Bundle("f010"), Bundle("f010_anim"), Bundle("f051"), Bundle("f051_anim")]
    static void RoadLantern(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Spun(default, 0.3f, (2.6f, 0), (2, 1)).Fine(0.8f), Palette.Gold);
        figure.Part("obj").Add(Solid.Beam(new(0, 1, 0), new(0, 7.4f, 0), 2.7f, 2.7f, 1.1f),
            Paint.Rising(Palette.Teal, 1, Palette.Crystal, 6), Surface.Glow);
        // Each bar starts 1.9 from the middle, bulges to 2.09 around the glass and closes in to
        // 0.95 under the handle.
        foreach (var (x, z) in ((float, float)[])[(1.9f, 0), (-1.9f, 0), (0, 1.9f), (0, -1.9f)])
            figure.Add(Rope((new(x, 0.8f, z), 0.24f), (new(x * 1.1f, 4.5f, z * 1.1f), 0.22f), (new(x * 0.5f, 8, z * 0.5f), 0.24f))
                .Fine(0.42f), Palette.Gold);
        figure.Add(Ring(default, 0.9f, 0.24f).Turned(90, 0, 0).Moved(0, 9.2f, 0).Fine(0.36f), Palette.Gold);
        // Finish gets the built scene object, where the material can be exchanged.
        figure.Finish = root => MirrorTheParty(root, bundle);
    }).Pack(bundle);

    static void MirrorTheParty(SceneObject lantern, BundleMaker bundle)
    {
        // The anchor sits at the middle of the lantern's glass, not at its foot.
        lantern.Add<ReflectionAnchor>().center = new(0, 4.5f, 0);
        var materials = lantern.Find("obj")!.Get<Renderer>()!.Materials;
        // The glow material's slot is looked up, so the order of the materials doesn't matter, but
        // "obj" must have a glowing surface. Without one, IndexOf gives -1 and the assignment
        // throws.
        materials[Array.IndexOf(materials, bundle.Get<Material>("resources:glow"))] = bundle.Get<Material>("resources:mirroring");
    }

    [Bundle("f013"), Bundle("f013_anim")]
    static void WaterPot(BundleMaker bundle) => Pot(Palette.Sky, Palette.Water).Pack(bundle);

    [Bundle("f014"), Bundle("f014_anim")]
    static void OilPot(BundleMaker bundle) => Pot(Palette.Leather, Palette.Coal).Pack(bundle);

    /// <summary>Sewn of cloth, for the catching game.</summary>
    [Bundle("f015"), Bundle("f015_anim")]
    static void PlayBall(BundleMaker bundle) => new Still(figure =>
    {
        // The bands are taken from this same ball, so they keep to its surface when its size
        // changes. The second one, from 5.3 to 6.4, runs past the ball's top at 6 and so becomes a
        // cap.
        var ball = Ball(new(0, 3, 0), 3);
        figure.Add(ball, Palette.Brick);
        figure.Add(ball.Band(2.2f, 3.8f, 0.15f).Fine(0.4f), Palette.Linen);
        figure.Add(ball.Band(5.3f, 6.4f, 0.15f).Fine(0.4f), Palette.Marigold);
    }).Pack(bundle);

    [Bundle("f020"), Bundle("f020_anim")]
    static void Pouch(BundleMaker bundle) => new Still(figure =>
    {
        // The egg reaches down to -0.2; Above(0) cuts that off and gives the pouch a flat bottom.
        figure.Add(Egg(new(0, 1.7f, 0), new(2, 1.9f, 1.8f)).With(Spun(new(0, 3.2f, 0), 0.2f, (0.6f, 0), (1.2f, 1.1f)), 0.4f).Above(0),
            Palette.Leather);
        figure.Add(Ring(new(0, 3.4f, 0), 0.8f, 0.22f).Fine(0.36f), Palette.Brick);
    }).Pack(bundle);

    [Bundle("f022"), Bundle("f022_anim"), Bundle("f034"), Bundle("f034_anim")]
    static void OreLump(BundleMaker bundle) => new Still(figure =>
    {
        // The cut at the ground comes after the turn. Made before it, the flat side would be
        // tilted along with the stone.
        figure.Add(Brick(new(0, 1.4f, 0), new(4, 3.2f, 3.4f), 0.7f).Turned(10, 30, 12, new(0, 1.4f, 0)).Above(0), Palette.Slate);
        foreach (var at in (Vector3[])[new(1.3f, 2.4f, 1), new(-1, 2.8f, 0.5f), new(0.2f, 1.6f, 1.9f)])
            figure.Part("obj").Add(Solid.Box(at, new(0.95f, 0.95f, 0.95f), 0.1f).Turned(0, 20, 0), Palette.Gold, Surface.Glow);
    }).Pack(bundle);

    [Bundle("f023"), Bundle("f023_anim")]
    static void Coins(BundleMaker bundle) => new Still(figure =>
    {
        // A pile of three, a pile of two and a single coin, stacked in steps of 0.5. Only the
        // topmost, at y 1, passes 0.8 and gets the brighter colour.
        foreach (var (x, y, z) in ((float, float, float)[])[(0, 0, 0), (0.2f, 0.5f, 0.1f), (-0.1f, 1, 0), (1.9f, 0, 0.7f),
            (1.8f, 0.5f, 0.8f), (-1.4f, 0, 1.2f)])
            figure.Add(Spun(new(x, y, z), 0.1f, (1, 0.1f), (1, 0.3f)).Fine(0.34f), y > 0.8f ? Palette.Spark : Palette.Gold);
    }).Pack(bundle);

    [Bundle("f008"), Bundle("f008_anim")]
    static void Key(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Ring(default, 1.3f, 0.38f).Turned(90, 0, 0).Moved(0, 6, 0).Fine(0.4f), Palette.Gold);
        figure.Add(Limb(new(0, 0.4f, 0), new(0, 4.6f, 0), 0.36f, 0.36f).Fine(0.4f), Palette.Gold);
        // The two teeth start at x 0.05, inside the shaft, so no gap shows between them.
        foreach (var y in (float[])[0.7f, 1.9f]) figure.Part("obj").Add(Solid.Box(new(0.8f, y, 0), new(1.5f, 0.6f, 0.5f), 0.1f),
            Palette.Gold);
    }).Pack(bundle);

    /// <summary>A stone that holds a spell. Its textures are the spells, in the order of their items.</summary>
    [Bundle("f018"), Bundle("f018_anim")]
    static void SpellStone(BundleMaker bundle) => new Still(figure =>
        figure.Part("obj").Add(WorldSymbols.Cut(2.8f, 2, 3.2f), Paint.Rising(Palette.Stone, 0, Palette.Snow, 5)))
    {
        Tints = [Palette.Ember, Palette.Frost, Palette.Spark, Palette.Mist, Palette.Meadow, Palette.Sky, Palette.Rose],
    }.Pack(bundle);

    /// <summary>Breaks for its owner when he falls.</summary>
    [Bundle("f033"), Bundle("f033_anim")]
    static void LifeFeather(BundleMaker bundle) => new Still(figure =>
    {
        // The feather is turned about its own middle and so leans in place. The quill runs through
        // the same point at about the same slant, which keeps the two in line.
        var middle = new Vector3(0, 3.4f, 0);
        figure.Part("obj").Add(Egg(middle, new(1.5f, 3.2f, 0.4f)).Turned(0, 0, -28, middle).Fine(0.36f),
            Paint.Rising(Palette.Ember, 1, Palette.Spark, 6), Surface.Glow);
        figure.Add(Rope((new(-2.1f, -0.2f, 0), 0.3f), (new(0, 3.4f, 0), 0.5f), (new(1.2f, 5.8f, 0), 0.3f)).Fine(0.36f), Palette.Brick);
    }).Pack(bundle);

    [Bundle("f039"), Bundle("f039_anim")]
    static void SealedUrn(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Spun(default, 0.4f, (1.6f, 0), (3.2f, 3.6f), (2.2f, 6.4f), (2.6f, 7.4f)), Palette.Teal);
        // The band is cut from the urn's lower profile. Its first three points must match the
        // body's, or the band sinks into the wall or floats off it.
        figure.Add(Spun(default, 0.3f, (1.6f, 0), (3.2f, 3.6f), (2.2f, 6.4f)).Band(3.2f, 4.4f, 0.4f), Palette.Gold);
        figure.Add(Spun(new(0, 7.6f, 0), 0.3f, (2.4f, 0), (0.6f, 1.4f)).With(Ball(new(0, 9.4f, 0), 0.7f), 0.2f), Palette.Brick);
    }).Pack(bundle);

    [Bundle("f043"), Bundle("f043_anim")]
    static void BurstSeed(BundleMaker bundle) => new Still(figure =>
    {
        var seed = Ball(new(0, 2.4f, 0), 2.3f);
        figure.Add(seed, Palette.Coal);
        // The band from 2 to 2.8 lies evenly about the seed's middle at 2.4.
        figure.Part("obj").Add(seed.Band(2, 2.8f, 0.25f).Fine(0.42f), Palette.Ember, Surface.Glow);
        figure.Add(Rope((new(0, 4.4f, 0), 0.32f), (new(0.5f, 5.6f, 0), 0.26f), (new(1.5f, 6, 0), 0.22f)).Fine(0.36f), Palette.Linen);
        // The spark sits at the loose end of the fuse, which stops at (1.5, 6, 0).
        figure.Part("obj").Add(Ball(new(1.8f, 6.1f, 0), 0.5f).Fine(0.3f), Palette.Spark, Surface.Glow);
    }).Pack(bundle);

    [Bundle("f077"), Bundle("f077_anim")]
    static void Scroll(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Limb(new(-2.6f, 1, 0), new(2.6f, 1, 0), 0.95f, 0.95f), Palette.Paper);
        foreach (var side in (float[])[-1, 1]) figure.Add(Ball(new(side * 3.6f, 1, 0), 0.62f).Fine(0.4f), Palette.Brick);
        // A radius of 0.98 against the roll's 0.95 lets the ribbon lie on the paper. The turn by
        // 90 degrees wraps it around the roll's long axis.
        figure.Add(Ring(default, 0.98f, 0.2f).Turned(0, 0, 90).Moved(0, 1, 0).Fine(0.34f), Palette.Brick);
    }).Pack(bundle);

    static Still Pot(Color32 clay, Velmor.Engine.Color32 content) => new(figure =>
    {
        var pot = Spun(default, 0.5f, (1.8f, 0), (3.3f, 3.2f), (1.7f, 6), (2.4f, 7));
        // The ball hollows the neck down to 7.6 - 1.6 = 6, just where the disc of the content
        // begins. The pot isn't hollow below that.
        figure.Add(pot.Without(Ball(new(0, 7.6f, 0), 1.6f)), clay);
        figure.Add(Spun(new(0, 6, 0), 0.1f, (1.5f, 0), (1.5f, 0.2f)).Fine(0.5f), content);
        foreach (var side in (float[])[-1, 1]) figure.Add(Rope((new(side * 2.4f, 5.9f, 0), 0.36f), (new(side * 4, 5.4f, 0), 0.34f),
            (new(side * 3.5f, 3.8f, 0), 0.36f)).Fine(0.42f), Palette.Linen);
    });
}

/// <summary>A thing of one bone that only ever stands there.</summary>
sealed class Still(Action<Figure> shape, float cell = 0.7f) : Model
{
    /// <summary>
    /// Stays 0 unless the initializer sets it, as the player crystals do.
    /// </summary>
    public int Layer { get; init; }

    /// <summary>
    /// Empty unless given; a thing with tints lists them in the initializer after its delegate.
    /// </summary>
    public IReadOnlyList<Velmor.Engine.Color32> Tints { get; init; } = [];

    public override Figure Shape()
    {
        var figure = new Figure { Cell = cell, Layer = Layer, Tints = Tints };
        figure.Bones.Add("root", null, default);
        // The root exists before the delegate runs, so shapes can be added without naming a bone.
        // The delegate may set Finish, but clips set in it are lost, because the next line
        // replaces them.
        shape(figure);
        // The pose is left untouched, so the clip holds the figure as it was built.
        figure.Clips = [Clips.Record(figure.Bones, "stand", 1, true, (_, _) => { })];
        return figure;
    }
}
