/*
 * Colours the kinds of ground that places are made of. A class answers At with the colour of a
 * point seen from above, where edge grows toward the border of the ground, and many answer Side
 * with the colour of the slope at a height. Colours come from the position through Noise and keep
 * no state, so the order in which points are asked for does not matter. MinimapPicture also calls
 * At, with an edge of 0.4, to get a mean colour; a border threshold below that would tint the
 * minimap.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.Engine;

namespace Velmor.Content.Places;

/// <summary>Short grass in two greens, with tufts and a few flowers.</summary>
sealed class Meadow : Ground
{
    /// <summary>
    /// The plane is split into cells of 7 units, and one random value per cell decides what grows
    /// there: above 0.35 nothing, above 0.03 a tuft, else a flower.
    /// </summary>
    public override Color At(Vector2 point, float edge)
    {
        var color = Noise.Soft(point / 26, 3) + Noise.Soft(point / 9, 4) * 0.3f > 0.72f ? Palette.Meadow : (Color)Palette.Grass;
        // Floor and not a plain cast, which would round toward zero: -1 / 7 has to fall in cell
        // -1, not share cell 0 with 1 / 7.
        var (x, y) = ((int)MathF.Floor(point.X / 7), (int)MathF.Floor(point.Y / 7));
        var luck = Noise.Cell(x, y, 5);
        if (luck > 0.35f) return edge > 0.75f ? color * new Color(0.9f, 0.9f, 0.85f) : color;
        // The offset from the plant's middle, in cells. The middle stays between 0.25 and 0.75,
        // and a flower reaches only 0.16, so no plant crosses into the next cell, where it would
        // be cut off.
        var at = point / 7 - new Vector2(x + 0.25f + 0.5f * Noise.Cell(x, y, 6), y + 0.25f + 0.5f * Noise.Cell(x, y, 7));
        // A tuft is a small fan of three blades.
        if (luck > 0.03f) return MathF.Abs(at.Y + MathF.Abs(at.X) * 0.9f) < 0.06f && MathF.Abs(at.X) < 0.14f ? Palette.Leaf : color;
        return at.Length() < 0.07f ? Palette.Gold : at.Length() < 0.16f ? Palette.Snow : color;
    }

    public override Color Side(float height) => Palette.Earth;
}

/// <summary>Trodden earth with pebbles.</summary>
sealed class Path : Ground
{
    public override Color At(Vector2 point, float edge)
    {
        // The border wins over the patches: near it the earth is mixed in at 0.35, elsewhere at
        // 0.14 or not at all.
        var color = Color.Lerp(Palette.Sand, Palette.Earth, edge > 0.55f ? 0.35f : Noise.Soft(point / 14, 8) > 0.6f ? 0.14f : 0);
        var (own, rim) = Noise.Stones(point / 5, 9);
        // A low own value picks a few stones, and the rim test keeps only their inner part, so
        // pebbles lie apart from each other.
        return own < 0.12f && rim > 0.22f ? Color.Lerp(color, Palette.Stone, 0.7f) : color;
    }

    public override Color Side(float height) => Palette.Earth;
}

/// <summary>Round paving stones.</summary>
sealed class Cobbles : Ground
{
    public override Color At(Vector2 point, float edge)
    {
        var (own, rim) = Noise.Stones(point / 6.5f, 10);
        if (rim < 0.07f) return Color.Lerp(Palette.Earth, Palette.Cobble, 0.3f);
        // Three kinds of stone. Up to 0.33 the amount is 0 and the plain cobble colour stays, up
        // to 0.66 it leans to sand, above that to stone.
        var stone = Color.Lerp(Palette.Cobble, own > 0.66f ? Palette.Stone : Palette.Sand, own > 0.33f ? 0.55f : 0);
        // Points under 0.07 were joints and have left already, so this darkens a thin ring from
        // 0.07 to 0.13 around the stone.
        return rim < 0.13f ? stone * new Color(0.93f, 0.92f, 0.92f) : stone;
    }

    public override Color Side(float height) => Palette.Stone;
}

/// <summary>Calm water with foam along the shore.</summary>
sealed class Water : Ground
{
    public override bool IsWater => true;

    public override Color At(Vector2 point, float edge)
    {
        if (edge > 0.72f) return Palette.Snow;
        var color = Color.Lerp(Palette.Deep, Palette.Water, edge > 0.3f ? 1 : 0.45f);
        // Dividing x by 16 but y by 5 stretches the ripples along x. Taking off 0.5 makes a thin
        // line wherever the noise passes its middle, from 0.475 to 0.525.
        var ripple = Noise.Soft(new(point.X / 16, point.Y / 5), 11) - 0.5f;
        return MathF.Abs(ripple) < 0.025f ? Color.Lerp(color, Palette.Snow, 0.4f) : color;
    }

    public override Color Side(float height) => Palette.Earth;
}

/// <summary>Bare rock, above and on its sides.</summary>
sealed class Rock : Ground
{
    public override Color At(Vector2 point, float edge)
    {
        var (own, rim) = Noise.Stones(point / 17, 12);
        var color = Color.Lerp(Palette.Stone, Palette.Slate, 0.15f + own * 0.3f);
        return rim < 0.03f ? color * new Color(0.82f, 0.8f, 0.84f) : color;
    }

    /// <summary>
    /// The stone colour gains with height: 0.3 at the foot, 0.8 at 55.
    /// </summary>
    public override Color Side(float height) => Color.Lerp(Palette.Slate, Palette.Stone, 0.3f + height / 110);
}

/// <summary>The floor of a cave.</summary>
sealed class CaveFloor : Ground
{
    public override Color At(Vector2 point, float edge)
    {
        var (own, rim) = Noise.Stones(point / 13, 13);
        var color = Color.Lerp(Palette.Cave, Palette.Slate, 0.45f + own * 0.25f);
        // Cracks and border share one test, so a crack at the border is not darkened twice.
        return rim < 0.035f || edge > 0.8f ? color * new Color(0.8f, 0.78f, 0.86f) : color;
    }

    public override Color Side(float height) => Palette.Cave;
}

/// <summary>Wet sand between reeds.</summary>
sealed class Bank : Ground
{
    public override Color At(Vector2 point, float edge)
    {
        var color = Color.Lerp(Palette.Sand, Palette.Earth, edge > 0.6f ? 0.55f : 0.25f + (Noise.Soft(point / 11, 14) > 0.55f ? 0.12f : 0));
        // Streaks run along y, since y is divided by more than x.
        return Noise.Soft(new(point.X / 4, point.Y / 15), 15) > 0.86f ? color * new Color(0.9f, 0.88f, 0.86f) : color;
    }

    public override Color Side(float height) => Palette.Earth;
}

/// <summary>Planks that run across: bridges and landings.</summary>
sealed class Planks : Ground
{
    public override Color At(Vector2 point, float edge)
    {
        // Boards are 5 units wide in y. At y = 12 the quotient is 2.4: board 2, and 0.4 of the way
        // across it. The first tenth, half a unit, is the dark seam.
        var board = MathF.Floor(point.Y / 5);
        var seam = point.Y / 5 - board;
        if (seam < 0.1f) return Palette.Bark;
        // Only the board's number goes into the noise, so a plank has one tone along its whole
        // length.
        return Color.Lerp(Palette.Leather, Palette.Linen, 0.25f + 0.35f * Noise.Cell((int)board, 0, 16));
    }

    public override Color Side(float height) => Palette.Bark;
}

/// <summary>Ash and cracks in which the rock still glows.</summary>
sealed class Cinder : Ground
{
    public override Color At(Vector2 point, float edge)
    {
        var (own, rim) = Noise.Stones(point / 19, 17);
        // Both tests are needed: the cracks glow only around stones with a high own value, and the
        // others stay dark.
        if (rim < 0.035f && own > 0.45f) return Palette.Ember;
        return Color.Lerp(Palette.Coal, Palette.Cave, 0.3f + own * 0.35f);
    }

    public override Color Side(float height) => Palette.Coal;
}

/// <summary>Clear ice with a few cracks and a frosted rim.</summary>
sealed class Ice : Ground
{
    public override bool Reflects => true;

    public override Color At(Vector2 point, float edge)
    {
        if (edge > 0.7f) return Palette.Frost;
        var (own, rim) = Noise.Stones(point / 34, 23);
        var color = Color.Lerp(Palette.Deep, Palette.Crystal, 0.45f + own * 0.15f);
        return rim < 0.012f ? Color.Lerp(color, Palette.Snow, 0.5f) : color;
    }
}

/// <summary>Snow with blue hollows.</summary>
sealed class SnowField : Ground
{
    public override Color At(Vector2 point, float edge) => Noise.Soft(point / 23, 18) > 0.62f
        ? Color.Lerp(Palette.Snow, Palette.Frost, 0.45f) : Palette.Snow;

    public override Color Side(float height) => Color.Lerp(Palette.Frost, Palette.Slate, 0.4f);
}

/// <summary>Water to the ankles, through which the ground shows.</summary>
sealed class Shallows : Ground
{
    public override bool IsWater => true;

    public override float? Surface => -0.3f;

    public override Color At(Vector2 point, float edge)
    {
        if (edge > 0.8f) return Color.Lerp(Palette.Water, Palette.Snow, 0.55f);
        var (own, rim) = Noise.Stones(point / 21, 19);
        // Deep ground, with a Height below -2, takes more of the dark water colour.
        var color = Color.Lerp(Palette.Deep, Palette.Water, Height < -2 ? 0.2f : 0.65f);
        // Light that plays on the bottom.
        return rim < 0.03f ? Color.Lerp(color, Palette.Snow, 0.25f) : Color.Lerp(color, Palette.Deep, own * 0.12f);
    }
}

/// <summary>Red dust with cracked clay.</summary>
sealed class Dust : Ground
{
    public override Color At(Vector2 point, float edge)
    {
        var color = Color.Lerp(Palette.Sand, Palette.Fox, Noise.Soft(point / 24, 20) > 0.55f ? 0.42f : 0.28f);
        var (own, rim) = Noise.Stones(point / 15, 21);
        // Only some plates show cracks. This comes before the border test, so a crack keeps its
        // own tone there.
        if (own > 0.72f && rim < 0.045f) return color * new Color(0.84f, 0.78f, 0.76f);
        return edge > 0.8f ? color * new Color(0.93f, 0.9f, 0.88f) : color;
    }

    public override Color Side(float height) => Palette.Fox;
}

/// <summary>Red rock, lighter toward the top.</summary>
sealed class RedRock : Ground
{
    public override Color At(Vector2 point, float edge) => Color.Lerp(Palette.Fox, Palette.Sand, Noise.Stones(point / 18, 22).Own * 0.35f);

    public override Color Side(float height) => Color.Lerp(Palette.Leather, Palette.Fox, 0.25f + height / 90);
}

/// <summary>A long carpet with golden borders.</summary>
sealed class Carpet : Ground
{
    public override Color At(Vector2 point, float edge)
    {
        if (edge > 0.55f) return Palette.Gold;
        // The place within a tile of 9 units, counted from its middle. The point (13.5, 4.5) gives
        // (0, 0), the heart of a diamond that reaches 0.22 * 9, about 2 units.
        var (x, y) = (point.X / 9 - MathF.Floor(point.X / 9) - 0.5f, point.Y / 9 - MathF.Floor(point.Y / 9) - 0.5f);
        return MathF.Abs(x) + MathF.Abs(y) < 0.22f ? Palette.Marigold : Palette.Brick;
    }
}

/// <summary>Molten rock under a broken crust.</summary>
sealed class Lava : Ground
{
    public override bool IsLiquid => true;

    public override Color At(Vector2 point, float edge)
    {
        if (edge > 0.75f) return Palette.Spark;
        var (own, rim) = Noise.Stones(point / 14, 23);
        // Stones with own below 0.3 are molten throughout, the others only near their rim. In both
        // cases the innermost crack, under 0.04, is the brightest. With own 0.2 and rim 0.5 the
        // point is ember; with own 0.8 it is crust.
        return rim < 0.08f || own < 0.3f ? rim < 0.04f ? Palette.Spark : Palette.Ember
            : Color.Lerp(Palette.Brick, Palette.Coal, 0.35f + own * 0.35f);
    }

    public override Color Side(float height) => Palette.Coal;
}
