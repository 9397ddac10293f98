/*
 * Builds plants and a boulder, each shaped round its own origin with the ground at height 0. Those
 * with uneven forms draw places and sizes from Dice inside Shape. Round bodies are lumps joined
 * with With and, where they reach the ground, trimmed by Above(0); thin stems and petals are
 * solids in the part "obj". Where a class has a Wall, it is a fixed box that does not follow the
 * draws.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>A round tree, its crown heaped up from balls.</summary>
sealed class Tree : Prop
{
    [Setting] public Color32 Leaves { get; set; } = Palette.Leaf;

    public override float Shade => 15;

    public override Shell Wall => Solid.Box(new(0, 20, 0), new(5, 60, 5));

    public override void Shape(Figure figure)
    {
        var dice = Dice;
        // The crown and the upper trunk share this lean of up to 2 each way, so that the crown
        // stays on its trunk.
        var lean = new Vector3(dice.NextSingle() * 4 - 2, 0, dice.NextSingle() * 4 - 2);
        figure.Add(Rope((default, 3), (lean * 0.4f + new Vector3(0, 9, 0), 2.1f), (lean + new Vector3(0, 20, 0), 1.8f)).With(Spun(default, 0.4f, (4.2f, 0), (2, 3)), 1.5f).Above(0).Fine(1.6f), Palette.Bark);
        var crown = Ball(lean + new Vector3(0, 29, 0), 11);
        for (var i = 0; i < 6; i++)
        {
            // Each ball has its own sixth of the circle and strays at most 0.6 of it, 36 degrees,
            // so the balls cannot all gather on one side.
            var (sin, cos) = MathF.SinCos((i + dice.NextSingle() * 0.6f) * MathF.Tau / 6);
            crown = crown.With(Ball(lean + new Vector3(sin * 8, 24 + dice.NextSingle() * 8, cos * 8), 6 + dice.NextSingle() * 2), 1.6f);
        }
        // The shade below 18 is made from Leaves, so a new leaf colour brings its own darker
        // underside.
        figure.Add(crown.Fine(3.4f), Paint.Rising((Color32)((Color)Leaves * new Color(0.78f, 0.82f, 0.9f)), 18, Leaves, 34));
    }
}

/// <summary>A fir like a stack of hats.</summary>
sealed class Fir : Prop
{
    public override float Shade => 11;

    public override Shell Wall => Solid.Box(new(0, 20, 0), new(5, 60, 5));

    public override void Shape(Figure figure)
    {
        // The trunk ends at 12, inside the lowest tier, which starts at 8.
        figure.Add(Limb(default, new(0, 12, 0), 2.2f, 1.8f).Above(0).Fine(1.5f), Palette.Bark);
        // Each tier starts 8.5 above the last and is 2.5 narrower at the foot: 11, 8.5, 6 and 3.5.
        for (var i = 0; i < 4; i++)
            figure.Add(Spun(new(0, 8 + i * 8.5f, 0), 0.9f, (11 - i * 2.5f, 0), (8.5f - i * 2.2f, 3.2f), (0.5f, 13)).Fine(3.1f), Paint.Rising(Palette.Pine, 8 + i * 8.5f, Palette.Leaf, 26 + i * 8.5f));
    }
}

sealed class Bush : Prop
{
    [Setting] public Color32 Berries { get; set; } = Palette.Rose;

    public override float Shade => 8;

    public override void Shape(Figure figure)
    {
        var dice = Dice;
        var bush = Ball(new(0, 4, 0), 5);
        // The lowest a side ball can reach is 3 - 3.4 = -0.4, which Above(0) trims off below.
        for (var i = 0; i < 4; i++) bush = bush.With(Ball(new(dice.NextSingle() * 9 - 4.5f, 3 + dice.NextSingle() * 2, dice.NextSingle() * 8 - 4), 3.4f), 1);
        figure.Add(bush.Above(0).Fine(2.1f), Paint.Rising(Palette.Pine, 0, Palette.Leaf, 8));
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 1.3f);
            // The berries sit on a ring of radius 3.4, and i % 3 lowers them by 0, 1 or 2 so that
            // they don't form a level row.
            figure.Add(Ball(new(sin * 3.4f, 7.2f - i % 3, cos * 3.4f), 0.8f).Fine(0.7f), Berries);
        }
    }
}

/// <summary>Reeds with brown heads, at the edge of water.</summary>
sealed class Reeds : Prop
{
    public override float Shade => 4;

    public override void Shape(Figure figure)
    {
        var dice = Dice;
        for (var i = 0; i < 7; i++)
        {
            var foot = new Vector3(dice.NextSingle() * 9 - 4.5f, 0, dice.NextSingle() * 7 - 3.5f);
            var tip = foot + new Vector3(dice.NextSingle() * 4 - 2, 13 + dice.NextSingle() * 8, dice.NextSingle() * 3 - 1.5f);
            figure.Part("obj").Add(Solid.Beam(foot, tip, 0.8f, 0.8f, 0.2f), Palette.Moss);
            // Reeds 0, 2, 4 and 6 get a head, which covers the last fifth of the stalk and follows
            // its slant.
            if (i % 2 == 0) figure.Add(Limb(Vector3.Lerp(foot, tip, 0.8f), tip, 1, 0.9f).Fine(0.9f), Palette.Leather);
        }
    }
}

sealed class Flowers : Prop
{
    [Setting] public Color32 Petals { get; set; } = Palette.Rose;

    public override float Shade => 0;

    public override void Shape(Figure figure)
    {
        var dice = Dice;
        for (var i = 0; i < 6; i++)
        {
            var foot = new Vector3(dice.NextSingle() * 10 - 5, 0, dice.NextSingle() * 10 - 5);
            // Head, petals and middle are all placed from this point, 2.5 to 4.5 above the foot,
            // so they stay together at any draw.
            var head = foot + new Vector3(0, 2.5f + dice.NextSingle() * 2, 0);
            figure.Part("obj").Add(Solid.Beam(foot, head, 0.4f, 0.4f, 0.1f), Palette.Leaf);
            figure.Part("obj").Add(Solid.Box(head, new(1.9f, 0.9f, 1.9f), 0.4f), Petals);
            figure.Part("obj").Add(Solid.Box(head + new Vector3(0, 0.5f, 0), new(0.8f, 0.6f, 0.8f), 0.2f), Palette.Gold);
        }
    }
}

sealed class Boulder : Prop
{
    public override float Shade => 10;

    public override Shell Wall => Solid.Box(new(0, 5, 0), new(13, 20, 11));

    public override void Shape(Figure figure)
    {
        var dice = Dice;
        // Both bricks turn about their own centres, so the draws change how the rock lies but not
        // where it stands.
        var rock = Brick(new(0, 4, 0), new(13, 11, 11), 2.4f).Turned(dice.NextSingle() * 20, dice.NextSingle() * 90, 14, new(0, 4, 0))
            .With(Brick(new(5, 2, 3), new(8, 7, 8), 1.8f).Turned(0, 40, -12, new(5, 2, 3)), 0.6f);
        figure.Add(rock.Above(0).Fine(1.9f), Paint.Rising(Palette.Slate, 0, Palette.Stone, 8));
    }
}
