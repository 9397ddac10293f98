/*
 * Builds a small furred person with big ears and a bushy tail from a three-digit number. Make
 * takes the number from the bundle's name, or LookAlikes passes it with an outfit. Shape builds
 * the bones from plan and adds two for the tail; Ears then adds one for each ear, before the clips
 * are made from the whole skeleton. Arms and legs come from Limbs with fur colours in place of
 * cloth. The sex changes the tilt of the ears, the clothes and the covering of the legs.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.People;

/// <summary>Burrow folk: small and furry, with ears like leaves and a tail as large as themselves.</summary>
sealed class Pimsy(int number, Outfit? own = null) : Model
{
    static readonly Outfit[] Men =
    [
        new(Palette.Fox, Palette.Cream, Palette.Dusk, Palette.Marigold),
        new(Palette.Ash, Palette.Cream, Palette.Brick, Palette.Sky),
        new(Palette.Leather, Palette.Linen, Palette.Fern, Palette.Cream),
        new(Palette.Straw, Palette.Snow, Palette.Plum, Palette.Teal),
        new(Palette.Slate, Palette.Cream, Palette.Marigold, Palette.Brick),
    ];

    static readonly Outfit[] Women =
    [
        new(Palette.Ash, Palette.Cream, Palette.Sky, Palette.Rose),
        new(Palette.Fox, Palette.Cream, Palette.Fern, Palette.Snow),
        new(Palette.Straw, Palette.Snow, Palette.Rose, Palette.Sky),
        new(Palette.Leather, Palette.Linen, Palette.Marigold, Palette.Brick),
        new(Palette.Linen, Palette.Snow, Palette.Plum, Palette.Gold),
    ];

    readonly bool woman = Outfit.IsWoman(number);
    /// <summary>
    /// The lists hold five rows for the last digits 0 to 4. A given outfit replaces the lookup
    /// altogether.
    /// </summary>
    readonly Outfit outfit = own ?? Outfit.Of(number, Men, Women);

    readonly TwoLegs plan = new()
    {
        Head = 10.6f,
        Hips = 3.7f,
        HipWidth = 1.1f,
        Shoulders = 6.7f,
        ShoulderWidth = 1.7f,
        Arm = 3.9f,
        Ankle = 0.8f,
        Manner = new() { Bounce = 1.5f, Sway = 1.4f, ArmSwing = 1.2f, Lean = 18 },
    };

    [Bundle("c300"), Bundle("c301"), Bundle("c302"), Bundle("c303"), Bundle("c304"), Bundle("c300_anim")]
    [Bundle("c400"), Bundle("c401"), Bundle("c402"), Bundle("c403"), Bundle("c404"), Bundle("c400_anim")]
    static void Make(BundleMaker bundle) => new Pimsy(int.Parse(bundle.Bundle.AsSpan(1, 3))).Pack(bundle);

    public override Figure Shape()
    {
        var figure = new Figure { Cell = 0.62f };
        plan.Build(figure.Bones);
        figure.Bones.Add("tail1", "root", new(0, 3.3f, -1.6f), new(0, 4, -4));
        // Begins exactly where tail1 ends, so the chain has no gap; only this outer half is given
        // a swing.
        figure.Bones.Add("tail2", "tail1", new(0, 4, -4), new(0, 8.5f, -5), swing: Swing.Tail);
        var at = plan.HeadAt;
        var head = Egg(at, new(3.3f, 2.75f, 2.7f)).With(Egg(at + new Vector3(1.7f, -1.1f, 0.4f), new(1.7f, 1.3f, 1.6f)).Twice(), 0.8f);
        // The colour changes with height: cream up to 2.6 below the middle of the head, skin
        // colour from 1.7 below it, and a blend between. The chin stays pale this way.
        figure.Add(head, Paint.Rising(Palette.Cream, at.Y - 2.6f, outfit.Skin, at.Y - 1.7f), "head");
        figure.Add(Egg(at + new Vector3(0, -1.05f, 2.6f), new(0.55f, 0.4f, 0.45f)), Palette.Bark, "head");
        figure.Part("obj").AddFace(head, at + new Vector3(0, -0.25f, 0), new(4.8f, 4));
        Ears(figure);
        Tail(figure);
        Clothes(figure);
        Limbs.Arms(figure, plan, outfit.Skin, Palette.Cream, 0.9f, 0.95f, 0.9f);
        // Women's legs show fur and men wear trousers. The shoe shape serves as a bare paw here,
        // cream at the ground and fur-coloured from 1.6 up.
        Limbs.Legs(figure, plan, woman ? outfit.Skin : Palette.Leather, Paint.Rising(Palette.Cream, 0.6f, outfit.Skin, 1.6f), 1, 1.15f);
        // Follows Ears, so the ear bones are in the skeleton along with the tail.
        figure.Clips = [.. plan.Clips(figure.Bones)];
        figure.Face = new(outfit.Skin, Palette.Ink) { Lashes = woman, BrowWidth = 0, EyeGap = 0.5f, EyeSize = new(0.19f, 0.27f),
            Iris = Palette.Pine, MouthHeight = -0.62f, MouthWidth = 0.14f };
        return figure;
    }

    void Ears(Figure figure)
    {
        foreach (var (letter, side) in TwoLegs.Sides)
        {
            var root = plan.HeadAt + new Vector3(side * 2.2f, 1.6f, -0.3f);
            // Degrees to the side, mirrored by the sign; women's ears lie lower than men's.
            var tilt = woman ? side * -62 : side * -48;
            var ear = Egg(root + new Vector3(0, 2.6f, 0), new(1.5f, 3.4f, 0.6f)).Turned(0, side * -12, tilt, root);
            // Turned by the same angles about the same root as the ear, so it stays in place on
            // it. Its front reaches 0.42 + 0.4 = 0.82, past the ear's 0.6, and so the pink shows.
            var inside = Egg(root + new Vector3(0, 2.7f, 0.42f), new(0.95f, 2.6f, 0.4f)).Turned(0, side * -12, tilt, root);
            // Sends a point 5.6 up the unturned ear through the same turn, which makes the bone
            // run along the ear. The ear itself ends at 2.6 + 3.4 = 6, a little beyond the bone.
            // Change the angles in all three places.
            var tip = root + Vector3.Transform(new(0, 5.6f, 0), Turn.By(0, side * -12, tilt));
            var bone = figure.Bones.Add(letter + "_ear", "head", root, tip, swing: Swing.Ear).Name;
            figure.Add(ear.Fine(0.42f), outfit.Skin, bone);
            figure.Add(inside.Fine(0.4f), Palette.Rose, bone);
        }
    }

    void Tail(Figure figure)
    {
        var tail = Rope((new(0, 3.3f, -1.5f), 0.8f), (new(0, 3.6f, -3.6f), 1.5f), (new(0, 5.8f, -4.9f), 2), (new(0, 8, -4.7f), 1.5f),
            (new(0, 9.2f, -3.9f), 0.7f));
        // The tail curls upward, so colouring by height turns just its upper end cream, between
        // 7.3 and 7.9.
        figure.Add(tail, Paint.Rising(outfit.Skin, 7.3f, Palette.Cream, 7.9f), "tail1", "tail2");
    }

    void Clothes(Figure figure)
    {
        var body = Egg(new(0, 4.9f, 0.1f), new(2.35f, 2.6f, 2)).With(Ball(plan.Chest, 1.8f), 0.8f);
        // The furred body lies under the clothes and shows wherever they leave it open.
        figure.Add(body, Paint.Fronted(outfit.Skin, Palette.Cream, 1.3f), "root", "chest1", "chest2");
        if (woman)
        {
            figure.Add(Spun(default, 0.45f, (2.7f, 2.7f), (1.9f, 5.2f), (1.5f, 6.4f)).With(body.Band(4, 6.6f, 0.2f), 0.3f), outfit.Cloth,
                "root", "chest1", "chest2");
            figure.Add(Egg(new(0, 4.1f, 2.3f), new(1.5f, 1.5f, 0.5f)), Palette.Cream, "root", "chest1");
            Blossom(figure, plan.HeadAt + new Vector3(1.5f, 2.6f, 1.1f));
        }
        else
        {
            // A waistcoat cut from the body's own shape. The egg taken out spans heights 2.2 to
            // 8.2, more than the whole band, so the front is open from top to bottom.
            figure.Add(body.Band(4, 6.9f, 0.3f).Without(Egg(new(0, 5.2f, 3), new(0.9f, 3, 2))), outfit.Cloth, "root", "chest1", "chest2");
            figure.Add(Ring(plan.Neck + new Vector3(0, -0.25f, 0.1f), 1.35f, 0.5f), outfit.Trim, "neck", "chest2");
        }
    }

    void Blossom(Figure figure, Vector3 at)
    {
        // Five petals, 72 degrees apart, in an upright circle facing forward. Neighbours' centres
        // are about 0.73 apart, less than two radii of 0.5, so the petals overlap.
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            figure.Add(Ball(at + new Vector3(cos * 0.62f, sin * 0.62f, 0), 0.5f).Fine(0.3f), outfit.Trim, "head");
        }
        // Moved 0.35 forward, or the petals would hide most of it.
        figure.Add(Ball(at + new Vector3(0, 0, 0.35f), 0.42f).Fine(0.3f), Palette.Gold, "head");
    }
}
