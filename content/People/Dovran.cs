/*
 * Builds the body, clothes and motions of one broad-built person from a three-digit number. Make
 * reads that number from the bundle's name and packs the model, while LookAlikes calls the
 * constructor itself and brings an outfit. Shape lays out the bones from plan first, then hangs
 * head, hair, coat and limbs on them by bone name, and sets clips and face last. The hundreds of
 * the number decide the sex, which changes measures, hair and coat.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.People;

/// <summary>Hill folk: broad shoulders, big hands, heavy boots, hair like a haystack.</summary>
sealed class Dovran(int number, Outfit? own = null) : Model
{
    /// <summary>
    /// Indexed by the last digit of the number, so the order of the rows decides which of 100 to
    /// 104 wears what.
    /// </summary>
    static readonly Outfit[] Men =
    [
        new(Palette.Honey, Palette.Chestnut, Palette.Fern, Palette.Marigold),
        new(Palette.Peach, Palette.Straw, Palette.Dusk, Palette.Cream),
        new(Palette.Umber, Palette.Coal, Palette.Marigold, Palette.Teal),
        new(Palette.Peach, Palette.Ash, Palette.Plum, Palette.Linen),
        new(Palette.Honey, Palette.Brick, Palette.Slate, Palette.Rose),
    ];

    static readonly Outfit[] Women =
    [
        new(Palette.Peach, Palette.Straw, Palette.Brick, Palette.Cream),
        new(Palette.Honey, Palette.Chestnut, Palette.Teal, Palette.Marigold),
        new(Palette.Umber, Palette.Coal, Palette.Rose, Palette.Cream),
        new(Palette.Peach, Palette.Brick, Palette.Fern, Palette.Linen),
        new(Palette.Honey, Palette.Ash, Palette.Dusk, Palette.Sky),
    ];

    readonly bool woman = Outfit.IsWoman(number);
    /// <summary>
    /// Of runs only when own is null. Without an outfit the number must end in 0 to 4, or the index
    /// falls outside the five rows.
    /// </summary>
    readonly Outfit outfit = own ?? Outfit.Of(number, Men, Women);

    /// <summary>
    /// A field initializer can't read another instance field, so the sex is asked of Outfit again
    /// here instead of taken from woman.
    /// </summary>
    readonly TwoLegs plan = new()
    {
        Head = 15.3f,
        Hips = 5.4f,
        HipWidth = 1.3f,
        Shoulders = 10.3f,
        ShoulderWidth = Outfit.IsWoman(number) ? 2.3f : 2.9f,
        Arm = 5.2f,
        Manner = new() { Bounce = 1.1f, Sway = Outfit.IsWoman(number) ? 1.2f : 1.5f },
    };

    /// <summary>
    /// Make reads the three characters after the first, so c100 and c100_anim both give 100 and the
    /// same body.
    /// </summary>
    [Bundle("c100"), Bundle("c101"), Bundle("c102"), Bundle("c103"), Bundle("c104"), Bundle("c100_anim")]
    [Bundle("c200"), Bundle("c201"), Bundle("c202"), Bundle("c203"), Bundle("c204"), Bundle("c200_anim")]
    static void Make(BundleMaker bundle) => new Dovran(int.Parse(bundle.Bundle.AsSpan(1, 3))).Pack(bundle);

    public override Figure Shape()
    {
        var figure = new Figure();
        plan.Build(figure.Bones);
        var head = Egg(plan.HeadAt, new(3.1f, 2.8f, 2.8f)).With(Egg(plan.HeadAt + new Vector3(0, -1.1f, 0.3f), new(2.5f, 1.9f, 2.3f)), 1);
        // The ball for a nose is joined only in the clay added here; AddFace below is handed head
        // itself.
        figure.Add(head.With(Ball(plan.HeadAt + new Vector3(0, -0.55f, 2.9f), 0.42f), 0.4f), outfit.Skin, "head");
        figure.Part("obj").AddFace(head, plan.HeadAt + new Vector3(0, -0.35f, 0), new(4.6f, 4.2f));
        Hair(figure);
        Coat(figure);
        Limbs.Arms(figure, plan, woman ? Palette.Cream : outfit.Cloth, outfit.Skin, 1.2f, 1.35f, 1.15f);
        Limbs.Legs(figure, plan, Palette.Bark, Palette.Leather, 1.2f, 1.25f);
        // Comes after Hair and Coat because they add the braid and scarf bones, and Clips is
        // handed the skeleton as it stands.
        figure.Clips = [.. plan.Clips(figure.Bones)];
        figure.Face = new(outfit.Skin, Palette.Ink) { Lashes = woman, BrowWidth = woman ? 0.06f : 0.11f };
        return figure;
    }

    void Hair(Figure figure)
    {
        var at = plan.HeadAt;
        var cap = Egg(at + new Vector3(0, 0.55f, -0.45f), new(3.65f, 3.2f, 3.25f))
            .Without(Egg(at + new Vector3(0, -1.2f, 2.7f), new(2.75f, 2.9f, 2.6f)), 0.5f);
        Vector4[] tufts = [new(1.9f, 2.6f, 1.1f, 1.2f), new(-0.6f, 3.2f, 1.2f, 1.3f), new(-2.4f, 2.2f, 0.6f, 1.1f),
            new(2.9f, 1.2f, -0.9f, 1.2f), new(-2.9f, 0.9f, -1.3f, 1.2f), new(0.7f, 3.1f, -1.2f, 1.4f)];
        // X, Y and Z place a tuft from the middle of the head and W is its radius.
        foreach (var t in tufts) cap = cap.With(Ball(at + new Vector3(t.X, t.Y, t.Z), t.W), 0.8f);
        figure.Add(cap, outfit.Hair, "head");
        if (woman)
        {
            // One thick braid over the right shoulder.
            figure.Bones.Add("braid", "chest2", at + new Vector3(3.1f, -3.2f, 0.4f), at + new Vector3(2.2f, -7.2f, 2.15f),
                swing: Swing.Hair with { Reach = 12 });
            // The rope's middle point is where the braid bone starts, and it is tied to both head
            // and braid so that it can bend there.
            figure.Add(Rope((at + new Vector3(2.6f, -1.4f, -0.8f), 0.95f), (at + new Vector3(3.1f, -3.2f, 0.4f), 0.9f),
                (at + new Vector3(2.4f, -5, 2), 0.85f)), outfit.Hair, "head", "braid");
            figure.Add(Ball(at + new Vector3(2.3f, -5.5f, 2.1f), 0.7f), Palette.Dusk, "braid");
            figure.Add(Egg(at + new Vector3(2.2f, -6.5f, 2.15f), new(0.7f, 0.9f, 0.7f)), outfit.Hair, "braid");
        }
        else
        {
            figure.Add(Egg(at + new Vector3(0, -2.35f, 1.3f), new(2.1f, 1.05f, 1.5f))
                .Without(Egg(at + new Vector3(0, -1.3f, 2.5f), new(1.5f, 1, 1.4f))), outfit.Hair, "head");
        }
    }

    void Coat(Figure figure)
    {
        var low = woman ? 2.9f : 4;
        var body = Egg(plan.Chest, new(plan.ShoulderWidth + 0.5f, 2.8f, 2.1f))
            .With(Spun(default, 0.6f, (woman ? 2.9f : 2.3f, low), (1.9f, 7), (1.6f, 9.4f)), 1.2f);
        figure.Add(body, outfit.Cloth, "root", "chest1", "chest2");
        figure.Add(body.Band(5.8f, 6.9f, 0.32f).Fine(0.52f), Palette.Leather, "root", "chest1");
        // The buckle sits at 6.35, halfway between the belt's edges at 5.8 and 6.9; move them
        // together.
        figure.Add(Brick(new(0, 6.35f, 2.75f), new(1.4f, 1.2f, 0.7f), 0.25f), Palette.Gold, "root", "chest1");
        // A scarf that fills the neck, with one end over the back.
        figure.Add(Ring(plan.Neck + new Vector3(0, 0.1f, 0.1f), 1.7f, 0.85f), outfit.Trim, "neck", "chest2");
        var end = figure.Bones.Add(
            "scarf", "chest2", plan.Neck + new Vector3(-1.1f, -0.2f, -1.7f), plan.Neck + new Vector3(-1.9f, -4, -2.9f),
            swing: Swing.Cloth);
        // Drawn from the bone's own ends, so the cloth stays on its bone if the scarf is moved.
        figure.Add(Limb(end.At, end.Tip, 0.7f, 0.85f), outfit.Trim, "scarf");
    }
}
