namespace Velmor.Game.Sound;

/// <summary>Lends the objects that play sounds.</summary>
// WAITS: SoundObjectPoolManager
public sealed class SoundObjectPoolManager
{
    // WAITS: SoundObjectPoolManager.RegisterSwapNextSe
    public static void RegisterSwapNextSe(int from, int to) { }
}
