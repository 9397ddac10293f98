namespace Velmor.Boundary.Vusk;

/// <summary>Where a sound stands; one that has ended or was stopped is invalid.</summary>
public enum VUSK_SOUND_STATE
{
    INVALID,
    READY,
    PLAYING,
    PAUSED,
}
