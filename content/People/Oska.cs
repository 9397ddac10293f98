/*
 * Builds a tall, robed person with antlers from a three-digit number. Make takes the number from
 * the bundle's name, or LookAlikes passes it with an outfit. Shape builds the bones from plan,
 * then adds head, neck, hair, antlers, robe and sleeves, and borrows only the legs from Limbs.
 * Clips come after the hair bone has been added. The sex, read from the number's hundreds, sets
 * the length of the hair and the size and branching of the antlers.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.People;

/// <summary>Forest folk: tall and narrow in long robes, with antlers that grow and bud like twigs.</summary>
sealed class Oska(int number, Outfit? own = null) : Model
{
    static readonly Outfit[] Men =
    [
        new(Palette.Umber, Palette.Ash, Palette.Dusk, Palette.Teal),
        new(Palette.Honey, Palette.Coal, Palette.Pine, Palette.Marigold),
        new(Palette.Umber, Palette.Straw, Palette.Plum, Palette.Linen),
        new(Palette.Peach, Palette.Chestnut, Palette.Slate, Palette.Brick),
        new(Palette.Honey, Palette.Snow, Palette.Bark, Palette.Gold),
    ];

    static readonly Outfit[] Women =
    [
        new(Palette.Honey, Palette.Coal, Palette.Plum, Palette.Rose),
        new(Palette.Umber, Palette.Ash, Palette.Teal, Palette.Cream),
        new(Palette.Peach, Palette.Straw, Palette.Dusk, Palette.Sky),
        new(Palette.Umber, Palette.Coal, Palette.Brick, Palette.Marigold),
        new(Palette.Honey, Palette.Chestnut, Palette.Fern, Palette.Linen),
    ];

    readonly bool woman = Outfit.IsWoman(number);
    /// <summary>
    /// LookAlikes numbers such as 511 bring their own outfit and skip the lists; plain ones are 500
    /// to 504 and 600 to 604, matching five rows each.
    /// </summary>
    readonly Outfit outfit = own ?? Outfit.Of(number, Men, Women);

    readonly TwoLegs plan = new()
    {
        Head = 17.8f,
        Hips = 7.4f,
        HipWidth = 0.95f,
        Shoulders = 13,
        ShoulderWidth = 1.8f,
        Arm = 6.4f,
        Manner = new() { Bounce = 0.5f, Sway = 0.5f, ArmSwing = 0.6f, Lean = 7 },
    };

    [Bundle("c500"), Bundle("c501"), Bundle("c502"), Bundle("c503"), Bundle("c504"), Bundle("c500_anim")]
    [Bundle("c600"), Bundle("c601"), Bundle("c602"), Bundle("c603"), Bundle("c604"), Bundle("c600_anim")]
    static void Make(BundleMaker bundle) => new Oska(int.Parse(bundle.Bundle.AsSpan(1, 3))).Pack(bundle);

    public override Figure Shape()
    {
        var figure = new Figure();
        plan.Build(figure.Bones);
        var at = plan.HeadAt;
        var head = Egg(at, new(2.45f, 2.5f, 2.35f)).With(Egg(at + new Vector3(0, -1.2f, 0.4f), new(1.6f, 1.5f, 1.6f)), 0.9f);
        figure.Add(head.With(Limb(at + new Vector3(0, -0.1f, 2.2f), at + new Vector3(0, -0.75f, 2.55f), 0.22f, 0.32f), 0.3f),
            outfit.Skin, "head");
        figure.Part("obj").AddFace(head, at + new Vector3(0, -0.4f, 0), new(3.9f, 3.9f));
        // The neck is long enough to show, so it gets a piece of its own, tied to the neck bone,
        // that runs up into the head.
        figure.Add(Limb(plan.Neck, at + new Vector3(0, -1.8f, 0), 0.85f, 0.8f), outfit.Skin, "neck");
        Hair(figure);
        Antlers(figure);
        Robe(figure);
        Sleeves(figure);
        Limbs.Legs(figure, plan, Palette.Bark, Palette.Leather, 0.8f, 1);
        // Must stay below Hair, which adds the hair bone that Clips should find in the skeleton.
        figure.Clips = [.. plan.Clips(figure.Bones)];
        figure.Face = new(outfit.Skin, Palette.Ink) { Lashes = woman, Slant = 10, EyeGap = 0.44f, EyeSize = new(0.16f, 0.23f),
            Iris = Palette.Plum, BrowWidth = 0.06f, MouthWidth = 0.15f };
        return figure;
    }

    void Hair(Figure figure)
    {
        var at = plan.HeadAt;
        // How far the hair falls from the middle of the head. The bone ends 1 lower still, at -7
        // for women and -3.6 for men.
        var low = woman ? -6 : -2.6f;
        var fall = Limb(at + new Vector3(0, 0.4f, -0.9f), at + new Vector3(0, low, -2), 2.35f, woman ? 1.5f : 1.3f);
        figure.Bones.Add("hair", "head", at + new Vector3(0, -0.8f, -1.6f), at + new Vector3(0, low - 1, -2.2f), swing: Swing.Hair);
        var cap = Egg(at + new Vector3(0, 0.6f, -0.25f), new(2.8f, 2.55f, 2.7f)).With(fall, 0.6f);
        // The face is cut out after the fall is joined to the cap, because the fall's upper end is
        // wide enough to reach in front of the ears' line as well.
        figure.Add(cap.Without(Egg(at + new Vector3(0, -1.5f, 2.6f), new(2.1f, 3, 2.5f)), 0.4f), outfit.Hair, "head", "hair");
    }

    void Antlers(Figure figure)
    {
        foreach (var (_, side) in TwoLegs.Sides)
        {
            // Mirrors X by side, so each point is written once for both antlers.
            Vector3 Spot(float x, float y, float z) => plan.HeadAt + new Vector3(side * x, y, z);
            // Scales only what rises above the root at 2.2: the highest point is 2.2 + 6 = 8.2 for
            // men and 2.2 + 4.32 = 6.52 for women.
            var height = woman ? 0.72f : 1;
            var horn = Rope((Spot(1.2f, 2.2f, 0), 0.5f), (Spot(2.4f, 2.2f + 1.9f * height, -0.3f), 0.42f),
                (Spot(2.9f, 2.2f + 4 * height, -0.5f), 0.34f), (Spot(2.2f, 2.2f + 6 * height, -0.5f), 0.24f));
            horn = horn.With(Rope((Spot(2.5f, 2.2f + 2.2f * height, -0.3f), 0.36f), (Spot(4.1f, 2.2f + 3.5f * height, 0.2f), 0.24f)), 0.3f);
            // A third branch for men. Its heights are written without the factor, which is 1 for
            // them.
            if (!woman) horn = horn.With(Rope((Spot(2.9f, 5.8f, -0.5f), 0.34f), (Spot(4.3f, 7.6f, -0.6f), 0.22f)), 0.3f);
            figure.Add(horn.Fine(0.36f), Palette.Linen, "head");
            // The buds sit at the ends of the main stem and of the first branch, and must move
            // with those points. The men's extra branch has none.
            foreach (var (x, y) in ((float, float)[])[(2.2f, 6.1f), (4.2f, 3.6f)])
                figure.Add(Egg(Spot(x, 2.2f + y * height, -0.2f), new(0.5f, 0.7f, 0.5f)).Fine(0.35f), woman ? Palette.Rose
                    : Palette.Leaf, "head");
        }
    }

    void Robe(Figure figure)
    {
        var body = Spun(default, 0.6f, (2.9f, 1.9f), (1.9f, 6), (1.25f, 10), (1.5f, 12.4f))
            .With(Egg(plan.Chest + new Vector3(0, 0.9f, 0), new(2.3f, 1.9f, 1.7f)), 0.8f);
        // The robe hangs from above the hips almost to the ground, so it is tied to thighs and
        // shins too; otherwise the legs would step through it.
        figure.Add(body, outfit.Cloth, "root", "chest1", "chest2", "r_leg", "l_leg", "r_shin", "l_shin");
        // Starts below the robe's lowest point at 1.9, so the gold runs down to the hem.
        figure.Add(body.Band(1.2f, 2.5f, 0.32f).Fine(0.55f), Palette.Gold, "root", "r_leg", "l_leg", "r_shin", "l_shin");
        figure.Add(body.Band(8.2f, 9.2f, 0.3f).Fine(0.5f), Palette.Linen, "root", "chest1");
        figure.Add(Limb(new(0.6f, 8.6f, 1.9f), new(0.8f, 4.6f, 2.95f), 0.42f, 0.55f), Palette.Linen, "root");
        // A short cape over the shoulders.
        figure.Add(Spun(new(0, 0, 0), 0.4f, (2.9f, 10.9f), (1.2f, 13.7f)), outfit.Trim, "chest2");
    }

    void Sleeves(Figure figure)
    {
        foreach (var (letter, side) in TwoLegs.Sides)
        {
            // Limbs.Arms isn't used because these sleeves open into a bell, from 0.95 at the elbow
            // to 1.55 at the wrist, and go all the way to the hand.
            var bell = Limb(plan.Shoulder(side), plan.Elbow(side), 0.85f, 0.95f)
                .With(Limb(plan.Elbow(side), plan.Hand(side), 0.95f, 1.55f), 0.5f);
            figure.Add(bell, outfit.Cloth, letter + "_arm", letter + "_fore");
            // Set 1.6 lower than the wrist, just past the bell's radius of 1.55, so that the hand
            // hangs out of the sleeve.
            figure.Add(Egg(plan.Hand(side) + new Vector3(side * 0.6f, -1.6f, 0.1f), new(0.75f, 1, 0.75f)), outfit.Skin, letter + "_hand");
        }
    }
}
