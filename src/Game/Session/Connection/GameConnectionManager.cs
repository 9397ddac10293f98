using System.Collections;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Net;
using Velmor.Game.Sync;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using Velmor.Net.Client.Events;
using Velmor.Net.Client.Sessions;
using Velmor.Net.Services;
using Failure = Velmor.Game.Web.NetworkManager.ConnectionFailureEventHandler;
using Success = Velmor.Game.Web.NetworkManager.ConnectionSuccessEventHandler;

namespace Velmor.Game.Session;

/// <summary>Runs one membership in a room at a time, and keeps the web service informed of it.</summary>
public sealed partial class GameConnectionManager : SingletonSkrib<GameConnectionManager>, IGameConnectionManager
{
    /// <summary>Seconds for which the seat of somebody who has left is held.</summary>
    public const long DefaultReconnectTime = 15;

    /// <summary>Seconds after the start of a stage in which a room for friends takes the invited ones only.</summary>
    public const long DefaultPublicRoomTime = 300;

    /// <summary>Added to the room flag for the player whose world is played.</summary>
    const int OwnerFlag = 16;

    /// <summary>Seconds. Whoever needs longer for the next script finds it under way.</summary>
    const float LongestWaitForReady = 30;

    InitStatus.Progress masterServer = InitStatus.Progress.None;

    /// <summary>Where the services were when the login to the master server began.</summary>
    ServiceEndpoints? loggedInAt;

    (int lastFrame, bool isLocal) isLocalCache;

    /// <summary>The front end whose notifications are heard, from the first frame on.</summary>
    QuorlNetwork? listenedTo;

    public bool IsMatchingConnected => masterServer == InitStatus.Progress.Success;

    internal bool IsLoggingIn => masterServer == InitStatus.Progress.Request;

    /// <summary>The player is a full member of a room.</summary>
    public bool IsJoined { get; private set; }

    public bool IsRoomConnected { get; private set; }

    public ErrorCode LastError { get; private set; } = ErrorCode.None;

    static QuorlNetwork Network => QuorlNetwork.instance;

    static RoomSession Session => Network.roomSession;

    ServiceSearch Services => ServiceSearch.Of(World);

    static RoomApiController WebRooms => NetworkManager.WebApi!.Room;

    double Now => World.Clock.RealTime;

    /// <summary>The answer holds for the whole frame.</summary>
    public bool CheckIsHost()
    {
        if (!IsRoomConnected) return false;
        if (isLocalCache.lastFrame != World.Clock.Frame) isLocalCache = (World.Clock.Frame, Network.isRoomOwner);
        return isLocalCache.isLocal;
    }

    /// <summary>Logs in to the master server. <see cref="MasterConnectSequencer"/> does what must come before.</summary>
    /// <param name="server">Null for the usual one.</param>
    public bool Login(Success? success, Failure? failure, NetworkController.QuorlInfo? server = null)
    {
        LastError = ErrorCode.None;
        if (IsLoggingIn) return Refuse(ErrorCode.GameLoginRequesting, ErrorEventType.MultiLogin, failure);
        if (IsMatchingConnected)
        {
            success?.Invoke();
            return true;
        }
        masterServer = InitStatus.Progress.Request;
        loggedInAt = Services.Endpoints;
        var (host, port, appId) = server ?? NetworkController.Instance!.QuorlUrl;
        Network.playerName = NetworkManager.UserId ?? "";
        Network.applicationId = appId;
        Network.ConnectMasterServer(host, port, OnConnected, OnConnectFailed);
        return true;

        void OnConnected(QuorlNetworkConnectEventArgs args)
        {
            masterServer = InitStatus.Progress.Success;
            success?.Invoke();
        }

        void OnConnectFailed(QuorlNetworkConnectFailedEventArgs args)
        {
            LastError = NetworkManager.Errors?.ErrorHandling(args) ?? ErrorCode.GameLoginInternalError;
            masterServer = InitStatus.Progress.Failed;
            failure?.Invoke((int)LastError);
        }
    }

    public bool Logout()
    {
        if (masterServer is InitStatus.Progress.None or InitStatus.Progress.Request) return false;
        masterServer = InitStatus.Progress.None;
        Network.DisconnectMasterServer();
        return true;
    }

    /// <summary>Logs out, and forgets the last room. What has been asked of a server is still answered.</summary>
    public void InitializeAll()
    {
        Logout();
        masterServer = InitStatus.Progress.None;
        isForcedOut = isReturnDue = IsDelayed = false;
        reconnection = Reconnection.None;
        lastRoom = null;
        EndMatchingTimeout();
    }

    public IEnumerator WaitingForMemberSynced()
    {
        ConnectingDisplay.Display(isDialog: false);
        Monitoring = false;
        // A guest who has joined from within the game scene sees no scene being loaded.
        if (GameScene.IsLoaded) AdmitSharedObjects();
        while (RoomManager.MyPartyId < 0 && IsRoomConnected) yield return null;

        var flag = RoomManager.GetRoomFlag() | (RoomManager.GetParser().Owner is { IsMine: true } ? OwnerFlag : 0);
        QuendPluginIF.Orvel_MultiInitialize(flag, RoomManager.GetParser().ScriptId);
        yield return StageManager.NextStage();
        var patience = Wait.RealSeconds(World.Clock, LongestWaitForReady);
        while (!StageManager.IsAllReady(isPatient: !patience.IsDone)) yield return null;
        while (StageManager.IsLoadWaiting()) yield return null;
        ConnectingDisplay.Hide();
    }

    protected override void OnStarted()
    {
        World.SceneLoaded += OnSceneLoaded;
        listenedTo = Network;
        var rooms = Session.roomClient;
        rooms.RoomJoinNotified += OnMemberJoined;
        rooms.RoomLeaveNotified += OnMemberLeft;
        rooms.RoomDirectRelayNotified += OnDirectRelay;
        rooms.MatchRoomKickNotified += OnKicked;
        rooms.RoomDeleted += OnRoomDeleted;
        listenedTo.roomSessionClosed += OnRoomSessionClosed;
        listenedTo.masterSession.ErrorThrown += OnMasterLost;
        listenedTo.masterSession.ConnectFailed += OnMasterRefused;
    }

    protected override void OnFrame()
    {
        IsRoomConnected = IsJoined && Session is { room: not null, IsConnected: true };
        // A server that has died may have come back at another port.
        if (IsMatchingConnected && loggedInAt != Services.Endpoints) Logout();
        CheckApprovalTimeout();
        GoOnWithRecovery();
        if (IsRoomConnected) CheckGameConnection();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        World.SceneLoaded -= OnSceneLoaded;
        OrvelEngine.onPostChangedScript -= OnPostChangedScriptCheck;
        if (listenedTo?.roomSession.roomClient is not { } rooms) return;
        rooms.RoomJoinNotified -= OnMemberJoined;
        rooms.RoomLeaveNotified -= OnMemberLeft;
        rooms.RoomDirectRelayNotified -= OnDirectRelay;
        rooms.MatchRoomKickNotified -= OnKicked;
        rooms.RoomDeleted -= OnRoomDeleted;
        listenedTo.roomSessionClosed -= OnRoomSessionClosed;
        listenedTo.masterSession.ErrorThrown -= OnMasterLost;
        listenedTo.masterSession.ConnectFailed -= OnMasterRefused;
    }

    /// <summary>Hands an <see cref="ErrorCode"/> on once the master server is connected, or can't be.</summary>
    void WithMaster(Action<ErrorCode> next)
    {
        if (IsMatchingConnected) next(ErrorCode.None);
        else NetworkManager.Sequencer!.Connect().OnConnected += code => next((ErrorCode)code);
    }

    void OnMasterLost(QuorlNetworkErrorEventArgs args) => LoseMaster();

    void OnMasterRefused(QuorlNetworkConnectFailedEventArgs args) => LoseMaster();

    // An idle connection may end unnoticed, and the next request opens it anew. Only when that fails a new login is due.
    void LoseMaster()
    {
        Services.Repeat();
        if (IsMatchingConnected) masterServer = InitStatus.Progress.Failed;
    }

    bool Refuse(ErrorCode error, ErrorEventType type, Failure? failure)
    {
        if (failure is null) return false;
        LastError = SessionErrors.Report(error, type);
        failure((int)LastError);
        return false;
    }

    void SetJoined(bool isJoined) => IsJoined = IsRoomConnected = isJoined;

    /// <summary>What the creator of a room and a guest both need in it.</summary>
    void EnterRoom(LastRoom room)
    {
        SetJoined(true);
        isLocalCache = (World.Clock.Frame, Network.isRoomOwner);
        lastRoom = room;
        RoomManager.LastRoom = Network.room;
        Owner.GetOrAdd<MultiScoreController>();
        RoomManager.JoinReset();
        StageManager.GetOrCreate();
        StageManager.JoinStage();
    }

    void OnSceneLoaded(Scene scene, bool isAdditive)
    {
        if (scene.Name is GameScene.Name or MapNames.EmptyScene) AdmitSharedObjects();
    }

    // The objects of the other members need the scene in which they will live.
    void AdmitSharedObjects()
    {
        if (!IsRoomConnected || Network.autoInstantiateReplica) return;
        Network.autoInstantiateReplica = true;
        Network.RespawnReplicas();
    }
}
