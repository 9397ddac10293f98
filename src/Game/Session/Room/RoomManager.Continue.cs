using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Net;
using Velmor.Game.Sync;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;
using Velmor.Net.Client.Events;
using Velmor.Net.Client.Rooms;

namespace Velmor.Game.Session;

// After a stage the party goes on to the next one in the same room, or the room is closed.
partial class RoomManager
{
    /// <summary>The last stage is reached through the one before it only.</summary>
    internal const int FinalStage = 32;

    /// <summary>The result by which the web service hears of a next stage.</summary>
    const int NextStageResult = 3;

    /// <summary>The room has gone while the members chose how to go on. Tells an <see cref="ErrorCode"/>.</summary>
    public static event Action<int>? OnRoomDeleted
    {
        add => Next.OnRoomDeleted += value;
        remove => Next.OnRoomDeleted -= value;
    }

    static NextStage Next => Run.Current.Get<NextStage>();

    public static void SetChangeStageID(int stage, int level) => (Next.Stage, Next.Level) = (stage, level);

    public static int GetChangeStageID() => Next.Stage;

    public static int GetDungionLevel() => Next.Level;

    public static void ClrChangeStageID() => Next.Stage = None;

    public static void SetPrvStageID(int stage) => Next.PreviousStage = stage;

    public static int GetPrvStageID() => Next.PreviousStage;

    /// <summary>The party has gone on to another stage than the one that it played before.</summary>
    public static bool IsContinueDungionChange() =>
        Instance is not null && Next.PreviousStage >= 0 && GetParser().StageId != Next.PreviousStage;

    /// <summary>This member wants to play on.</summary>
    /// <param name="callback">Hears an <see cref="ErrorCode"/> when all have decided, or when there is no room any more.</param>
    public static void Restart(Action<int>? callback)
    {
        if (StageManager.RestartStage()) Next.Restarted = callback;
        else callback?.Invoke((int)ErrorCode.AlreadyLeavedRoom);
    }

    /// <summary>All have decided: the next stage begins.</summary>
    public static void Resume()
    {
        ClearContinueMode();
        if (Instance is not { } party)
        {
            if (Next.Restarted is null) return;
            Next.Restarted.Tell(Current.Log, static l => l((int)ErrorCode.AlreadyLeavedRoom));
            TellCoreRoomIsLost();
            return;
        }
        Next.Restarted.Tell(Current.Log, static l => l((int)ErrorCode.None));
        Connection?.Reconnectable = RoomReconnectState.Enable;
        Connection?.ShouldWaitForRoomUnlocked = true;

        var stage = TakeNextStage();
        var script = QuendPluginIF.Orvel_GetStageName(stage) + "_0";
        party.joinable = 0;
        if (HostedRoom is { } room) Reopen(room, stage, script);
        party.ForgetStage();

        var result = RoomResultSequencer.Request(NextStageResult, null);
        result.DeleteOnSuccess = true;
        result.DeleteOnFailure = true;
        StageManager.JoinStage();
        WorldMapMenuSubMenuState.PrepareBgm(stage * ScriptsPerStage, JoinMode.Auto, pendingPlay: false);
        OrvelEngine.Instance?.ChangeScript(script, isNewGame: 0, stage * ScriptsPerStage);
    }

    /// <summary>From now on the core hears of a lost room, in place of a forced leave. False when it is lost already.</summary>
    public static bool InitContinueMode()
    {
        if (Connection is not { IsRoomConnected: true } connection) return false;
        ClearContinueMode();
        connection.Reconnectable = RoomReconnectState.Disable;
        var session = QuorlNetwork.instance.roomSession;
        session.roomClient.RoomLeaveNotified += OnLeftWhileContinuing;
        session.roomClient.RoomDeleted += OnDeletedWhileContinuing;
        session.Closed += OnClosedWhileContinuing;
        return true;
    }

    public static void ClearContinueMode()
    {
        var session = QuorlNetwork.instance.roomSession;
        session.roomClient.RoomLeaveNotified -= OnLeftWhileContinuing;
        session.roomClient.RoomDeleted -= OnDeletedWhileContinuing;
        session.Closed -= OnClosedWhileContinuing;
    }

    /// <summary>From now on the core hears when the room has been closed.</summary>
    public static void InitClosingMode()
    {
        ClearClosingMode();
        Connection?.ShouldDisconnectIfRoomDeleted = false;
        var session = QuorlNetwork.instance.roomSession;
        session.roomClient.RoomDeleted += OnDeletedWhileClosing;
        session.Closed += OnClosedWhileClosing;
    }

    public static void ClearClosingMode()
    {
        var session = QuorlNetwork.instance.roomSession;
        session.roomClient.RoomDeleted -= OnDeletedWhileClosing;
        session.Closed -= OnClosedWhileClosing;
        Connection?.ShouldDisconnectIfRoomDeleted = true;
    }

    internal static void TellCoreRoomIsLost() => OrvelEngine.SendSystemMessage(
        OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_MULTI_CONTINUE_SETUP, (int)OrvelSyncMessage.MultiContinueSetup.LIQUIDATE_ROOM_CLOSE);

    static int TakeNextStage()
    {
        var stage = Next.PreviousStage = GetParser().StageId;
        if (Next.Stage > 0)
        {
            stage = Next.Stage;
            ClrChangeStageID();
        }
        return stage == FinalStage ? SkyStage : stage;
    }

    static void Reopen(CustomizableMatchRoom room, int stage, string script)
    {
        var log = GetParser().RoomLogs ?? new();
        log.Reopen(GetParser().CurrentMember ?? new(), UnixTime.Now);
        Put(room, RoomFields.StartBattleTime, 0f);
        Put(room, RoomFields.StartBossBattleTime, 0f);
        Put(room, RoomFields.OpenRoomTime, 0L);
        Put(room, RoomFields.RoomLogs, JsonRecords.Write(log));
        Put(room, RoomFields.RoomLock, 0);
        Put(room, RoomFields.HostId, MyPartyId);
        room.isJoinable = true;
        room.stringKey = script;
        room.key6 = (double)JoinMode.Auto;
        Send(room, new()
        {
            isJoinable = true,
            stringKey = script,
            key2 = GetDungionLevel_Orvel(stage),
            key3 = stage * ScriptsPerStage,
            key4 = stage,
            key6 = room.key6,
        });
    }

    // The party can't go on in the world of somebody who has gone.
    static void OnLeftWhileContinuing(CustomizableMatchRoomMember gone)
    {
        if (JoinedRoom is null || !IsHost || UserProperty.OfMember(gone.properties) is not { } user) return;
        if (user.user_id == GetParser().Owner?.user_id) Connection?.CloseRoom(null, OnCloseFailed, config: null, shouldDisconnect: true);

        static void OnCloseFailed(int errorCode)
        {
            if (IsConnection) Connection!.LeaveRoom(null, null, force: false, config: null);
            LoseRoom(errorCode);
        }
    }

    static void OnDeletedWhileContinuing(CustomizableMatchRoom room) => LoseRoom((int)ErrorCode.None);

    static void OnClosedWhileContinuing(QuorlNetworkCloseEventArgs args) => LoseRoom((int)ErrorCode.GameRoomConnectionError);

    static void LoseRoom(int errorCode)
    {
        Next.OnRoomDeleted.Tell(Current.Log, l => l(errorCode));
        TellCoreRoomIsLost();
    }

    static void OnDeletedWhileClosing(CustomizableMatchRoom room)
    {
        TellCoreRoomIsClosed();
        QuorlNetwork.instance.roomSessionClosed -= OnClosedWhileClosing;
    }

    static void OnClosedWhileClosing(QuorlNetworkCloseEventArgs args) => TellCoreRoomIsClosed();

    static void TellCoreRoomIsClosed() => OrvelEngine.SendSystemMessage(OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_ROOM_DELETED);

    void ForgetStage()
    {
        MultiScoreController.Instance?.Clear();
        UniqueDataSynchronizer.uniqueDataSynchronizer?.ResetSyncOrvelRandSeed();
        foreach (var (seat, member) in memberInfos.Index())
        {
            if (member is null) continue;
            member.isInGame = false;
            StageManager.ResetSyncCaravanWork(seat, force: true);
            StageManager.RequestSyncCaravanWork(seat, force: true);
        }
    }

    sealed class NextStage
    {
        internal Action<int>? Restarted;
        internal Action<int>? OnRoomDeleted;
        internal int Stage = None;
        internal int Level;
        internal int PreviousStage = None;
    }
}
