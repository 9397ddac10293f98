using Velmor.Boundary;
using Velmor.Game.Foundation;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Search;
using Velmor.Net.Client.Sessions;
using Velmor.Net.Client.Strategies;
using Velmor.Net.Logging;

namespace Velmor.Game.Net;

/// <summary>
/// The game's only door to the realtime service. Each operation ends in exactly one of its handlers. They, and all events,
/// run late in a frame, never in between.
/// </summary>
public sealed class QuorlNetwork : IDisposable
{
    const int MasterServerPort = 9122;

    readonly ScalableNetworkStrategy strategy = new();
    readonly QuendLogHandler logHandler = new(Current.Log);

    /// <summary>Made by the run when it is first asked for.</summary>
    public QuorlNetwork()
    {
        LogManager.Instance.Handler = logHandler;
        SharedValues.Register();
        Current.World.PersistentScene.Add("QuorlNetworkManager").Add<QuorlNetworkBehaviour>().Network = this;
    }

    public event Action? roomSessionClosed
    {
        add => roomSession.Closed += value;
        remove => roomSession.Closed -= value;
    }

    public static QuorlNetwork instance => Run.Current.Get<QuorlNetwork>();

    /// <summary>Identifies the game to the servers. To be set before the first connection.</summary>
    public string applicationId
    {
        get => strategy.masterSession.applicationId;
        set => strategy.masterSession.applicationId = roomSession.applicationId = value;
    }

    /// <summary>Who plays, as the game names him. Members of a room see the name in his member properties instead.</summary>
    public string playerName { get; set; } = "";

    /// <summary>Proves who the player is, for room servers that ask.</summary>
    public string authorizationAccessToken
    {
        get => roomSession.authorizationAccessToken;
        set => roomSession.authorizationAccessToken = value;
    }

    public MasterSession masterSession => strategy.masterSession;

    public RoomSession roomSession => strategy.roomSession;

    /// <summary>The joined room, or null.</summary>
    public CustomizableMatchRoom? room => roomSession.room;

    /// <summary>The members of the joined room, in the order in which they joined.</summary>
    public IReadOnlyList<CustomizableMatchRoomMember> sortedRoomMembers => roomSession.roomClient.SortedRoomMembers;

    public IReadOnlyDictionary<UID, CustomizableMatchRoomMember> roomMembers => roomSession.roomClient.RoomMembers;

    /// <summary>The player's own member record, or null.</summary>
    public CustomizableMatchRoomMember? selfRoomMember => roomSession.roomClient.SelfMember;

    public bool isRoomOwner => roomSession.uid is { } uid && uid.Equals(room?.ownerUid);

    public void ConnectMasterServer(string host, Action? connected, Action<Exception>? failed) =>
        ConnectMasterServer(host, MasterServerPort, connected, failed);

    public void ConnectMasterServer(string host, int port, Action? connected, Action<Exception>? failed) =>
        strategy.ConnectMasterServer(host, port, connected, failed);

    public void DisconnectMasterServer() => strategy.masterSession.Disconnect();

    /// <summary>Lists the rooms that meet a condition.</summary>
    public void SearchRoom(
        ICondition? condition,
        int limit,
        int offset,
        Action<List<RoomInfo>> handler,
        Action<Exception>? failed,
        RequestConfig? config = null) =>
        SearchRoom(condition, null, limit, offset, handler, failed, config);

    /// <summary>Lists the rooms that meet a condition, sorted by one of their fields.</summary>
    public void SearchRoom(
        ICondition? condition,
        Order? order,
        int limit,
        int offset,
        Action<List<RoomInfo>> handler,
        Action<Exception>? failed,
        RequestConfig? config = null) =>
        strategy.SearchRoom(condition, order, limit, offset, handler, failed, config);

    /// <summary>Lists the rooms with a free seat that meet a condition.</summary>
    public void SearchJoinableRoom(
        ICondition? condition,
        Order? order,
        int limit,
        int offset,
        Action<List<RoomInfo>> handler,
        Action<Exception>? failed,
        RequestConfig? config = null) =>
        strategy.SearchJoinableRoom(condition, order, limit, offset, handler, failed, config);

    /// <summary>Leaves the joined room if there is one, creates another on any room server, and joins it.</summary>
    public void CreateRoom(
        RoomProperties properties,
        RoomMemberProperties memberProperties,
        Action? handler,
        Action<Exception>? failed,
        RequestConfig? config = null) =>
        strategy.CreateRoom(properties, memberProperties, handler, failed, config);

    public void JoinRoom(RoomJoinArgs args, Action? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        strategy.JoinRoom(args, handler, failed, config);

    /// <summary>Joins the first room with a free seat.</summary>
    public void JoinRandomRoom(
        RoomMemberProperties memberProperties, Action? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        strategy.JoinRandomRoom(memberProperties, handler, failed, config);

    /// <summary>Leaves the joined room; without one that has succeeded at once.</summary>
    public void LeaveRoom(Action? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        strategy.LeaveRoom(handler, failed, config);

    /// <summary>Changes fields of a room, given by name: each must have exactly the type of the field.</summary>
    public void SetRoom(
        long roomId,
        IReadOnlyDictionary<string, object?> properties,
        Action? handler,
        Action<Exception>? failed,
        RequestConfig? config = null) =>
        roomSession.roomClient.Set(roomId, new RoomProperties(properties), handler, failed, config);

    public void DeleteRoom(long roomId, Action? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        roomSession.roomClient.Delete(roomId, handler, failed, config);

    public void GetRoomMembers(
        long roomId, Action<List<CustomizableMatchRoomMember>> handler, Action<Exception>? failed, RequestConfig? config = null) =>
        roomSession.roomClient.GetMembers(roomId, handler, failed, config);

    /// <summary>Changes the player's own member record.</summary>
    public void SetRoomMember(
        long memberId, RoomMemberProperties properties, Action? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        roomSession.roomClient.SetMember(memberId, properties, handler, failed, config);

    /// <summary>Sends an object of any registered class to all other members.</summary>
    public void SendRoomRelay(object payload, Action? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        roomSession.roomClient.Relay(payload, handler, failed, config);

    /// <summary>Sends an object of any registered class to one member.</summary>
    public void SendRoomDirectRelay(UID to, object payload, Action? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        roomSession.roomClient.DirectRelay(to, payload, handler, failed, config);

    /// <summary>Turns a member out of the room; only its owner may.</summary>
    public void KickRoomMember(UID member, Action? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        roomSession.roomClient.Kick(member, handler, failed, config);

    /// <summary>Ends all connections.</summary>
    public void Dispose()
    {
        strategy.Destroy();
        if (LogManager.Instance.Handler == logHandler) LogManager.Instance.Handler = new ConsoleHandler();
    }

    internal void Process() => strategy.Process();
}
