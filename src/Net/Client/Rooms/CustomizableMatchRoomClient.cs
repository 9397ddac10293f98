using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms.Messages;

namespace Velmor.Net.Client.Rooms;

/// <summary>
/// Asks the room server for everything that has to do with rooms, and keeps a likeness of the joined room.
/// Each request ends in one of its two handlers; by then the likeness is up to date.
/// </summary>
public sealed partial class CustomizableMatchRoomClient
{
    readonly RequestDispatcher requests;
    readonly Dictionary<UID, CustomizableMatchRoomMember> roomMembers = [];

    /// <summary>Makes the client of one connection.</summary>
    public CustomizableMatchRoomClient(RequestDispatcher requests, MessageDispatcher notifications)
    {
        this.requests = requests;
        Listen(notifications);
    }

    /// <summary>This member left the room.</summary>
    public event Action<CustomizableMatchRoom>? RoomLeft;

    /// <summary>The joined room, or null.</summary>
    public CustomizableMatchRoom? Room { get; private set; }

    /// <summary>This client's own member record, or null.</summary>
    public CustomizableMatchRoomMember? SelfMember { get; private set; }

    /// <summary>All members of the joined room.</summary>
    public IReadOnlyDictionary<UID, CustomizableMatchRoomMember> RoomMembers => roomMembers;

    /// <summary>All members, in the order of their keys, which is that in which they joined.</summary>
    public IReadOnlyList<CustomizableMatchRoomMember> SortedRoomMembers => [.. roomMembers.Values.OrderBy(member => member.primaryKey)];

    /// <summary>Creates a room and joins it.</summary>
    public void Create(
        RoomProperties roomProperties,
        RoomMemberProperties memberProperties,
        Action? handler,
        Action<Exception>? failureHandler,
        RequestConfig? config = null) =>
        requests.Request<RoomCreateResponse<CustomizableMatchRoom>>(
            new RoomCreateMessage<CustomizableMatchRoom>
            {
                properties = roomProperties.ToDictionary(),
                roomMemberProperties = memberProperties.ToDictionary(),
            },
            response =>
            {
                Enter(response.model, (CustomizableMatchRoomMember)response.roomMember!, []);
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
        requests.Request<RoomJoinResponse<CustomizableMatchRoom, CustomizableMatchRoomMember>>(
            new MatchRoomJoinMessage<CustomizableMatchRoom>
            {
                primaryKey = roomId,
                password = password,
                roomMemberProperties = memberProperties.ToDictionary(),
            },
            response =>
            {
                Enter(response.room, response.joinedMember, response.otherRoomMembers);
                handler?.Invoke();
            },
            failureHandler,
            config);

    /// <summary>Leaves a room.</summary>
    public void Leave(long roomId, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        requests.Request<RoomLeaveResponse<CustomizableMatchRoom>>(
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
        requests.Request<SetResponse<CustomizableMatchRoom>>(
            new SetMessage<CustomizableMatchRoom> { primaryKey = roomId, properties = properties.ToDictionary() },
            _ =>
            {
                if (Room?.primaryKey == roomId)
                {
                    ModelProperties.Merge(Room, properties.ToDictionary());
                    RoomSet?.Invoke(Room);
                }
                handler?.Invoke();
            },
            failureHandler,
            config);

    /// <summary>Deletes a room; only its owner may. All members hear of it, this one before the answer.</summary>
    public void Delete(long roomId, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        requests.Request(
            new DeleteMessage<CustomizableMatchRoom> { primaryKey = roomId },
            Plain<DeleteResponse<CustomizableMatchRoom>>(handler),
            failureHandler,
            config);

    /// <summary>Lists the rooms of this server that a search finds.</summary>
    public void Search(
        SearchMessage<CustomizableMatchRoom> message,
        Action<List<CustomizableMatchRoom>> handler,
        Action<Exception>? failureHandler,
        RequestConfig? config = null) =>
        requests.Request<SearchResponse<CustomizableMatchRoom>>(
            message, response => handler(response.modelCollection), failureHandler, config);

    /// <summary>Lists the members of a room.</summary>
    public void GetMembers(
        long roomId, Action<List<CustomizableMatchRoomMember>> handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        requests.Request<RoomGetMembersResponse<CustomizableMatchRoomMember>>(
            new RoomGetMembersMessage<CustomizableMatchRoom> { primaryKey = roomId },
            response => handler(response.memberCollection),
            failureHandler,
            config);

    /// <summary>Changes fields of this client's own member record.</summary>
    public void SetMember(
        long memberId, RoomMemberProperties properties, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        requests.Request<RoomSetMemberResponse<CustomizableMatchRoomMember>>(
            new RoomSetMemberMessage<CustomizableMatchRoomMember> { primaryKey = memberId, properties = properties.ToDictionary() },
            _ =>
            {
                if (SelfMember?.primaryKey == memberId) ModelProperties.Merge(SelfMember, properties.ToDictionary());
                handler?.Invoke();
            },
            failureHandler,
            config);

    /// <summary>Sends an object of any registered class to all other members.</summary>
    public void Relay(object message, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null)
    {
        if (IsInRoom(failureHandler))
        {
            requests.Request(
                new RoomRelayMessage { roomId = Room!.primaryKey, messageToRelay = message },
                Plain<RoomRelayResponse>(handler),
                failureHandler,
                config);
        }
    }

    /// <summary>Sends an object of any registered class to one member.</summary>
    public void DirectRelay(UID to, object message, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null)
    {
        if (IsInRoom(failureHandler))
        {
            requests.Request(
                new RoomDirectRelayMessage { roomId = Room!.primaryKey, to = to, messageToRelay = message },
                Plain<RoomDirectRelayResponse>(handler),
                failureHandler,
                config);
        }
    }

    /// <summary>Turns a member out of the joined room; only its owner may.</summary>
    public void Kick(UID member, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null)
    {
        if (IsInRoom(failureHandler))
        {
            requests.Request(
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
    }

    /// <summary>Makes a handler for an answer that says no more than yes.</summary>
    static Action<T>? Plain<T>(Action? handler) => handler == null ? null : _ => handler();

    void Enter(CustomizableMatchRoom room, CustomizableMatchRoomMember self, List<CustomizableMatchRoomMember> others)
    {
        Room = room;
        SelfMember = self;
        roomMembers.Clear();
        foreach (var member in others.Append(self)) roomMembers[member.uid!] = member;
    }

    bool IsInRoom(Action<Exception>? failureHandler)
    {
        if (Room == null) failureHandler?.Invoke(new ErrorCodeException((int)RoomErrorCode.NotRoomMember));
        return Room != null;
    }
}
