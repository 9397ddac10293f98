namespace Velmor.Boundary.Morx;

/// <summary>How a particle stands in space.</summary>
public enum ParticleForm
{
    /// <summary>Faces the camera.</summary>
    Sprite,
    /// <summary>Lies on the ground.</summary>
    Flat,
    /// <summary>Stands on its lower edge and turns to the camera.</summary>
    Upright,
    /// <summary>Points the way it flies.</summary>
    Streak,
    /// <summary>A band along the way that it has come.</summary>
    Ribbon,
    /// <summary>A jagged band from where it was born.</summary>
    Bolt,
    /// <summary>A solid crystal with five sides.</summary>
    Gem,
    /// <summary>An open cylinder that fades towards its top.</summary>
    Tube,
}
