using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Sync;

namespace Velmor.Game.CoreBridge;

// The clocks. Halves are rounded to the even neighbour.
partial class SystemProxy
{
    /// <summary>A room that its host starts by hand counts as having begun long ago.</summary>
    const int LongAgo = 999999;

    /// <summary>A start time up to this one stands for "not yet".</summary>
    const float NotStarted = 1;

    static bool IsRoomConnected => Connection is { IsRoomConnected: true };

    /// <summary>Seconds since the room's battle began.</summary>
    public static int GetStartBattleTime() =>
        IsRoomConnected && RoomManager.GameStartMode == RoomManager.JoinMode.Manual ? LongAgo : (int)MathF.Round(SinceBattleStart());

    public static long GetStartBattleMilliSecond(nint _) => (long)MathF.Round(SinceBattleStart() * 1000);

    public static int GetBossStartElapsedTime() => (int)MathF.Round(Since(RoomManager.StartBossBattleTime));

    /// <summary>Real milliseconds since the program started.</summary>
    public static long GetTime(nint _) => (long)Math.Round(Current.Clock.RealTime * 1000);

    static float SinceBattleStart() => IsRoomConnected && RoomManager.GetParser() is { } room ? Since(room.StartBattleTime) : 0;

    static float Since(float start) => IsRoomConnected && start > NotStarted ? SyncTimeManager.SyncTime - start : 0;
}
