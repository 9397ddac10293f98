namespace Velmor.Game.Sync;

/// <summary>This client's estimate of the clock that the members of a room share.</summary>
public sealed class SyncTimeManager
{
    // WAITS: SyncTimeManager.SyncTime
    public static float SyncTime => 0;
}
