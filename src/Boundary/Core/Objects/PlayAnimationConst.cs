namespace Velmor.Boundary.Core;

/// <summary>Limits of the animations that an object plays.</summary>
public enum PlayAnimationConst
{
    /// <summary>How many can follow one another.</summary>
    PLAY_ANIM_CHAIN_MAX = 4,
}
