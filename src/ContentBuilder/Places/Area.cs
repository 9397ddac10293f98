using System.Numerics;

namespace Velmor.ContentBuilder.Places;

/// <summary>A rectangle of the land, from the corner where x and z are smallest.</summary>
public readonly record struct Area(Vector2 Corner, Vector2 Size)
{
    /// <summary>How far a point is from the border; negative outside.</summary>
    public float FromBorder(Vector2 point)
    {
        var (near, far) = (point - Corner, Corner + Size - point);
        return MathF.Min(MathF.Min(near.X, near.Y), MathF.Min(far.X, far.Y));
    }

    /// <summary>Where a point lies in a picture of the area.</summary>
    public Vector2 Share(Vector2 point) => new((point.X - Corner.X) / Size.X, 1 - (point.Y - Corner.Y) / Size.Y);
}
