using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Client.Search;

namespace Velmor.Net.Client.Rooms;

/// <summary>
/// Asks the room server for everything that has to do with rooms, and keeps a likeness of the joined room.
/// Each request ends in one of its two handlers; by then the likeness is up to date.
/// </summary>
public abstract partial class MatchRoomClient<R, M> : CRUDClient<R>
    where R : MatchRoom
    where M : MatchRoomMember
{
    private protected MatchRoomClient(RequestDispatcher requests, MessageDispatcher notifications)
        : base(requests)
    {
        keeper = new DefaultMatchRoomMessageListener<R, M>(RoomData);
        MatchRoomMessageListenerRegistration.RegisterHandlers(notifications, this);
    }

    /// <summary>This client created the room, and is in it unless it asked not to be.</summary>
    public event Action<R>? RoomCreated;

    /// <summary>This member joined the room, with this record.</summary>
    public event Action<R, M>? RoomJoined;

    /// <summary>This member left the room, with this record.</summary>
    public event Action<R, M>? RoomLeft;

    /// <summary>All that is known of the joined room.</summary>
    public DefaultMatchRoomData<R, M> RoomData { get; } = new();

    /// <summary>The joined room, or null.</summary>
    public R? Room => RoomData.Room;

    /// <summary>This client's own member record, or null.</summary>
    public M? SelfMember => RoomData.SelfMember;

    /// <summary>All members of the joined room.</summary>
    public IReadOnlyDictionary<UID, M> RoomMembers => RoomData.RoomMembers;

    /// <summary>All members, in the order in which they joined.</summary>
    public IReadOnlyList<M> SortedRoomMembers => RoomData.SortedRoomMembers;

    /// <summary>Creates a room and joins it.</summary>
    public void Create(
        RoomProperties roomProperties,
        RoomMemberProperties memberProperties,
        Action? handler,
        Action<Exception>? failureHandler,
        RequestConfig? config = null)
    {
        var message = new RoomCreateMessage<R>
        {
            properties = roomProperties.ToDictionary(),
            roomMemberProperties = memberProperties.ToDictionary(),
        };
        Create(message, _ => handler?.Invoke(), failureHandler, config);
    }

    /// <summary>Joins a room.</summary>
    public void Join(
        long roomId,
        string? password,
        RoomMemberProperties memberProperties,
        Action? handler,
        Action<Exception>? failureHandler,
        RequestConfig? config = null) =>
        Request<RoomJoinResponse<R, M>>(
            new MatchRoomJoinMessage<R>
            {
                primaryKey = roomId,
                password = password,
                roomMemberProperties = memberProperties.ToDictionary(),
            },
            response =>
            {
                RoomData.Enter(response.room, response.joinedMember, response.otherRoomMembers);
                RoomJoined?.Invoke(response.room, response.joinedMember);
                handler?.Invoke();
            },
            failureHandler,
            config);

    /// <summary>Joins the first room of this server that has a free seat and meets a condition.</summary>
    public void JoinRandomRoom(
        string playerName, ICondition? condition, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null)
    {
        SearchJoinableRoom(condition, null, limit: 1, offset: 0, JoinFirst, failureHandler, config);

        void JoinFirst(List<R> rooms)
        {
            if (rooms is [var room, ..]) Join(room.primaryKey, null, new() { name = playerName }, handler, failureHandler, config);
            else failureHandler?.Invoke(new ErrorCodeException((int)RoomErrorCode.NoRoomsAvailable));
        }
    }

    /// <summary>Lists the rooms of this server that have a free seat and meet a condition.</summary>
    public void SearchJoinableRoom(
        ICondition? condition, Order? order, int limit, int offset,
        Action<List<R>> handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Search(Joinable.MakeSearch<R>(condition, order, limit, offset), handler, failureHandler, config);

    /// <summary>Counts the rooms of this server that have a free seat and meet a condition.</summary>
    public void GetJoinableRoomCount(
        ICondition? condition, Action<long> handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        GetCount(Joinable.MakeConditionForJoinableMatchRoom(condition), handler, failureHandler, config);

    /// <summary>Leaves a room.</summary>
    public void Leave(long roomId, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request<RoomLeaveResponse<R>>(
            new RoomLeaveMessage<R> { primaryKey = roomId },
            response =>
            {
                var (left, self) = (Room, SelfMember);
                ResetData();
                if (left?.primaryKey == response.primaryKey) RoomLeft?.Invoke(left, self!);
                handler?.Invoke();
            },
            failureHandler,
            config);

    /// <summary>Changes fields of a room; only its owner may.</summary>
    public void Set(
        long roomId, RoomProperties properties, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Set(new SetMessage<R> { primaryKey = roomId, properties = properties.ToDictionary() }, handler, failureHandler, config);

    /// <summary>Lists the members of a room.</summary>
    public void GetMembers(
        long roomId, Action<List<M>> handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request<RoomGetMembersResponse<M>>(
            new RoomGetMembersMessage<R> { primaryKey = roomId },
            response => handler(response.memberCollection),
            failureHandler,
            config);

    /// <summary>Changes fields of this client's own member record.</summary>
    public void SetMember(
        long memberId, RoomMemberProperties properties, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request<RoomSetMemberResponse<M>>(
            new RoomSetMemberMessage<M> { primaryKey = memberId, properties = properties.ToDictionary() },
            _ =>
            {
                if (SelfMember?.primaryKey == memberId) ReflectionUtil.Merge(SelfMember, properties.ToDictionary());
                handler?.Invoke();
            },
            failureHandler,
            config);

    /// <summary>Sends an object of any registered class to all other members; a <see cref="RoomRelayMessage"/> as it is.</summary>
    public void Relay(object message, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null)
    {
        if (message is RoomRelayMessage request)
            Request(request, Plain<RoomRelayResponse>(handler), failureHandler, config);
        else if (IsInRoom(failureHandler))
            Relay(new RoomRelayMessage { roomId = Room!.primaryKey, messageToRelay = message }, handler, failureHandler, config);
    }

    /// <summary>Sends an object of any registered class to one member.</summary>
    public void DirectRelay(UID to, object message, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null)
    {
        if (!IsInRoom(failureHandler)) return;
        var request = new RoomDirectRelayMessage { roomId = Room!.primaryKey, to = to, messageToRelay = message };
        DirectRelay(request, handler, failureHandler, config);
    }

    /// <summary>Sends a request that names room, member and object itself.</summary>
    public void DirectRelay(
        RoomDirectRelayMessage request, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request(request, Plain<RoomDirectRelayResponse>(handler), failureHandler, config);

    /// <summary>Turns a member out of the joined room; only its owner may.</summary>
    public void Kick(UID member, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null)
    {
        if (IsInRoom(failureHandler))
        {
            Request(
                new MatchRoomKickMessage<R> { roomId = Room!.primaryKey, kickedPlayerUid = member },
                Plain<MatchRoomKickResponse<R>>(handler),
                failureHandler,
                config);
        }
    }

    /// <summary>Forgets the joined room.</summary>
    public override void ResetData() => RoomData.Reset();

    private protected override void OnCreateResponse(CreateResponse<R> response)
    {
        // Who only creates a room has no record in it.
        if (response is RoomCreateResponse<R> { roomMember: M self }) RoomData.Enter(response.model, self, []);
        RoomCreated?.Invoke(response.model);
    }

    private protected override void OnSetResponse(SetMessage<R> request)
    {
        if (Room?.primaryKey != request.primaryKey) return;
        ReflectionUtil.Merge(Room, request.properties);
        RoomSet?.Invoke(Room);
    }

    private protected override void OnSetByResponse(List<R> models)
    {
        if (models.Find(model => model.primaryKey == Room?.primaryKey) is not { } changed) return;
        RoomData.Room = changed;
        RoomSet?.Invoke(changed);
    }

    /// <summary>Makes a handler for an answer that says no more than yes.</summary>
    static Action<T>? Plain<T>(Action? handler) => handler == null ? null : _ => handler();

    bool IsInRoom(Action<Exception>? failureHandler)
    {
        if (Room == null) failureHandler?.Invoke(new ErrorCodeException((int)RoomErrorCode.NotRoomMember));
        return Room != null;
    }
}
