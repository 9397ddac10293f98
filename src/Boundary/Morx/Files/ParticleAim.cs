namespace Velmor.Boundary.Morx;

/// <summary>Where particles set off to.</summary>
public enum ParticleAim
{
    /// <summary>Away from the upright axis.</summary>
    Out,
    /// <summary>In all directions.</summary>
    Around,
    /// <summary>In a fan along z.</summary>
    Ahead,
}
