namespace Velmor.Game.Actors;

/// <summary>Passes the events of clips on.</summary>
public sealed class AnimPointThunk
{
    // WAITS: AnimPointThunk.ClearCachedVoiceParameter
    public static void ClearCachedVoiceParameter() { }
}
