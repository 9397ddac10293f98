/*
 * Builds the props of a town and its road, from lamp and well to wagon and market stall. The
 * classes share no state: each gives a Wall, a plain shape made of boxes, and a Shape that adds
 * the visible pieces to the figure it is handed. Solid pieces and glowing ones go into the part
 * "obj", while other rounded lumps are added to the figure itself. Pieces are fitted by plain
 * numbers in the prop's own space, with height 0 as the ground, so moving one usually means moving
 * its neighbours and the Wall or Flame that goes with it.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>A lamp whose glass hangs from a crook, lit at all hours.</summary>
sealed class Lamp : Prop
{
    public override float Shade => 5;

    /// <summary>
    /// Matches the centre of the glass egg in Shape; change the two together.
    /// </summary>
    public override Vector3 Flame => new(5.4f, 21, 0);

    public override Shell Wall => Solid.Box(new(0, 15, 0), new(2, 40, 2));

    public override void Shape(Figure figure)
    {
        // Pairs of point and thickness trace the crook up, over and down to 25. The hood fills 23
        // to 24.6 beneath it and the glass reaches up to 23.6, so the three pieces join.
        figure.Add(Rope((default, 1), (new(0, 22, 0), 0.8f), (new(0.8f, 26, 0), 0.7f), (new(4, 27, 0), 0.7f), (new(5.4f, 25, 0), 0.6f)).Fine(0.9f), Palette.Bark);
        figure.Add(Spun(default, 0.4f, (2.6f, 0), (1.6f, 2)).Fine(1), Palette.Stone);
        figure.Part("obj").Add(Egg(new(5.4f, 21, 0), new(2.1f, 2.6f, 2.1f)).Fine(0.9f), Palette.Glow, Surface.Glow);
        figure.Add(Spun(new(5.4f, 23, 0), 0.3f, (2.4f, 0), (0.5f, 1.6f)).Fine(0.8f), Palette.Bark);
    }
}

/// <summary>
/// Builds a stone ring with water inside, a roof on two posts, and a bucket on a rope.
/// </summary>
sealed class Well : Prop
{
    public override float Shade => 14;

    public override Shell Wall => Solid.Box(new(0, 5, 0), new(18, 24, 18));

    public override void Shape(Figure figure)
    {
        // The pairs are radius and height. The cut starts at 3, which leaves a stone floor, and
        // runs on to 14, past the rim at 8.6, so that the mouth is open.
        var ring = Spun(default, 0.8f, (10, 0), (9.4f, 8.6f)).Without(Spun(default, 0.2f, (6.8f, 3), (6.8f, 14)));
        // The angle round the ring and the height serve as flat coordinates for the stone pattern,
        // which therefore wraps around the wall. Halving Own keeps the blend nearer to Stone.
        figure.Add(ring.Fine(1.7f), new Paint(p => Color.Lerp(Palette.Stone, Palette.Slate, Noise.Stones(new(MathF.Atan2(p.X, p.Z) * 2.6f, p.Y / 3.4f), 3).Own * 0.5f)));
        figure.Part("obj").Add(Solid.Box(new(0, 4.6f, 0), new(11, 1, 11)), Palette.Water);
        // The posts rise from 3, inside the ring's stone, to 25, inside the thickness of the roof,
        // so neither end shows.
        foreach (var side in (float[])[-1, 1]) figure.Part("obj").Add(Solid.Box(new(side * 8.4f, 14, 0), new(2, 22, 2.2f), 0.5f), Palette.Bark);
        figure.Part("obj").Add(Solid.Beam(new(-9.5f, 18, 0), new(9.5f, 18, 0), 1.6f, 1.6f, 0.5f), Palette.Leather);
        figure.Add(Cutout(default, 15, 1, new(-12, 23), new(0, 32), new(12, 23), new(11.5f, 21.4f), new(0, 29), new(-11.5f, 21.4f)).Turned(0, 0, 0).Fine(1.8f), Palette.Brick);
        figure.Add(Spun(new(0, 10.5f, 1), 0.3f, (1.7f, 0), (2.1f, 3.2f)).Fine(0.8f), Palette.Leather);
        // The rope starts below the bucket's rim at 13.7 and ends in the crossbeam at 18.
        figure.Part("obj").Add(Solid.Beam(new(0, 13, 1), new(0, 18, 0.4f), 0.4f, 0.4f, 0.1f), Palette.Linen);
    }
}

/// <summary>A board with notices on two posts.</summary>
sealed class Board : Prop
{
    public override Shell Wall => Solid.Box(new(0, 8, 0), new(18, 20, 2));

    public override void Shape(Figure figure)
    {
        var wood = figure.Part("obj");
        foreach (var side in (float[])[-1, 1]) wood.Add(Solid.Box(new(side * 8, 8, 0), new(1.8f, 18, 1.8f), 0.5f), Palette.Bark);
        wood.Add(Solid.Box(new(0, 11, 0.4f), new(17, 9, 1.4f), 0.4f), Palette.Leather);
        wood.Add(Solid.Beam(new(-11, 17, 0), new(0, 20, 0), 2, 4, 0.6f), Palette.Brick);
        wood.Add(Solid.Beam(new(11, 17, 0), new(0, 20, 0), 2, 4, 0.6f), Palette.Brick);
        // Turning comes before moving, so each sheet tilts about its own middle rather than about
        // the foot of the board. At z 1.3 a sheet 0.4 thick rests on the board's face at 1.1.
        foreach (var (x, y, w, h, tilt) in ((float, float, float, float, float)[])[(-4.4f, 11.4f, 4.6f, 5.6f, 4), (1, 11, 4, 5, -3), (5.4f, 12, 3, 3.6f, 6)])
            wood.Add(Solid.Box(default, new(w, h, 0.4f), 0.1f).Turned(0, 0, tilt).Moved(x, y, 1.3f), Palette.Paper);
    }
}

/// <summary>Posts with two rails, from the prop's place along its heading's right side.</summary>
sealed class Fence : Prop
{
    [Setting] public float Length { get; set; } = 30;

    public override float Shade => 0;

    public override Shell Wall => Solid.Box(new(0, 10, 0), new(Length, 40, 2));

    public override void Shape(Figure figure)
    {
        var wood = figure.Part("obj");
        // Length 30 gives 4 posts, at -15, -5, 5 and 15. The minimum of two keeps posts - 1 above
        // zero and puts a post at both ends of a short fence.
        var posts = Math.Max(2, (int)(Length / 9) + 1);
        for (var i = 0; i < posts; i++)
        {
            var x = (i / (posts - 1f) - 0.5f) * Length;
            wood.Add(Solid.Box(new(x, 4.4f, 0), new(1.9f, 10.6f, 1.9f), 0.6f), Palette.Leather);
        }
        // The rails run 1 past the outer posts and sit at their front face.
        foreach (var y in (float[])[4, 7.6f]) wood.Add(Solid.Beam(new(-Length / 2 - 1, y, 0.9f), new(Length / 2 + 1, y, 0.9f), 1.4f, 0.9f, 0.3f), Palette.Linen);
    }
}

/// <summary>Two clipped trees beside the road with a string of flags between them, low enough to look over.</summary>
sealed class Gate : Prop
{
    public override float Shade => 0;

    /// <summary>
    /// Two separate boxes leave the road free between them, 35 wide.
    /// </summary>
    public override Shell Wall => new Shell().Add(Solid.Box(new(-21, 20, 0), new(7, 60, 7))).Add(Solid.Box(new(21, 20, 0), new(7, 60, 7)));

    public override void Shape(Figure figure)
    {
        foreach (var side in (float[])[-1, 1])
        {
            // Above(0) trims the trunk's rounded foot level with the ground.
            figure.Add(Rope((new(side * 21, 0, 0), 3.2f), (new(side * 20.4f, 8, 0), 2.1f), (new(side * 21, 15, 0), 1.8f)).Above(0).Fine(1.7f), Palette.Bark);
            figure.Add(Ball(new(side * 21, 18.5f, 0), 5.6f).Fine(2), Paint.Rising(Palette.Pine, 13, Palette.Leaf, 23));
            figure.Add(Ball(new(side * 21, 25.5f, 0), 3.4f).Fine(1.6f), Paint.Rising(Palette.Pine, 21, Palette.Leaf, 28));
        }
        // One colour for each of the six flags; the loop below indexes this array, so change its
        // count and this list together.
        Color32[] colors = [Palette.Brick, Palette.Marigold, Palette.Teal, Palette.Cream, Palette.Rose, Palette.Dusk];
        for (var i = 0; i < 6; i++)
        {
            // Neighbouring flags share a knot, so the string has no breaks. Six pieces need the
            // seven knots 0 to 6.
            var (from, to) = (Knot(i), Knot(i + 1));
            figure.Part("obj").Add(Solid.Beam(from, to, 0.5f, 0.5f, 0.1f), Palette.Bark);
            figure.Add(Cutout((from + to) / 2, 0.7f, 0.2f, new(-2.4f, 0), new(2.4f, 0), new(0, -4.4f)).Fine(1), colors[i]);
        }

        // A parabola that hangs lowest in the middle: knot 0 is at (-16, 17.5), knot 3 at (0,
        // 14.1) and knot 6 at (16, 17.5). The outer knots end inside the lower balls of leaves,
        // which hides them.
        static Vector3 Knot(int i) => new(-16 + i * 32 / 6f, 17.5f - 3.4f * (1 - (i - 3) * (i - 3) / 9f), 0);
    }
}

/// <summary>The caravan's wagon: a round cover over tall wheels.</summary>
sealed class Wagon : Prop
{
    [Setting] public Color32 Cover { get; set; } = Palette.Marigold;

    public override float Shade => 20;

    /// <summary>
    /// Covers the body between z -17 and 17; the shaft in front reaches on to 30 and is left out.
    /// </summary>
    public override Shell Wall => Solid.Box(new(0, 10, 0), new(20, 30, 34));

    public override void Shape(Figure figure)
    {
        figure.Part("obj").Add(Solid.Box(new(0, 9, 0), new(18, 6, 34), 1), Palette.Leather);
        // The egg is cut off at 11.5, half a unit below the top of the wagon's body, so cover and
        // body overlap. The hoops are made from this same shape and follow any change to it.
        var cover = Egg(new(0, 13, 0), new(11.5f, 15, 18.5f)).Above(11.5f, 0.6f);
        figure.Add(cover.Fine(2.6f), Palette.Cream);
        // Coloured hoops of cloth, a little proud of the cover.
        foreach (var z in (float[])[-12, 0, 12]) figure.Add(cover.Grown(0.8f).Within(Brick(new(0, 15, z), new(40, 40, 6), 0.2f)).Fine(2f), Cover);
        foreach (var side in (float[])[-1, 1])
        foreach (var z in (float[])[-11, 11])
        {
            var hub = new Vector3(side * 10.6f, 6, z);
            // The ring is made flat at the origin, stood upright by the quarter turn, and only
            // then moved to the hub; moving it first would swing it away.
            figure.Add(Ring(default, 5.2f, 0.9f).Turned(0, 0, 90).Moved(hub.X, hub.Y, hub.Z).Fine(1.2f), Palette.Bark);
            // Three beams through the hub, 60 degrees apart, make six spokes.
            for (var i = 0; i < 3; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 3);
                figure.Part("obj").Add(Solid.Beam(hub - new Vector3(0, sin * 5, cos * 5), hub + new Vector3(0, sin * 5, cos * 5), 0.9f, 0.9f, 0.2f), Palette.Linen);
            }
            figure.Add(Ball(hub + new Vector3(side * 0.5f, 0, 0), 1.5f).Fine(0.9f), Palette.Gold);
        }
        figure.Part("obj").Add(Solid.Beam(new(0, 7, 16), new(0, 4, 30), 1.8f, 1.8f, 0.5f), Palette.Bark);
        figure.Add(Rope((new(0, 25.5f, 12), 0.8f), (new(0, 27, 17), 0.7f), (new(0, 25.6f, 19.6f), 0.7f)).Fine(0.9f), Palette.Bark);
        figure.Part("obj").Add(Egg(new(0, 23, 19.6f), new(1.7f, 2.2f, 1.7f)).Fine(0.9f), Palette.Glow, Surface.Glow);
    }
}

/// <summary>
/// Builds a bulging barrel with two hoops.
/// </summary>
sealed class Barrel : Prop
{
    public override float Shade => 6;

    public override Shell Wall => Solid.Box(new(0, 5, 0), new(7, 20, 7));

    public override void Shape(Figure figure)
    {
        // Radius and height pairs: 3.1 at the foot, 4 at height 4.6, and 3.1 again at 9.4.
        var barrel = Spun(default, 0.4f, (3.1f, 0), (4, 4.6f), (3.1f, 9.4f));
        figure.Add(barrel.Fine(1.5f), Palette.Leather);
        // The hoops are bands of the barrel's own shape, 0.25 proud, so they follow its bulge if
        // the profile changes.
        foreach (var y in (float[])[1.6f, 6.6f]) figure.Add(barrel.Band(y, y + 1.2f, 0.25f).Fine(0.9f), Palette.Slate);
    }
}

/// <summary>
/// Builds a box with a wider frame around its foot and its top.
/// </summary>
sealed class Crate : Prop
{
    public override float Shade => 6;

    public override Shell Wall => Solid.Box(new(0, 4, 0), new(8, 16, 8));

    public override void Shape(Figure figure)
    {
        var wood = figure.Part("obj");
        wood.Add(Solid.Box(new(0, 4, 0), new(7.6f, 7.6f, 7.6f), 0.4f), Palette.Linen);
        // The frames stand out 0.4 beyond the 7.6 cube on every side, and reach slightly past its
        // bottom and top, so their faces never coincide with its own.
        foreach (var y in (float[])[0.9f, 7.1f])
        {
            wood.Add(Solid.Box(new(0, y, 0), new(8.4f, 1.5f, 8.4f), 0.4f), Palette.Leather);
        }
    }
}

/// <summary>A table under a striped awning; its goods lie in baskets.</summary>
sealed class Stall : Prop
{
    [Setting] public Color32 Cloth { get; set; } = Palette.Teal;

    public override float Shade => 16;

    public override Shell Wall => Solid.Box(new(0, 8, 0), new(30, 20, 12));

    public override void Shape(Figure figure)
    {
        var wood = figure.Part("obj");
        wood.Add(Solid.Box(new(0, 9, 0), new(30, 1.8f, 12), 0.5f), Palette.Leather);
        wood.Add(Solid.Box(new(0, 4.4f, 4.6f), new(28, 8, 1), 0.3f), Palette.Linen);
        // The rear posts are 4 taller than the front ones, to meet the slope of the awning.
        foreach (var x in (float[])[-14, 14])
        {
            wood.Add(Solid.Box(new(x, 13, 5), new(1.6f, 26, 1.6f), 0.4f), Palette.Bark);
            wood.Add(Solid.Box(new(x, 15, -5), new(1.6f, 30, 1.6f), 0.4f), Palette.Bark);
        }
        Vector2[] awning = [new(-11, 31), new(0, 30), new(11, 25.6f), new(11.4f, 24), new(0, 28.2f), new(-11, 29.4f)];
        // The lambda reads Cloth when the paint is evaluated, not when it is made, so the colour
        // should be set before then and left alone.
        figure.Add(Cutout(default, 34, 0.7f, awning).Turned(0, -90, 0).Fine(2f), new Paint(p => MathF.Floor((p.X + 102) / 4.9f) % 2 == 0 ? Cloth : Palette.Cream));
        foreach (var (x, color) in ((float, Color32)[])[(-9, Palette.Brick), (0, Palette.Marigold), (9, Palette.Leaf)])
        {
            // The basket stands at 10, just over the table's top at 9.9.
            figure.Add(Spun(new(x, 10, 0), 0.3f, (2.8f, 0), (3.7f, 2.6f)).Fine(1.35f), Palette.Straw);
            foreach (var at in (Vector3[])[new(-1.4f, 3, 0.8f), new(1.5f, 3, 0.6f), new(0, 3.1f, -1.5f), new(0, 4.4f, 0.2f)])
                figure.Add(Ball(new Vector3(x, 10, 0) + at, 1.45f).Fine(1.35f), color);
        }
    }
}
