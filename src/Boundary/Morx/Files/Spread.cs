namespace Velmor.Boundary.Morx;

/// <summary>A value that differs from particle to particle.</summary>
public readonly record struct Spread(float Least, float Most)
{
    /// <summary>The greatest distance from 0.</summary>
    public float Extent => MathF.Max(MathF.Abs(Least), MathF.Abs(Most));

    /// <summary>The same value for all.</summary>
    public static implicit operator Spread(float value) => new(value, value);

    /// <summary>The value for a share from 0 to 1.</summary>
    public float At(float share) => float.Lerp(Least, Most, share);
}
