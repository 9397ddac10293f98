using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>The finish that a place gives its picture.</summary>
public sealed class PostProcessProfile : DataAsset
{
    /// <summary>What is brighter than this shines beyond its edges.</summary>
    [Setting] public float BloomThreshold = 0.82f;
    [Setting] public float BloomIntensity;

    /// <summary>How much darker the corners are.</summary>
    [Setting] public float Vignette;
}
