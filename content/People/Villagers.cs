/*
 * Builds the town villagers for the game's bundles. A method marked with bundle names wraps a
 * numbered tribe model in a Villager, together with a callback that adds this person's own shapes,
 * and packs the result. Villager.Shape first lets the tribe model make its figure, then hands that
 * figure and the middle of its head to the callback. Shapes for the head are placed from that
 * point, those for back and belt in the figure's own coordinates, with the front toward positive
 * z. Smith and Magpie hold what two villagers share.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.People;

/// <summary>People of the towns: looks of the four tribes, each with something of its own on head, back or belt.</summary>
static class Villagers
{
    /// <summary>Members can take the looks of these three.</summary>
    public static readonly Outfit BessasOutfit = new(Palette.Peach, Palette.Brick, Palette.Fern, Palette.Linen),
        InasOutfit = new(Palette.Honey, Palette.Coal, Palette.Leaf, Palette.Marigold),
        SaelsOutfit = new(Palette.Sky, Palette.Rose, Palette.Dusk, Palette.Gold);

    /// <summary>
    /// The hat is three turned pieces, each a list of radius and height pairs: brim, crown and
    /// band. They share one axis, set back by 0.2.
    /// </summary>
    [Bundle("n101"), Bundle("n101_anim")]
    static void Mayor(BundleMaker bundle) => new Villager(new Dovran(204), (figure, head) =>
    {
        figure.Add(Spun(head + new Vector3(0, 2.6f, -0.2f), 0.3f, (3.6f, 0), (3.4f, 0.25f)), Palette.Dusk, "head");
        // The crown starts at 2.8, a little under the brim's top at 2.6 + 0.25 = 2.85, so that no
        // gap shows between them.
        figure.Add(Spun(head + new Vector3(0, 2.8f, -0.2f), 0.4f, (2, 0), (2.2f, 3.2f)), Palette.Dusk, "head");
        // The band must be wider than the crown to be seen: 2.35 against about 2 at this height.
        figure.Add(Spun(head + new Vector3(0, 3.1f, -0.2f), 0.15f, (2.35f, 0), (2.4f, 0.6f)), Palette.Gold, "head");
    }).Pack(bundle);

    [Bundle("n102"), Bundle("n102_anim")]
    static void Bessa(BundleMaker bundle) => new Villager(new Dovran(203, BessasOutfit), (figure, head) =>
    {
        figure.Add(Spun(head + new Vector3(0, 2.5f, -0.3f), 0.4f, (2.3f, 0), (2.2f, 1)), Palette.Snow, "head");
        figure.Add(Egg(head + new Vector3(0, 4.6f, -0.3f), new(3.1f, 1.5f, 2.9f))
            .With(Ball(head + new Vector3(1.2f, 5.2f, 0.4f), 1.2f), 0.6f), Palette.Snow, "head");
        // The apron is a turned skirt cut by a block that reaches from -2.2 to 2.2 in x and begins
        // at z = 1, so only its front piece stays. It follows the root and not the head.
        figure.Add(Spun(default, 0.35f, (3.4f, 3.6f), (2.9f, 6.6f)).Within(Brick(new(0, 5, 4), new(4.4f, 5, 6), 0.6f)), Palette.Snow,
            "root");
    }).Pack(bundle);

    [Bundle("n103"), Bundle("n103_anim")]
    static void Orrick(BundleMaker bundle) => Smith(102, Palette.Brick).Pack(bundle);

    // Ina's father has her skin, and wears her colour.
    [Bundle("n104"), Bundle("n104_anim")]
    static void Pell(BundleMaker bundle) =>
        new Villager(new Dovran(100, new(Palette.Honey, Palette.Snow, Palette.Bark, Palette.Leaf)), (figure, head) =>
        {
            // The beard narrows from 1.6 to 0.5 as it goes down and forward from the chin.
            figure.Add(Limb(head + new Vector3(0, -3, 2), head + new Vector3(0, -6, 3.1f), 1.6f, 0.5f), Palette.Snow, "head");
            Magpie(figure, head);
        }).Pack(bundle);

    [Bundle("n105"), Bundle("n105_anim")]
    static void Lunn(BundleMaker bundle) => new Villager(new Pimsy(302), (figure, head) =>
    {
        // Box, roll and the golden egg are placed from this one point, so moving it moves the
        // whole pack.
        var pack = new Vector3(0, 7.2f, -2.9f);
        figure.Add(Brick(pack, new(4.2f, 4.6f, 2.6f), 0.8f), Palette.Leather, "chest2");
        // The box ends 2.3 above its middle. The roll lies at 2.8 with a radius of 0.95, so it
        // sinks into the lid by 0.45.
        figure.Add(Limb(pack + new Vector3(-2.6f, 2.8f, 0), pack + new Vector3(2.6f, 2.8f, 0), 0.95f, 0.95f), Palette.Brick, "chest2");
        figure.Add(Egg(pack + new Vector3(2.4f, -0.6f, -0.3f), new(0.8f, 1.1f, 0.8f)), Palette.Gold, "chest2");
        figure.Add(Spun(head + new Vector3(0, 2.1f, 0), 0.35f, (1.9f, 0), (1.3f, 1.5f)), Palette.Fern, "head");
    }).Pack(bundle);

    // The spoon sticks out behind his back.
    [Bundle("n106"), Bundle("n106_anim")]
    static void Wick(BundleMaker bundle) => new Villager(new Pimsy(304), (figure, head) =>
    {
        figure.Add(Ring(head + new Vector3(0, 1.4f, -0.2f), 2.4f, 0.45f).Fine(0.45f), Palette.Brick, "head");
        figure.Add(Limb(new(1, 4.4f, -2), new(4.2f, 10, -1.6f), 0.3f, 0.3f).Fine(0.32f), Palette.Iron, "chest2");
        // The handle ends at (4.2, 10), which is inside this egg, so bowl and handle join.
        figure.Add(Egg(new(4.7f, 11, -1.6f), new(1, 1.3f, 0.45f)).Fine(0.36f), Palette.Iron, "chest2");
    }).Pack(bundle);

    [Bundle("n107"), Bundle("n107_anim")]
    static void Sael(BundleMaker bundle) => new Villager(new Varlin(800, SaelsOutfit), (figure, head) =>
        figure.Add(Spun(head + new Vector3(0, 1.7f, 0), 0.35f, (4.6f, 0), (2.2f, 1.2f), (0.4f, 2.9f)), Palette.Straw, "head")).Pack(bundle);

    [Bundle("n108"), Bundle("n108_anim")]
    static void Nim(BundleMaker bundle) => new Villager(new Oska(504), (figure, _) =>
    {
        // The lamp hangs from a staff on the back, so that it shines ahead on the way home.
        figure.Add(Rope((new(1.6f, 4, -2.6f), 0.3f), (new(1.8f, 20, -2.8f), 0.3f), (new(2.2f, 22, -1.6f), 0.28f),
            (new(2.4f, 21.4f, 0), 0.25f)).Fine(0.42f), Palette.Bark, "chest2");
        // The lamp's top is at 20 + 1.1 = 21.1, just under the end of the staff. It goes to a part
        // of its own with a glowing surface, but names the same bone as the staff so that both
        // move together.
        figure.Part("obj").Add(Egg(new(2.4f, 20, 0), new(0.85f, 1.1f, 0.85f)), Palette.Glow, Surface.Glow, "chest2");
    }).Pack(bundle);

    /// <summary>
    /// Magpie has the very parameters the callback needs, so it is passed as it is.
    /// </summary>
    [Bundle("n109"), Bundle("n109_anim")]
    static void Ina(BundleMaker bundle) => new Villager(new Dovran(200, InasOutfit), Magpie).Pack(bundle);

    [Bundle("n110"), Bundle("n110_anim")]
    static void Hob(BundleMaker bundle) => new Villager(new Varlin(703), (figure, _) =>
    {
        figure.Add(Limb(new(2.4f, 6, -2.4f), new(4, 24, -1.4f), 0.34f, 0.26f).Fine(0.36f), Palette.Straw, "chest2");
        figure.Add(Spun(new(-2.4f, 5.6f, -1.9f), 0.3f, (1, 0), (1.2f, 2.2f)), Palette.Leather, "root");
    }).Pack(bundle);

    // He carries the bramblers' greens.
    [Bundle("n111"), Bundle("n111_anim")]
    static void Gam(BundleMaker bundle) => new Villager(new Oska(501), (figure, _) =>
    {
        // The middle of the basket, from which the leaves are placed too.
        var basket = new Vector3(-2.9f, 8, 1.6f);
        figure.Add(Spun(basket, 0.3f, (0.9f, -0.8f), (1.3f, 0.9f)), Palette.Straw, "root");
        // The leaves have a radius of 0.75, so the lowest begins at 1.4 - 0.75 = 0.65, below the
        // rim at 0.9. Higher offsets would let them float over the basket.
        foreach (var at in (Vector3[])[new(-0.5f, 1.4f, 0), new(0.6f, 1.5f, 0.3f), new(0, 1.6f, -0.6f)])
            figure.Add(Ball(basket + at, 0.75f).Fine(0.4f), Palette.Leaf, "root");
    }).Pack(bundle);

    [Bundle("n112"), Bundle("n112_anim")]
    static void Issa(BundleMaker bundle) => new Villager(new Pimsy(402), (figure, head) =>
        figure.Add(Egg(head + new Vector3(0, 1.5f, -0.7f), new(2.9f, 1.9f, 2.6f)), Palette.Plum, "head")).Pack(bundle);

    [Bundle("n113"), Bundle("n113_anim")]
    static void Dunna(BundleMaker bundle) => Smith(202, Palette.Teal).Pack(bundle);

    /// <summary>
    /// Makes a villager with a leather apron and a headband, for the two who differ only in look
    /// number and band colour. The apron reaches from 3.6 to 9.6 in height, so it names two bones,
    /// root and chest1.
    /// </summary>
    static Villager Smith(int look, Color32 band) => new(new Dovran(look), (figure, head) =>
    {
        figure.Add(Brick(new(0, 6.6f, 2.75f), new(4.6f, 6, 0.7f), 0.3f), Palette.Leather, "root", "chest1");
        figure.Add(Ring(head + new Vector3(0, 1.5f, -0.2f), 3.3f, 0.45f), band, "head");
    });

    /// <summary>Two feathers in the hair, one light and one dark.</summary>
    static void Magpie(Figure figure, Vector3 head)
    {
        // Both feathers start here and turn about this point, so their lower ends stay together
        // while the tips spread.
        var root = head + new Vector3(-2.6f, 2.4f, 0);
        // The egg's middle lies as far above the root as it is tall from middle to tip, 2.2, which
        // puts its lower tip on the root before the turn.
        figure.Add(Egg(root + new Vector3(0, 2.2f, 0), new(0.7f, 2.2f, 0.4f)).Turned(0, 0, 12, root).Fine(0.36f), Palette.Snow, "head");
        figure.Add(Egg(root + new Vector3(0, 2, -0.5f), new(0.7f, 2, 0.4f)).Turned(0, 0, 42, root).Fine(0.36f), Palette.Dusk, "head");
    }

    /// <param name="wear">Gets the figure and the middle of its head.</param>
    sealed class Villager(Model look, Action<Figure, Vector3> wear) : Model
    {
        /// <summary>
        /// The order matters: the callback needs the bones and adds to a figure that is already
        /// made.
        /// </summary>
        public override Figure Shape()
        {
            var figure = look.Shape();
            figure.Layer = Layers.People;
            // The middle of the head is taken as 1.5 below the tip of its bone. A callback that
            // adds 1.5 in height is therefore back at the tip.
            wear(figure, figure.Bones["head"].Tip - new Vector3(0, 1.5f, 0));
            return figure;
        }
    }
}
