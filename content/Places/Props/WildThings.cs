/*
 * Builds the props of ruins, wilds and camps, from stairs and doorways to crystals, tents and
 * boats. The classes share no state: Shape adds the visible pieces to the figure it gets, Wall,
 * where overridden, gives a simpler or equal shape, and some props also name a Flame point inside
 * or near them. Crystals and the palisade draw from Dice, so the order of their draws decides how
 * they look. Measures are plain numbers in the prop's own space, and pieces meet only because
 * those numbers agree.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>Stone steps that lead up as they go forward; put their back against the ledge.</summary>
sealed class Stairs : Prop
{
    [Setting] public float Height { get; set; } = 14;

    [Setting] public float Width { get; set; } = 26;

    const float Tread = 5;

    public override float Shade => 0;

    /// <summary>
    /// Built by the same method as the visible steps, so the two cannot drift apart; the kerbs are
    /// not part of it.
    /// </summary>
    public override Shell Wall => Steps();

    public override void Shape(Figure figure)
    {
        // The blend rises from 0.35 at the ground to 0.95 at Height, so the steps get paler
        // towards the top.
        figure.Part("obj").Add(Steps(), new Paint(p => Color.Lerp(Palette.Slate, Palette.Stone, 0.35f + 0.6f * (p.Y / Height))));
        foreach (var side in (float[])[-1, 1])
            figure.Part("obj").Add(Solid.Beam(new(side * (Width / 2 + 1.5f), 1.5f, -1), new(side * (Width / 2 + 1.5f), Height + 1.5f, Count * Tread - 1), 3, 3.4f, 0.8f), Palette.Stone);
    }

    int Count => Math.Max(2, (int)MathF.Round(Height / 3.5f));

    Shell Steps()
    {
        var steps = new Shell();
        for (var i = 0; i < Count; i++)
        {
            // Heights are shares of the whole, so the last step ends exactly at Height: with 14
            // and four steps they are 3.5, 7, 10.5 and 14.
            var top = Height * (i + 1) / Count;
            var depth = (Count - i) * Tread;
            // The box spans from -2 to top, which sinks its foot into the ground.
            steps.Add(Solid.Box(new(0, top / 2 - 1, Count * Tread - depth / 2), new(Width, top + 2, depth), 0.5f));
        }
        return steps;
    }
}

/// <summary>Two standing stones and a lintel; a <see cref="DoorLeaf"/> fits between them.</summary>
sealed class Doorway : Prop
{
    public override float Shade => 0;

    /// <summary>
    /// The inner faces stand at -10.5 and 10.5. The door's Wall is 22 wide and so overlaps them by
    /// 0.5 on both sides, which leaves no slit when it is shut.
    /// </summary>
    public override Shell Wall => new Shell().Add(Solid.Box(new(-15, 20, 0), new(9, 60, 10))).Add(Solid.Box(new(15, 20, 0), new(9, 60, 10)));

    public override void Shape(Figure figure)
    {
        foreach (var side in (float[])[-1, 1])
        {
            // Turn and tilt change sign with side, so the stones mirror each other. The last
            // argument is the pivot at the stone's own foot; the part that starts at -3 is then
            // cut off at the ground.
            figure.Add(Brick(new(side * 15, 13, 0), new(9, 32, 10), 2).Turned(0, side * 6, side * -2, new(side * 15, 0, 0)).Above(0).Fine(2.2f), Paint.Rising(Palette.Slate, 0, Palette.Stone, 18));
            figure.Part("obj").Add(Egg(new(side * 15, 19, 5.4f), new(2, 2.8f, 0.8f)).Fine(0.9f), Palette.Crystal, Surface.Glow);
        }
        // The lintel tilts about its own centre, and its underside near 27 sinks into the stones,
        // which reach about 29.
        figure.Add(Brick(new(0, 31, 0), new(44, 8, 12), 2.2f).Turned(0, 0, 2, new(0, 31, 0)).Fine(2.3f), Palette.Stone);
        figure.Add(Brick(new(-3, 35.6f, 0), new(32, 3, 11), 1.2f).Fine(2), Palette.Moss);
    }
}

/// <summary>The door itself. Give it a name and a collision group of its own, so that it can be opened.</summary>
sealed class DoorLeaf : Prop
{
    public override float Shade => 0;

    public override Shell Wall => Solid.Box(new(0, 20, 0), new(22, 60, 4));

    public override void Shape(Figure figure)
    {
        var wood = figure.Part("obj");
        // Five planks 4.2 wide, set 4.4 apart, leave narrow gaps. The test against 0 also works
        // for negative i: -1 % 2 is -1, so planks -1 and 1 are both Bark.
        for (var i = -2; i <= 2; i++) wood.Add(Solid.Box(new(i * 4.4f, 13.5f, 0), new(4.2f, 27, 2.6f), 0.6f), i % 2 == 0 ? Palette.Leather : Palette.Bark);
        foreach (var y in (float[])[6, 21]) wood.Add(Solid.Box(new(0, y, 0.8f), new(22, 2.6f, 2.6f), 0.5f), Palette.Iron);
        // The quarter turn about X makes the flat ring face forward before it is moved to the
        // front of the planks.
        figure.Add(Ring(default, 2, 0.5f).Turned(90, 0, 0).Moved(5.5f, 13, 2).Fine(0.6f), Palette.Gold);
    }
}

/// <summary>Rails for a bridge of planks; the planks are a ground.</summary>
sealed class Rail : Prop
{
    [Setting] public float Length { get; set; } = 50;

    public override float Shade => 0;

    public override Shell Wall => Solid.Box(new(0, 20, 0), new(Length, 60, 2));

    public override void Shape(Figure figure)
    {
        // A Length of 36 gives 4 posts, 12 apart from -18 to 18. The spacing formula needs at
        // least two posts.
        var posts = (int)(Length / 12) + 1;
        for (var i = 0; i < posts; i++)
        {
            var x = (i / (posts - 1f) - 0.5f) * Length;
            figure.Part("obj").Add(Solid.Box(new(x, 3, 0), new(2.2f, 16, 2.2f), 0.6f), Palette.Bark);
            if (i == 0) continue;
            // The place of the post before this one, found by stepping back one spacing; for
            // Length 36 and x = 6 it is -6.
            var last = x - Length / (posts - 1f);
            // The rope sags between the posts.
            figure.Part("obj").Add(Solid.Beam(new(last, 10, 0), new((last + x) / 2, 7.6f, 0), 1, 1, 0.3f), Palette.Linen);
            figure.Part("obj").Add(Solid.Beam(new((last + x) / 2, 7.6f, 0), new(x, 10, 0), 1, 1, 0.3f), Palette.Linen);
        }
    }
}

/// <summary>Crystals that grew out of the ground and still glow.</summary>
sealed class Crystals : Prop
{
    [Setting] public Color32 Tint { get; set; } = Palette.Crystal;

    public override float Shade => 7;

    public override Vector3 Flame => new(0, 9, 0);

    public override Shell Wall => Solid.Box(new(0, 6, 0), new(9, 24, 9));

    public override void Shape(Figure figure)
    {
        // One generator serves the whole loop, with four draws for each crystal: foot X, foot Z,
        // height and thickness.
        var dice = Dice;
        for (var i = 0; i < 5; i++)
        {
            var foot = new Vector3(dice.NextSingle() * 9 - 4.5f, -1, dice.NextSingle() * 7 - 3.5f);
            // The tip moves further out by 0.9 of the foot's offset, so crystals splay away from
            // the middle: a foot at X 4 has its tip at 7.6.
            var tip = foot + new Vector3(foot.X * 0.9f, 8 + dice.NextSingle() * 10, foot.Z * 0.9f);
            var thick = 2.4f + dice.NextSingle() * 1.6f;
            figure.Part("obj").Add(Solid.Beam(foot, tip, thick, thick, thick * 0.45f), Paint.Rising((Color32)((Color)Tint * new Color(0.45f, 0.6f, 0.75f)), 0, Tint, 13), Surface.Glow);
        }
        // A low mound, flat at the ground, hides where the crystals come out.
        figure.Add(Egg(default, new(7, 2.4f, 6)).Above(0).Fine(1.8f), Palette.Slate);
    }
}

/// <summary>A mushroom tall enough to stand under in the rain.</summary>
sealed class Mushroom : Prop
{
    [Setting] public Color32 Cap { get; set; } = Palette.Brick;

    public override float Shade => 9;

    public override Vector3 Flame => new(0, 15, 0);

    public override Shell Wall => Solid.Box(new(0, 10, 0), new(5, 40, 5));

    public override void Shape(Figure figure)
    {
        figure.Add(Rope((default, 3.4f), (new(0.6f, 9, 0), 2.2f), (new(0, 18, 0), 2.4f)).Above(0).Fine(1.6f), Palette.Cream);
        // Only the upper half of the egg is kept, a dome from 17 up to 25. The spots below repeat
        // its centre and radii.
        var cap = Egg(new(0, 17, 0), new(11, 8, 11)).Above(17, 1.2f);
        figure.Add(cap.Fine(1.9f), Cap);
        figure.Add(Spun(new(0, 16.2f, 0), 0.4f, (3, 0), (9.6f, 0.8f)).Fine(1.7f), Palette.Linen);
        foreach (var (x, z, r) in ((float, float, float)[])[(2, 6.4f, 2), (-5.4f, 3.6f, 1.6f), (6.6f, -1.4f, 1.7f), (-2.2f, -4.6f, 2.1f), (0.4f, 0.6f, 1.9f)])
        {
            // Solves the dome's surface for the height at x, z, with 121 as the square of its
            // radius 11. The first spot gives 44.96 / 121 = 0.37 and y near 23.3. Max keeps the
            // root defined for a spot placed beyond the edge, which would land at 17.
            var y = 17 + 8 * MathF.Sqrt(MathF.Max(0, 1 - (x * x + z * z) / 121));
            figure.Add(Egg(new(x, y - 0.2f, z), new(r, 0.9f, r)).Fine(0.9f), Palette.Snow);
        }
    }
}

/// <summary>What is left of a pillar.</summary>
sealed class Pillar : Prop
{
    [Setting] public float Height { get; set; } = 26;

    public override float Shade => 9;

    /// <summary>
    /// Fixed in height, so it does not follow the Height setting.
    /// </summary>
    public override Shell Wall => Solid.Box(new(0, 20, 0), new(10, 60, 10));

    public override void Shape(Figure figure)
    {
        // The foot's profile is fixed up to 4 and the shaft tapers from there to Height, so Height
        // belongs above 4. A slanted block, placed and turned relative to Height, bites off the
        // top and makes the break.
        var shaft = Spun(default, 0.8f, (6.4f, 0), (6.4f, 2), (4.2f, 4), (3.8f, Height)).Without(Brick(new(4, Height + 1, 0), new(12, 9, 14), 0.5f).Turned(0, 30, 24, new(0, Height, 0)));
        figure.Add(shaft.Fine(1.9f), Paint.Rising(Palette.Slate, 0, Palette.Stone, Height));
        // The moss is a band of the broken shaft itself; at Height 26 it lies between 11.7 and
        // 14.3.
        figure.Add(shaft.Band(Height * 0.45f, Height * 0.45f + 2.6f, 0.5f).Fine(1.2f), Palette.Moss);
    }
}

/// <summary>
/// Builds a pole with an iron cup and a glowing flame, and gives a Flame point within that flame.
/// </summary>
sealed class Torch : Prop
{
    public override float Shade => 4;

    public override Vector3 Flame => new(0, 19, 0);

    public override Shell Wall => Solid.Box(new(0, 10, 0), new(2, 40, 2));

    public override void Shape(Figure figure)
    {
        figure.Part("obj").Add(Solid.Beam(default, new(0, 16, 0), 1.6f, 1.6f, 0.5f), Palette.Bark);
        figure.Add(Spun(new(0, 14.6f, 0), 0.3f, (1, 0), (2.3f, 2.2f)).Fine(0.8f), Palette.Iron);
        var flame = Egg(new(0, 18.4f, 0), new(1.7f, 2.3f, 1.7f)).With(Limb(new(0, 19, 0), new(0.4f, 22.5f, 0), 1.2f, 0.2f), 0.6f);
        // The colour starts to change at 17, just above the cup's rim at 16.8, and is wholly Ember
        // at 21.5, near the tip.
        figure.Part("obj").Add(flame.Fine(0.8f), Paint.Rising(Palette.Spark, 17, Palette.Ember, 21.5f), Surface.Glow);
    }
}

/// <summary>A small boat at rest.</summary>
sealed class Boat : Prop
{
    [Setting] public Color32 Hull { get; set; } = Palette.Brick;

    public override float Shade => 12;

    public override Shell Wall => Solid.Box(new(0, 4, 0), new(12, 14, 26));

    public override void Shape(Figure figure)
    {
        // Keeping only what lies below 6.4 gives the boat its open, level top.
        var hull = Egg(new(0, 6, 0), new(7.4f, 7, 16)).Below(6.4f, 0.5f);
        // The hollow is a smaller egg set 1.4 higher, so the bottom stays thicker than the sides.
        figure.Add(hull.Without(Egg(new(0, 7.4f, 0), new(5.8f, 6, 14))).Fine(1.6f), Hull);
        // The benches are wider than the hollow at their height, so their ends vanish into the
        // hull.
        foreach (var z in (float[])[-5, 4]) figure.Part("obj").Add(Solid.Box(new(0, 4.6f, z), new(12.6f, 1, 3), 0.3f), Palette.Linen);
        figure.Part("obj").Add(Solid.Beam(new(-9, 8, 7), new(7, 4.6f, -9), 0.9f, 0.9f, 0.2f), Palette.Leather);
    }
}

/// <summary>A shelter of cloth over two crossed poles.</summary>
sealed class Tent : Prop
{
    [Setting] public Color32 Cloth { get; set; } = Palette.Linen;

    public override float Shade => 18;

    public override Shell Wall => Solid.Box(new(0, 10, 0), new(24, 40, 26));

    public override void Shape(Figure figure)
    {
        // The outline is the tent seen from the front, with a kink at 13 that makes the walls
        // steeper above it. Cloth and trim are both cut from this shape.
        var tent = Cutout(default, 30, 0.8f, new(-15, 0), new(-7, 13), new(0, 24), new(7, 13), new(15, 0));
        figure.Add(tent.Without(Cutout(new(0, 0, 6), 30, 0.3f, new(-6, -2), new(0, 17), new(6, -2))).Fine(2.4f), Cloth);
        // The trim's opening is a little wider than the cloth's, which keeps its ends back from
        // the edge of the entrance.
        figure.Add(tent.Band(2, 4.6f, 0.3f).Without(Cutout(new(0, 0, 6), 30, 0.3f, new(-7, -2), new(0, 17), new(7, -2))).Fine(1.7f), Palette.Brick);
        foreach (var side in (float[])[-1, 1]) figure.Part("obj").Add(Solid.Beam(new(side * 9, 10, 14.6f), new(side * -2.4f, 29, 14.6f), 1.4f, 1.4f, 0.4f), Palette.Bark);
    }
}

/// <summary>A wall of sharpened trunks, along the prop's right side.</summary>
sealed class Palisade : Prop
{
    [Setting] public float Length { get; set; } = 40;

    public override float Shade => 0;

    public override Shell Wall => Solid.Box(new(0, 20, 0), new(Length, 60, 5));

    public override void Shape(Figure figure)
    {
        var dice = Dice;
        // Trunks stand about 5 apart. A Length under 5 gives a count of 0, so the loop is skipped
        // and only the crossbar is made.
        var count = (int)(Length / 5);
        for (var i = 0; i < count; i++)
        {
            // The half step centres each trunk in its own share of the wall: for Length 40 the
            // eight stand at -17.5, -12.5 and so on to 17.5.
            var x = ((i + 0.5f) / count - 0.5f) * Length;
            var top = 22 + dice.NextSingle() * 5;
            // Trunk tops sway by up to 0.5 to either side, and every third trunk is darker.
            figure.Part("obj").Add(Solid.Beam(new(x, -2, 0), new(x + dice.NextSingle() - 0.5f, top, 0), 4.6f, 4.6f, 1.4f), i % 3 == 0 ? Palette.Bark : Palette.Leather);
            // A thinner beam starts 1 below the trunk's top and forms the point, so the two
            // overlap even though the trunk leans.
            figure.Part("obj").Add(Solid.Beam(new(x, top - 1, 0), new(x, top + 4, 0), 2.2f, 2.2f, 1), Palette.Linen);
        }
        figure.Part("obj").Add(Solid.Box(new(0, 14, 2.8f), new(Length, 2.4f, 1.6f), 0.4f), Palette.Linen);
    }
}

/// <summary>A banner on a pole.</summary>
sealed class Banner : Prop
{
    [Setting] public Color32 Cloth { get; set; } = Palette.Brick;

    public override float Shade => 4;

    public override void Shape(Figure figure)
    {
        figure.Part("obj").Add(Solid.Beam(default, new(0, 34, 0), 1.6f, 1.6f, 0.5f), Palette.Bark);
        figure.Part("obj").Add(Solid.Beam(new(-1, 32, 0), new(11, 32, 0), 1.2f, 1.2f, 0.4f), Palette.Bark);
        // The point at (6, 17.5) lies above its two neighbours at 14 and cuts the notch between
        // the banner's tails.
        figure.Add(Cutout(new(0, 0, 0.4f), 0.9f, 0.3f, new(1.5f, 31), new(10.5f, 31), new(10.2f, 14), new(6, 17.5f), new(1.8f, 14)).Fine(1.4f), Cloth);
        figure.Add(Egg(new(6, 24, 0.8f), new(2.6f, 2.6f, 0.7f)).Fine(0.9f), Palette.Cream);
    }
}
