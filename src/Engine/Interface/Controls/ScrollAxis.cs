namespace Velmor.Engine;

/// <summary>Where a content lies before its view along one axis.</summary>
/// <param name="Content">The content's lower or left end.</param>
/// <param name="View">The view's lower or left end.</param>
/// <param name="Pivot">The side to which a content shorter than the view keeps: 0 for the lower or left one, 1 for the other.</param>
/// <param name="StartsAtFarSide">Whether the content is read from its upper end.</param>
readonly record struct ScrollAxis(float Content, float Length, float View, float ViewLength, float Pivot, bool StartsAtFarSide)
{
    /// <summary>Less than this is no way at all.</summary>
    const float Nothing = 0.01f;

    float Hidden => MathF.Max(0f, Length - ViewLength);

    /// <summary>0 shows the lower or left end of the content, 1 the other.</summary>
    internal float Position => Hidden > 0f ? (View - Content) / Hidden : View > Content ? 1f : 0f;

    /// <summary>The way that shows this part of the content.</summary>
    internal float WayTo(float position)
    {
        var way = View - position * Hidden - Content;
        return MathF.Abs(way) < Nothing ? 0f : way;
    }

    /// <summary>The way that brings the content back inside its ends after a move.</summary>
    internal float WayBack(float move)
    {
        var spare = MathF.Max(0f, ViewLength - Length);
        var start = Content + move - spare * Pivot;
        var (low, high) = (View - start, View + ViewLength - start - Length - spare);
        if (StartsAtFarSide && high > Nothing) return high;
        if (low < -Nothing) return low;
        return high > Nothing ? high : 0f;
    }

    /// <summary>
    /// How far a content that is pulled too far stays behind: it follows ever less, and never as far as the view is long.
    /// </summary>
    internal float Stretch(float over) =>
        over == 0f ? 0f : (1f - 1f / (MathF.Abs(over) * 0.55f / ViewLength + 1f)) * ViewLength * MathF.Sign(over);
}
