namespace Velmor.Boundary.Vusk;

/// <summary>The output that a sound goes to.</summary>
public enum VUSK_SOUND_PORT
{
    AUTO,
    MAIN,
    MAIN_RESTRICTED,
}
