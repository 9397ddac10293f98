namespace Velmor.Game.Sound;

/// <summary>The numbers of the music that the client itself treats apart.</summary>
public static class SoundConstValue
{
    public const int BGM_WORLD = 105;
    public const int BGM_QARN = 110;
    public const int BGM_BOSS_A = 113;
    public const int BGM_TITLE = 144;

    // The lake as it is entered and as it goes on, with its water and dried up.
    public const int BGM_LAKE_L = 181;
    public const int BGM_LAKE_0 = 131;
    public const int BGM_LAKE_E_L = 381;
    public const int BGM_LAKE_E_0 = 331;
}
