using System.Collections;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;
using Velmor.Game.Session;
using Velmor.Game.Web;
using static Velmor.Game.Foundation.InitStatus;
using static Velmor.Game.Session.RoomManager;

namespace Velmor.Game.Sync;

// The way into a stage. A member's status goes Open, Ready, Initialized, Start, and the others wait by it.
partial class StageManager
{
    const int FramesBetweenCaravanRetries = 31;

    /// <summary>Seconds for which a stage stands still for a member who has not started.</summary>
    const double LongestWaitForStart = 60;

    /// <summary>By seat: who has said since the last start that he comes along to the next script.</summary>
    readonly bool[] comesAlong = new bool[Seats.Most];

    readonly bool[] hasSaidGoodbye = new bool[Seats.Most];

    bool isFirstLogin = true;
    bool orvelWaiting;

    /// <summary>Real time.</summary>
    double waitsUntil;

    Progress gameStart = Progress.None;

    /// <summary>No stage has started since the room was joined or resumed.</summary>
    public static bool IsFirstLogin => Instance?.isFirstLogin ?? true;

    /// <summary>False when that is done already, or the link is down.</summary>
    public static bool JoinStage()
    {
        if (Instance is not { } manager) return true;
        if (manager.State == StageState.Initialize || !IsRoomConnected) return false;
        IsConnected = true;
        if (!manager.isFirstLogin) RoomManager.Lock = RoomLockFlags.ScriptLoad;
        RoomManager.Status = RoomStatus.Ready;
        manager.ChangeUserStatus(RoomStatus.Open);
        manager.State = StageState.Initialize;
        manager.isFirstLogin = true;
        manager.gameStart = Progress.None;
        manager.ForgetHostsWorld();
        manager.opening.Restart();
        return true;
    }

    /// <summary>Ends when the member has a seat and the core has the characters of the others.</summary>
    public static IEnumerator NextStage()
    {
        while (Instance?.synchronizer is not { InitializedSync: true } && !IsSingleMode) yield return null;
        Instance?.ChangeUserStatus(RoomStatus.Ready);
        for (var waited = 0; Instance is { } manager; waited++)
        {
            var retry = waited > 0 && waited % FramesBetweenCaravanRetries == 0;
            if (manager.caravans.SyncCaravanWorkAll(retry ? manager.synchronizer : null) || IsSingleMode)
            {
                manager.State = StageState.Ready;
                yield break;
            }
            yield return null;
        }
    }

    /// <summary>No other member is still on the way to the next stage.</summary>
    /// <param name="isPatient">If not, only the host counts: nobody can begin without him.</param>
    public static bool IsAllReady(bool isPatient = true)
    {
        if (IsSingleMode) return true;
        for (var partyId = 0; partyId < Seats.Most; partyId++)
        {
            if (partyId == MyPartyId || Seats.At(partyId) is not { status: var status } member) continue;
            if (!isPatient && !member.isHost) continue;
            var isBehind = status == RoomStatus.Start && Instance is { isFirstLogin: false } manager && !manager.comesAlong[partyId];
            if (status == RoomStatus.Open || isBehind) return false;
        }
        return true;
    }

    /// <summary>Another member has said how far he is. Two such words may come in one frame, when this client has been busy.</summary>
    public static void NoteStatus(RoomManager.UserInfo member)
    {
        if (Instance is not { } manager) return;
        // Who is late says the same on his way to the stage in which this member has started.
        var hadStarted = Seats.At(member.partyId) is { status: RoomStatus.Start };
        if (hadStarted && member.status == RoomStatus.Ready) manager.comesAlong[member.partyId] = true;
        manager.hasSaidGoodbye[member.partyId] = member.status == RoomStatus.Close;
    }

    /// <summary>The member who had the seat has left by his own wish.</summary>
    public static bool HasSaidGoodbye(int partyId) => Instance?.hasSaidGoodbye[partyId] == true;

    public static void SayGoodbye() => Instance?.ChangeUserStatus(RoomStatus.Close);

    /// <summary>A guest loads after the host, and its first stage only with the host's permanent flags, which this asks for.</summary>
    public static bool IsLoadWaiting()
    {
        if (IsSingleMode || Instance is not { } manager || MyPartyInfo is not { isHost: false }) return false;
        foreach (var seat in Seats.All)
            if (seat is { isHost: true, status: RoomStatus.Start or RoomStatus.Initialized })
                return manager.isFirstLogin && !manager.RequestOrvelParmanent();
        return true;
    }

    public static void NotifyInitialized() => Instance?.ChangeUserStatus(RoomStatus.Initialized);

    /// <param name="shouldWait">The core stands still until all members have started.</param>
    public static void StartStage(bool shouldWait)
    {
        if (Instance is not { State: not StageState.Start } manager) return;
        RoomManager.Status = RoomStatus.Start;
        manager.bossStartTime = null;
        manager.gameOver = GameOverState.None;
        manager.ChangeUserStatus(RoomStatus.Start);
        manager.State = StageState.Start;
        manager.isFirstLogin = false;
        Array.Clear(manager.comesAlong);
        manager.orvelWaiting = shouldWait;
        manager.waitsUntil = Current.Clock.RealTime + LongestWaitForStart;
    }

    public static bool IsAllStart()
    {
        foreach (var seat in Seats.All)
            if (seat is { status: RoomStatus.Ready or RoomStatus.Initialized }) return false;
        return true;
    }

    /// <summary>Whether the core may take a step.</summary>
    public static bool CheckOrvelUpdate()
    {
        if (Instance is not { State: StageState.Start, orvelWaiting: true } manager) return true;
        manager.orvelWaiting = !IsAllStart() && Current.Clock.RealTime < manager.waitsUntil;
        return !manager.orvelWaiting;
    }

    public static void SetRetryStageState() => Instance?.State = StageState.Initialize;

    /// <summary>This member is ready to fight.</summary>
    /// <param name="isAll">On the host: the fight begins for the whole room.</param>
    public static void GameStart(bool isAll)
    {
        if (Instance is not { } manager) return;
        manager.ChangeUserGameSide(isInGame: true);
        if (manager.gameStart == Progress.None) manager.gameStart = Progress.Request;
        if (!isAll || !IsHost) return;
        manager.gameStart = Progress.Success;
        GameStartMode = JoinMode.Manual;
    }

    void StartGameWhenAllAreIn()
    {
        if (gameStart == Progress.Request && IsHost && RoomManager.IsAllReady) GameStart(isAll: true);
    }

    void ChangeUserStatus(RoomStatus status)
    {
        if (synchronizer is null || MyPartyInfo is not { } own || own.status == status) return;
        own.status = status;
        synchronizer.SendChangeUserStatus(own);
    }

    void ChangeUserGameSide(bool isInGame)
    {
        if (synchronizer is null || MyPartyInfo is not { } own) return;
        // Who says that he is ready a second time, while the others are not, takes it back.
        if (isInGame && own.isInGame && !RoomManager.IsAllReady && PlayersUI.Instance is { } party && party.IsPlayerStandByMode())
        {
            party.SetPlayerStandByMode(true);
            isInGame = false;
        }
        if (own.isInGame == isInGame) return;
        own.isInGame = isInGame;
        NetworkManager.GameConnection?.Monitoring = !isInGame;
        synchronizer.SendChangeUserStatus(own);
    }
}
