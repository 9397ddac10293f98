namespace Velmor.Boundary.Morx;

/// <summary>The switches of an emitter.</summary>
[Flags]
public enum EmitterTraits
{
    None = 0,
    /// <summary>Particles are spaced evenly round the axis.</summary>
    Even = 1,
    /// <summary>Particles repeat their life until the effect is ended.</summary>
    Stays = 2,
    /// <summary>Particles stay behind when the effect moves on.</summary>
    Loose = 4,
    /// <summary>Particles come to rest on the ground.</summary>
    Lands = 8,
    /// <summary>Particles reach the target at the end of their life.</summary>
    Seeks = 16,
}
