using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using static Velmor.Boundary.Core.OrvelSyncMessage;
using static Velmor.Game.Session.RoomManager;

namespace Velmor.Game.Sync;

// The ways out of a stage: all fall, all go on to the next, or this member leaves.
partial class StageManager
{
    readonly bool[] deadPlayer = new bool[Seats.Most];

    GameOverState gameOver;

    enum GameOverState
    {
        None,

        /// <summary>The host has said it, and the core has yet to ask.</summary>
        Declared,
        Told,
    }

    public static void SetPlayerDead(int playerId, bool enable)
    {
        if (Seats.IsNumber(playerId)) Instance?.deadPlayer[playerId] = enable;
    }

    /// <summary>A player without a seat counts as dead.</summary>
    public static bool IsPlayerDead(int playerId) => Instance is { } manager && (!Seats.IsNumber(playerId) || manager.deadPlayer[playerId]);

    /// <summary>The core asks again and again, and hears yes once. The host decides, when all have fallen.</summary>
    public static bool IsGameOver()
    {
        if (Instance is not { State: StageState.Start } manager) return false;
        if (manager.gameOver == GameOverState.Declared)
        {
            manager.gameOver = GameOverState.Told;
            GameOver();
            return true;
        }
        if (!AreAllDead()) manager.gameOver = GameOverState.None;
        else if (manager.gameOver == GameOverState.None && IsHost) manager.synchronizer?.SendGameOverAll();
        return false;
    }

    public static void OnGameOver()
    {
        if (Instance is not { State: StageState.Start } manager) return;
        manager.gameOver = GameOverState.Declared;
        RoomManager.Lock = RoomLockFlags.PrivateRoom;
        SystemProxy.PublishRoomStatus();
    }

    public static void GameOver() => Instance?.ChangeUserGameSide(isInGame: false);

    /// <summary>This member wants to go on to the next stage; false without a seat.</summary>
    public static bool RestartStage()
    {
        if (Instance is not { } manager || MyPartyInfo is null) return false;
        manager.ChangeUserStatus(RoomStatus.Restart);
        return true;
    }

    public static void LeaveStage()
    {
        if (Instance is not { State: not StageState.Create } manager) return;
        manager.ChangeUserStatus(RoomStatus.Close);
        manager.ChangeUserGameSide(isInGame: false);
        manager.dropManager = null;
        manager.State = StageState.Create;
    }

    public static bool AreAllDead()
    {
        foreach (var seat in Seats.All)
            if (seat is not null && !IsPlayerDead(seat.partyId)) return false;
        return true;
    }

    /// <summary>
    /// Has to be asked after each word and each leave: who goes on takes his word back, and a busy client hears both in one frame.
    /// </summary>
    public static void ContinueWhenAllRestart()
    {
        if (MyPartyInfo is not { status: RoomStatus.Restart }) return;
        foreach (var seat in Seats.All)
            if (seat is { status: not RoomStatus.Restart }) return;
        OrvelEngine.SendSystemMessage(SYNC_SYSTEM_NET_TYPE_MULTI_CONTINUE_SETUP, (int)MultiContinueSetup.LIQUIDATE_NEXT_STAGE);
    }
}
