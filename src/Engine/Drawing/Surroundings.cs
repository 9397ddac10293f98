namespace Velmor.Engine;

/// <summary>How fog thickens with the distance.</summary>
public enum FogMode
{
    /// <summary>Evenly, from where it begins to where it is full.</summary>
    Linear = 1,

    /// <summary>From the eye on, by its density.</summary>
    Exponential,

    /// <summary>Likewise, but hardly near the eye.</summary>
    ExponentialSquared,
}

/// <summary>Light that comes from everywhere, and the air between the eye and far things.</summary>
public sealed class Surroundings
{
    public Color Ambient { get; set; } = new(0.45f, 0.45f, 0.5f);

    public float AmbientIntensity { get; set; } = 1;

    public bool HasFog { get; set; }

    public Color FogColor { get; set; } = new(0.6f, 0.7f, 0.8f);

    public FogMode FogMode { get; set; } = FogMode.Linear;

    /// <summary>The inverse of the distance at which a third is left; not for linear fog.</summary>
    public float FogDensity { get; set; } = 0.01f;

    /// <summary>The distance at which things begin to fade into the fog.</summary>
    public float FogStart { get; set; } = 50;

    /// <summary>The distance at which nothing else is left.</summary>
    public float FogEnd { get; set; } = 300;

    /// <summary>How far from the camera shadows can be seen.</summary>
    public float ShadowDistance { get; set; } = 60;
}
