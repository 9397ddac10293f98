namespace Velmor.Engine;

/// <summary>What drawing may cost.</summary>
/// <param name="ShadowSize">Edge of the shadow texture in pixels; 0 for no shadows.</param>
/// <param name="Samples">How often each pixel at an edge is looked at, to smooth it.</param>
public sealed record Quality(string Name, int ShadowSize, int Samples)
{
    /// <summary>The levels by their number. The game chooses between 3 and 4.</summary>
    public static readonly IReadOnlyList<Quality> Levels =
    [
        new("Lowest", 0, 1),
        new("Plain", 512, 1),
        new("Medium", 1024, 2),
        new("High", 2048, 4),
        new("Low", 1024, 1),
    ];
}
