/*
 * Computes how far a point lies from the outline of a figure, which FigureAtlas samples for each
 * texel of its cells. Figures are put together from circles and tapered strokes, mostly through
 * Cone. Fold maps a point into one sector, so that one drawn arm appears in all of them. The
 * smaller of two distances joins shapes, the larger keeps their overlap, and Melt joins them with
 * a rounded notch.
 */
namespace Velmor.Morx;

/// <summary>The outlines of particles, as distances: negative inside. Each fits the square from -1 to 1, with y upwards.</summary>
static class Figures
{
    /// <summary>
    /// Each figure needs some point with a negative distance, because the atlas divides by the
    /// deepest one. The larger with a negated distance cuts a shape away, as the crescent does.
    /// Values with no arm of their own become the square.
    /// </summary>
    public static float Distance(ParticleFigure figure, Vector2 p) => figure switch
    {
        ParticleFigure.Disc => Ball(p, 0, 0, 1),
        ParticleFigure.Star => Melt(Cone(Fold(p, 4), new(0, 0), 0.27f, new(0, 0.96f), 0.03f), Ball(p, 0, 0, 0.22f), 0.25f),
        ParticleFigure.Burst => MathF.Min(
            Cone(Fold(p, 5), new(0, 0), 0.48f, new(0, 0.96f), 0.04f), Cone(Fold(-p, 5), new(0, 0), 0.44f, new(0, 0.7f), 0.04f)),
        ParticleFigure.Flame => Melt(
            Cone(p with { X = p.X - 0.13f * MathF.Sin(p.Y * 3.6f + 0.6f) * (p.Y + 1) / 2 }, new(0, -0.42f), 0.58f, new(0, 0.95f), 0.04f),
            Cone(p, new(-0.2f, -0.3f), 0.3f, new(-0.56f, 0.36f), 0.03f), 0.06f),
        ParticleFigure.Drop => Cone(p, new(0, -0.4f), 0.6f, new(0, 0.94f), 0.06f),
        ParticleFigure.Puff => Puff(p),
        ParticleFigure.Shard => (MathF.Abs(p.X) * 2 + MathF.Abs(p.Y) - 1) / MathF.Sqrt(5),
        ParticleFigure.Flake => Flake(Fold(p, 6)),
        ParticleFigure.Cross => Line(Fold(p, 4), new(0, 0), new(0, 0.68f), 0.32f),
        ParticleFigure.Heart => Cone(p with { X = MathF.Abs(p.X) }, new(0.38f, 0.32f), 0.6f, new(0, -0.8f), 0.1f),
        ParticleFigure.Leaf => Ball(p with { X = MathF.Abs(p.X) }, -0.75f, 0, 1.25f),
        ParticleFigure.Crescent => MathF.Max(Ball(p, 0, 0, 1), -Ball(p, 0, -0.52f, 1.12f)),
        ParticleFigure.Chevron => Line(p with { X = MathF.Abs(p.X) }, new(0, 0.42f), new(0.72f, -0.3f), 0.26f),
        ParticleFigure.Zigzag => MathF.Min(Line(p, new(-0.26f, 0.08f), new(0.26f, -0.08f), 0.19f), MathF.Min(
            Cone(p, new(-0.26f, 0.08f), 0.19f, new(0.24f, 0.95f), 0.04f), Cone(p, new(0.26f, -0.08f), 0.19f, new(-0.24f, -0.95f), 0.04f))),
        ParticleFigure.Clock => Clock(p),
        ParticleFigure.Dial => MathF.Max(MathF.Abs(p.Length() - 0.94f), MathF.Abs(Fold(p, 12).X) - 0.11f) - 0.05f,
        ParticleFigure.Triangle => MathF.Max(Fold(-p, 3).Y - 0.5f, Ball(p, 0, 0, 1)),
        _ => MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Y)) - 1,
    };

    /// <summary>
    /// Each pair of balls meets in a sharp notch, and the pairs are then melted together. The ball
    /// in the middle fills what they leave open.
    /// </summary>
    static float Puff(Vector2 p)
    {
        var large = MathF.Min(Ball(p, -0.08f, 0.28f, 0.68f), Ball(p, 0.14f, -0.3f, 0.62f));
        var small = MathF.Min(Ball(p, -0.5f, -0.24f, 0.48f), Ball(p, 0.56f, 0.16f, 0.42f));
        return Melt(Melt(large, small, 0.04f), Ball(p, 0, 0, 0.74f), 0.04f);
    }

    /// <summary>
    /// Expects a folded point. One twig on the right is enough, since folding mirrors it and
    /// repeats it on six arms.
    /// </summary>
    static float Flake(Vector2 arm) =>
        MathF.Min(Line(arm, new(0, 0), new(0, 0.87f), 0.12f), Line(arm, new(0, 0.48f), new(0.24f, 0.68f), 0.1f));

    static float Clock(Vector2 p)
    {
        // The hands use the unfolded point, so they appear once; the marks use the folded one and
        // appear in four quarters.
        var hands = MathF.Min(Line(p, new(0, 0), new(0, 0.52f), 0.08f), Line(p, new(0, 0), new(0.36f, -0.16f), 0.08f));
        var marks = Line(Fold(p, 4), new(0, 0.74f), new(0, 0.9f), 0.06f);
        return MathF.Min(MathF.Abs(p.Length() - 0.91f) - 0.08f, MathF.Min(hands, marks));
    }

    /// <summary>Brings a point into the right half of the upper one of so many sectors.</summary>
    static Vector2 Fold(Vector2 p, int sectors)
    {
        // The angle is measured from straight up. The remainder is taken to the nearest multiple,
        // so it lies within half a sector either way: with 4 sectors, 60 degrees becomes -30 and
        // then 30.
        var angle = MathF.Abs(MathF.IEEERemainder(MathF.Atan2(p.X, p.Y), MathF.Tau / sectors));
        return new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * p.Length();
    }

    static float Ball(Vector2 p, float x, float y, float radius) => Vector2.Distance(p, new(x, y)) - radius;

    static float Line(Vector2 p, Vector2 from, Vector2 to, float radius) => Cone(p, from, radius, to, radius);

    /// <summary>Two circles and what lies between them.</summary>
    static float Cone(Vector2 p, Vector2 from, float fromRadius, Vector2 to, float toRadius)
    {
        // The centres must lie farther apart than the radii differ; otherwise the root below has
        // no usable value.
        var length = Vector2.Distance(from, to);
        var axis = (to - from) / length;
        var along = Vector2.Dot(p - from, axis);
        var across = (p - from - axis * along).Length();
        var slope = (fromRadius - toRadius) / length;
        // The sides slant, so the nearest circle lies nearer the wide end than the point's foot on
        // the axis. With a slope of 0.6 and 0.4 across, it is 0.3 back. Clamping leaves the round
        // ends.
        var share = Math.Clamp((along - across * slope / MathF.Sqrt(1 - slope * slope)) / length, 0, 1);
        return Vector2.Distance(p, Vector2.Lerp(from, to, share)) - float.Lerp(fromRadius, toRadius, share);
    }

    /// <summary>
    /// Distances that differ by less than the width, which must be above 0, are lowered by up to a
    /// quarter of it. Two of 0.05 at width 0.25 give -0.0125, so the notch fills.
    /// </summary>
    static float Melt(float one, float other, float width)
    {
        var near = MathF.Max(width - MathF.Abs(one - other), 0) / width;
        return MathF.Min(one, other) - near * near * width / 4;
    }
}
