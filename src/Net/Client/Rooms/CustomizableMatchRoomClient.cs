using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Client.Search;

namespace Velmor.Net.Client.Rooms;

/// <summary>
/// Asks the room server for everything that has to do with rooms, and keeps a likeness of the joined room.
/// Each request ends in one of its two handlers; by then the likeness is up to date.
/// </summary>
public sealed partial class CustomizableMatchRoomClient : CRUDClient<CustomizableMatchRoom>
{
    readonly Dictionary<UID, CustomizableMatchRoomMember> roomMembers = [];
    CustomizableMatchRoomMember[]? sortedMembers;

    /// <summary>Makes the client of one connection.</summary>
    public CustomizableMatchRoomClient(RequestDispatcher requests, MessageDispatcher notifications)
        : base(requests)
    {
        Listen(notifications);
    }

    /// <summary>This member created the room, and is in it.</summary>
    public event Action<CustomizableMatchRoom>? RoomCreated;

    /// <summary>This member joined the room, with this record.</summary>
    public event Action<CustomizableMatchRoom, CustomizableMatchRoomMember>? RoomJoined;

    /// <summary>This member left the room.</summary>
    public event Action<CustomizableMatchRoom>? RoomLeft;

    /// <summary>The joined room, or null.</summary>
    public CustomizableMatchRoom? Room { get; private set; }

    /// <summary>This client's own member record, or null.</summary>
    public CustomizableMatchRoomMember? SelfMember { get; private set; }

    /// <summary>All members of the joined room.</summary>
    public IReadOnlyDictionary<UID, CustomizableMatchRoomMember> RoomMembers => roomMembers;

    /// <summary>All members, in the order of their keys, which is that in which they joined.</summary>
    public IReadOnlyList<CustomizableMatchRoomMember> SortedRoomMembers =>
        sortedMembers ??= [.. roomMembers.Values.OrderBy(member => member.primaryKey)];

    /// <summary>Creates a room and joins it.</summary>
    public void Create(
        RoomProperties roomProperties,
        RoomMemberProperties memberProperties,
        Action? handler,
        Action<Exception>? failureHandler,
        RequestConfig? config = null) =>
        Requests.Request<RoomCreateResponse<CustomizableMatchRoom>>(
            new RoomCreateMessage<CustomizableMatchRoom>
            {
                properties = roomProperties.ToDictionary(),
                roomMemberProperties = memberProperties.ToDictionary(),
            },
            response =>
            {
                Enter(response.model, (CustomizableMatchRoomMember)response.roomMember!, []);
                RoomCreated?.Invoke(response.model);
                handler?.Invoke();
            },
            failureHandler,
            config);

    /// <summary>Joins a room.</summary>
    public void Join(
        long roomId,
        string? password,
        RoomMemberProperties memberProperties,
        Action? handler,
        Action<Exception>? failureHandler,
        RequestConfig? config = null) =>
        Requests.Request<RoomJoinResponse<CustomizableMatchRoom, CustomizableMatchRoomMember>>(
            new MatchRoomJoinMessage<CustomizableMatchRoom>
            {
                primaryKey = roomId,
                password = password,
                roomMemberProperties = memberProperties.ToDictionary(),
            },
            response =>
            {
                Enter(response.room, response.joinedMember, response.otherRoomMembers);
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

        void JoinFirst(List<CustomizableMatchRoom> rooms)
        {
            if (rooms is [var room, ..]) Join(room.primaryKey, null, new() { name = playerName }, handler, failureHandler, config);
            else failureHandler?.Invoke(new ErrorCodeException((int)RoomErrorCode.NoRoomsAvailable));
        }
    }

    /// <summary>Lists the rooms of this server that have a free seat and meet a condition.</summary>
    public void SearchJoinableRoom(
        ICondition? condition, Order? order, int limit, int offset,
        Action<List<CustomizableMatchRoom>> handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Search(Joinable.MakeSearch<CustomizableMatchRoom>(condition, order, limit, offset), handler, failureHandler, config);

    /// <summary>Counts the rooms of this server that have a free seat and meet a condition.</summary>
    public void GetJoinableRoomCount(
        ICondition? condition, Action<long> handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        GetCount(Joinable.MakeConditionForJoinableMatchRoom(condition), handler, failureHandler, config);

    /// <summary>Leaves a room.</summary>
    public void Leave(long roomId, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Requests.Request<RoomLeaveResponse<CustomizableMatchRoom>>(
            new RoomLeaveMessage<CustomizableMatchRoom> { primaryKey = roomId },
            response =>
            {
                var left = Room;
                ResetData();
                if (left?.primaryKey == response.primaryKey) RoomLeft?.Invoke(left);
                handler?.Invoke();
            },
            failureHandler,
            config);

    /// <summary>Changes fields of a room; only its owner may.</summary>
    public void Set(
        long roomId, RoomProperties properties, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Requests.Request<SetResponse<CustomizableMatchRoom>>(
            new SetMessage<CustomizableMatchRoom> { primaryKey = roomId, properties = properties.ToDictionary() },
            _ =>
            {
                if (Room?.primaryKey == roomId)
                {
                    ReflectionUtil.Merge(Room, properties.ToDictionary());
                    RoomSet?.Invoke(Room);
                }
                handler?.Invoke();
            },
            failureHandler,
            config);

    /// <summary>Deletes a room; only its owner may. All members hear of it, this one before the answer.</summary>
    public void Delete(long roomId, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Requests.Request(
            new DeleteMessage<CustomizableMatchRoom> { primaryKey = roomId },
            Plain<DeleteResponse<CustomizableMatchRoom>>(handler),
            failureHandler,
            config);

    /// <summary>Lists the members of a room.</summary>
    public void GetMembers(
        long roomId, Action<List<CustomizableMatchRoomMember>> handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Requests.Request<RoomGetMembersResponse<CustomizableMatchRoomMember>>(
            new RoomGetMembersMessage<CustomizableMatchRoom> { primaryKey = roomId },
            response => handler(response.memberCollection),
            failureHandler,
            config);

    /// <summary>Changes fields of this client's own member record.</summary>
    public void SetMember(
        long memberId, RoomMemberProperties properties, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Requests.Request<RoomSetMemberResponse<CustomizableMatchRoomMember>>(
            new RoomSetMemberMessage<CustomizableMatchRoomMember> { primaryKey = memberId, properties = properties.ToDictionary() },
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
            Requests.Request(request, Plain<RoomRelayResponse>(handler), failureHandler, config);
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
        Requests.Request(request, Plain<RoomDirectRelayResponse>(handler), failureHandler, config);

    /// <summary>Turns a member out of the joined room; only its owner may.</summary>
    public void Kick(UID member, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null)
    {
        if (IsInRoom(failureHandler))
        {
            Requests.Request(
                new MatchRoomKickMessage<CustomizableMatchRoom> { roomId = Room!.primaryKey, kickedPlayerUid = member },
                Plain<MatchRoomKickResponse<CustomizableMatchRoom>>(handler),
                failureHandler,
                config);
        }
    }

    /// <summary>Forgets the joined room.</summary>
    public void ResetData()
    {
        Room = null;
        SelfMember = null;
        roomMembers.Clear();
        sortedMembers = null;
    }

    private protected override void OnSetByResponse(List<CustomizableMatchRoom> models)
    {
        if (Room == null || models is not [var first, ..]) return;
        if (first.primaryKey == Room.primaryKey) Room = first;
        RoomSet?.Invoke(first);
    }

    /// <summary>Makes a handler for an answer that says no more than yes.</summary>
    static Action<T>? Plain<T>(Action? handler) => handler == null ? null : _ => handler();

    void Enter(CustomizableMatchRoom room, CustomizableMatchRoomMember self, List<CustomizableMatchRoomMember> others)
    {
        ResetData();
        Room = room;
        SelfMember = self;
        foreach (var member in others.Append(self)) Store(member);
    }

    void Store(CustomizableMatchRoomMember member)
    {
        roomMembers[member.uid!] = member;
        sortedMembers = null;
    }

    bool IsInRoom(Action<Exception>? failureHandler)
    {
        if (Room == null) failureHandler?.Invoke(new ErrorCodeException((int)RoomErrorCode.NotRoomMember));
        return Room != null;
    }
}
