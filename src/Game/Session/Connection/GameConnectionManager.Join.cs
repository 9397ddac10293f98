using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Web;
using Velmor.Net.Client.Events;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Rooms.Messages;
using Failure = Velmor.Game.Web.NetworkManager.ConnectionFailureEventHandler;
using RequestConfig = Velmor.Net.Client.Core.RequestConfig;
using Success = Velmor.Game.Web.NetworkManager.ConnectionSuccessEventHandler;

namespace Velmor.Game.Session;

// A newcomer is let in by the room server, then approved by the host, and then tells the web service.
partial class GameConnectionManager
{
    public const float DefaultJoinTimeout = 5;

    const int MaxJoinRetries = 30;
    const float JoinRetryInterval = 1;

    /// <summary>Seconds within which the host must approve.</summary>
    [Setting] float joinTimeout = DefaultJoinTimeout;

    /// <summary>Null also once nobody can return to it.</summary>
    LastRoom? lastRoom;

    /// <summary>The join that is under way. Whatever answers for another one comes too late.</summary>
    JoinAttempt? join;

    public bool ShouldWaitForRoomUnlocked { get; set; } = true;

    /// <summary>There is a last room, and somebody was left in it.</summary>
    public bool Retryable =>
        lastRoom is { Address.port: not 0 } && RoomManager.GetParser().MemberCount > 1
        && reconnection != Reconnection.Wanted && join is not { IsRetry: true };

    public void RegisterRoomInfo(RoomInfo? roomInfo, RoomMemberProperties memberInfo)
    {
        // A member's own room stays the one to return to.
        if (!IsJoined) lastRoom = roomInfo is null
            ? null
            : new(roomInfo.MakeJoinArgs(memberInfo), RoomManager.GetParser(roomInfo).SearchId, GameEdition.Of(roomInfo));
    }

    public bool JoinRoom(RoomInfo? roomInfo, MatchingManager.MatchMode matchType, Success? success, Failure? failure, RequestConfig? config)
    {
        RegisterRoomInfo(roomInfo, new MatchingManager().CreateUserInfo(matchType));
        return JoinRoom(success, failure, config);
    }

    public bool JoinRoom(Success? success, Failure? failure, RequestConfig? config)
    {
        ShouldWaitForRoomUnlocked = true;
        return BeginJoin(isRetry: false, success, failure, config);
    }

    public bool JoinRetry(Success? success, Failure? failure, RequestConfig? config) => Retryable
        ? BeginJoin(isRetry: true, success, failure, config)
        : Refuse(ErrorCode.GameJoinUnRetryable, ErrorEventType.JoinRoom, failure);

    bool BeginJoin(bool isRetry, Success? success, Failure? failure, RequestConfig? config)
    {
        if (lastRoom is null) return Refuse(ErrorCode.GameJoinUnknownRoomInfo, ErrorEventType.JoinRoom, failure);
        if (lastRoom.Edition != GameEdition.Own) return Refuse(ErrorCode.GameJoinUnmatch, ErrorEventType.JoinRoom, failure);
        if (IsJoined) return Refuse(ErrorCode.GameJoinAlready, ErrorEventType.JoinRoom, failure);
        if (Network.room?.properties is not null || join is not null || isCreating)
            return Refuse(ErrorCode.GameJoinRequesting, ErrorEventType.JoinRoom, failure);

        var attempt = join = new JoinAttempt(lastRoom, isRetry, success, failure);
        ServiceManager.RequestNetworkConnectionAsync(RequestNetworkMode.NormalRequest, Owner, _ => OnNetworkOk(), _ => OnNetworkError());
        return true;

        void OnNetworkOk()
        {
            Network.autoInstantiateReplica = false;
            LastError = ErrorCode.None;
            WithMaster(OnMaster);
        }

        void OnNetworkError()
        {
            join = null;
            failure?.Invoke((int)ErrorCode.MatchingNotFoundError);
        }

        void OnMaster(ErrorCode code)
        {
            if (code == ErrorCode.None && !isRetry && NetworkManager.Database?.User.IsMultiPenalty == true)
                code = ErrorCode.WebRoomUnderPenalty;
            if (code != ErrorCode.None)
            {
                JoinRoomFailureLocal(attempt, SessionErrors.Report(code, ErrorEventType.MultiLogin));
                return;
            }
            Reconnectable = RoomReconnectState.Enable;
            AskRoomServer(attempt, config);
        }
    }

    void AskRoomServer(JoinAttempt attempt, RequestConfig? config)
    {
        if (join != attempt) return;
        Network.JoinRoom(attempt.Room.Address, OnJoined, args => JoinRoomFailure(attempt, args), config);

        void OnJoined(RoomJoinEventArgs args)
        {
            Monitoring = true;
            attempt.Phase = JoinPhase.AwaitsApproval;
            attempt.Deadline = Now + joinTimeout;
            attempt.IsOverdue = false;
        }
    }

    void JoinRoomFailure(JoinAttempt attempt, FailureEventArgs args)
    {
        LastError = SessionErrors.Report(ErrorEventType.JoinRoom, args);
        if (CodeOf(args) == ErrorCode.GameJoinNotFound) lastRoom = null;
        var hasRetries = attempt.RetryCount < MaxJoinRetries;
        if (LastError == ErrorCode.GameJoinTryLater)
        {
            if (ShouldWaitForRoomUnlocked && attempt.RetryCount == 0) RetryIfWelcome(attempt);
            else if (ShouldWaitForRoomUnlocked && (hasRetries || attempt.IsRetry)) StartYieldo(RetryJoinRoom(attempt));
            else JoinRoomFailureLocal(attempt, ErrorCode.GameJoinUnmatch);
        }
        else if (attempt.IsRetry && hasRetries && MayStillCountUs(args)) StartYieldo(RetryJoinRoom(attempt));
        else JoinRoomFailureLocal(attempt, LastError);
    }

    /// <summary>The room is full, perhaps only because its server has not noticed yet that the former connection is dead.</summary>
    static bool MayStillCountUs(FailureEventArgs args) =>
        CodeOf(args) == ErrorCode.GameJoinFullMembers
        && RoomManager.GetParser() is var room && room.MemberCount + 1 >= room.Capacity;

    static ErrorCode CodeOf(FailureEventArgs args) => LibraryFailures.Convert(ErrorEventType.JoinRoom, args.cause).Code;

    /// <summary>The room is locked for now. Waiting for it is worth while only if it would take this player.</summary>
    void RetryIfWelcome(JoinAttempt attempt)
    {
        // The last room's number says nothing about another one. A room without a number is new, and opens when it has one.
        var number = attempt.Room.Number == 0 && attempt.IsRetry ? RoomManager.GetParser().SearchId : attempt.Room.Number;
        if (number == 0) StartYieldo(RetryJoinRoom(attempt));
        else NetworkManager.Sequencer!.SearchRoomId(number).OnFinished = RetryCheckRoomInfo;

        void RetryCheckRoomInfo(RoomInfoAdapter? room)
        {
            // While this player was away the others may have gone on to the result, to which nobody comes back.
            var isTooLate = attempt.IsRetry && room?.QuorlRoom is { } found && RoomManager.GetParser(found).IsStageOver;
            if (isTooLate) lastRoom = null;
            if (!isTooLate && room?.AdmitsDespiteBlocks(OwnProfile.UserId) == true) StartYieldo(RetryJoinRoom(attempt));
            else JoinRoomFailureLocal(attempt, SessionErrors.Report(ErrorCode.GameJoinUnmatch, ErrorEventType.JoinRoom));
        }
    }

    IEnumerator RetryJoinRoom(JoinAttempt attempt)
    {
        attempt.RetryCount++;
        yield return Wait.RealSeconds(World.Clock, JoinRetryInterval);
        AskRoomServer(attempt, config: null);
    }

    void OnDirectRelay(RoomDirectRelayNotification relay)
    {
        if (join is not { Phase: JoinPhase.AwaitsApproval } attempt || Network.room is not { } room) return;
        var isFromHost = relay.roomId == room.primaryKey && relay.fromUid?.Equals(room.ownerUid) == true;
        if (!isFromHost || relay.messageToRelay is not MatchingApproved approval || approval.user_id != NetworkManager.UserId) return;

        attempt.Phase = JoinPhase.Approved;
        if (attempt.IsRetry)
        {
            JoinRoomSuccess(attempt, ErrorCode.None);
            return;
        }
        WebRooms.Join.Message.room_id = RoomManager.GetParser().SearchId;
        SendOnce(WebRooms.Join, code => JoinRoomSuccess(attempt, code));
    }

    void JoinRoomSuccess(JoinAttempt attempt, ErrorCode registered)
    {
        if (join != attempt || attempt.Phase != JoinPhase.Approved) return;
        LastError = Network.room is null ? ErrorCode.GameJoinTimeout : registered;
        if (LastError != ErrorCode.None)
        {
            JoinRoomFailureAndLeave(attempt, LastError);
            return;
        }
        join = null;
        isForcedOut = false;
        EndMatchingTimeout();
        EnterRoom(attempt.Room);
        attempt.Success?.Invoke();
    }

    void CheckApprovalTimeout()
    {
        if (join is not { Phase: JoinPhase.AwaitsApproval } attempt || Now < attempt.Deadline) return;
        // After a long frame the answer may be here already: what has arrived is heard only later in this frame.
        if (attempt.IsOverdue) JoinRoomFailureAndLeave(attempt, ErrorCode.GameJoinUnmatch);
        attempt.IsOverdue = true;
    }

    void JoinRoomFailureAndLeave(JoinAttempt attempt, ErrorCode error)
    {
        attempt.Phase = JoinPhase.Leaves;
        if (Session.IsConnected) LeaveRoom(Fail, _ => Fail(), force: attempt.IsRetry, config: null);
        else Fail();

        void Fail() => JoinRoomFailureLocal(attempt, error);
    }

    void JoinRoomFailureLocal(JoinAttempt? attempt, ErrorCode error)
    {
        if (join != attempt) return;
        join = null;
        LastError = error;
        SetJoined(false);
        EndMatchingTimeout();
        attempt?.Failure?.Invoke((int)error);
    }

    enum JoinPhase
    {
        AsksServer,
        AwaitsApproval,
        Approved,
        Leaves,
    }

    /// <summary>Where a room is, how this player appears in it, its number, and which game is played there.</summary>
    sealed record LastRoom(RoomJoinArgs Address, int Number, GameEdition Edition)
    {
        public static LastRoom OfSession(RoomMemberProperties member) => new(
            new()
            {
                host = Session.host,
                port = Session.port,
                protocol = Session.protocol,
                roomId = Session.room!.primaryKey,
                memberProperties = member,
            },
            RoomManager.GetParser().SearchId,
            GameEdition.Own);
    }

    sealed class JoinAttempt(LastRoom room, bool isRetry, Success? success, Failure? failure)
    {
        public LastRoom Room => room;

        /// <summary>The player was in this room and has lost it.</summary>
        public bool IsRetry => isRetry;

        public Success? Success => success;

        public Failure? Failure => failure;

        public JoinPhase Phase { get; set; }

        public int RetryCount { get; set; }

        /// <summary>The real time until which the approval is waited for. The web service then has a time-out of its own.</summary>
        public double Deadline { get; set; }

        public bool IsOverdue { get; set; }
    }
}
