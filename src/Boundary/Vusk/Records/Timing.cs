namespace Velmor.Boundary.Vusk;

/// <summary>A place in a section of music.</summary>
public struct Timing
{
    public int bar;
    public int beat;
    public int unit;

    /// <inheritdoc/>
    public override readonly string ToString() => $"{bar}, {beat}, {unit}";
}
