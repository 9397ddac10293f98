namespace Velmor.Game.Effects;

/// <summary>Drives the effects runtime.</summary>
public sealed class MorxSystem
{
    // WAITS: MorxSystem.ResourceLoadingCount
    public static uint ResourceLoadingCount => 0;

    // WAITS: MorxSystem.PreloadMonEffectLoadedReset
    public static void PreloadMonEffectLoadedReset() { }
}
