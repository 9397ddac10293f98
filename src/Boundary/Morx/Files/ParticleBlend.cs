namespace Velmor.Boundary.Morx;

/// <summary>What a particle does to the picture behind it.</summary>
public enum ParticleBlend
{
    /// <summary>Paints over it.</summary>
    Cover,
    /// <summary>Adds light to it.</summary>
    Glow,
    /// <summary>Shows it displaced, as through a lens.</summary>
    Bend,
}
