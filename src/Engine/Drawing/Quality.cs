namespace Velmor.Engine;

/// <summary>What drawing may cost.</summary>
/// <param name="ShadowSize">Edge of the shadow texture in pixels; 0 for no shadows.</param>
/// <param name="Samples">How often each pixel at an edge is looked at, to smooth it.</param>
public sealed record Quality(string Name, int ShadowSize, int Samples)
{
    /// <summary>False gives shadows hard edges.</summary>
    public bool HasSoftShadows { get; init; } = true;

    /// <summary>
    /// Into how many parts the shadow distance is divided, up to <see cref="ViewConstants.MostCascades"/>. They share the texture,
    /// and the nearest is the shortest, so its shadows are the finest.
    /// </summary>
    public int ShadowCascades { get; init; } = 1;

    /// <summary>How many lights count for one camera.</summary>
    public int Lights { get; init; } = ViewConstants.LightCount;

    /// <summary>The number of the level for machines with power to spare.</summary>
    public const int High = 3;

    /// <summary>The number of the level that saves shadows, and nothing else: every new game begins with it.</summary>
    public const int Low = 4;

    /// <summary>The levels by their number.</summary>
    public static readonly IReadOnlyList<Quality> Levels =
    [
        new("Lowest", 0, 1),
        new("Plain", 512, 1),
        new("Medium", 1024, 2),
        new("High", 2048, 4),
        new("Low", 1024, 4),
    ];
}
