using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Search;
using Velmor.Net.Client.Sessions;

namespace Velmor.Net.Client.Strategies;

/// <summary>
/// Decides which server finds, makes and holds a room. Each operation ends in exactly one of its two handlers,
/// which may both be absent.
/// </summary>
public abstract class AbstractNetworkStrategy
{
    /// <summary>Milliseconds within which a server must accept a connection.</summary>
    protected const int ConnectTimeout = 20_000;

    private protected AbstractNetworkStrategy(TimeProvider? time)
    {
        masterSession = new MasterSession(time);
        roomSession = new RoomSession(time);
    }

    /// <summary>The connection to the server that knows all rooms.</summary>
    public MasterSession masterSession { get; }

    /// <summary>The connection to the server that has the joined room.</summary>
    public RoomSession roomSession { get; }

    /// <summary>Delivers what the servers said. To be called once a frame.</summary>
    public abstract void Process();

    /// <summary>Ends all connections.</summary>
    public abstract void Destroy();

    /// <summary>Connects to the server that finds rooms.</summary>
    public abstract void ConnectMasterServer(string host, int port, Action? connected, Action<Exception>? failed);

    /// <summary>Closes the connection to the server that finds rooms.</summary>
    public abstract void DisconnectMasterServer();

    /// <summary>Connects to a room server, which may exchange access tokens at an address of its own.</summary>
    public void ConnectRoomServer(string host, int port, string protocol, string authUrl, Action? connected, Action<Exception>? failed) =>
        roomSession.Connect(host, port, protocol, authUrl, connected, failed, ConnectTimeout);

    /// <summary>Closes the connection to the room server.</summary>
    public void DisconnectRoomServer() => roomSession.Disconnect();

    /// <summary>Whether the connection to this room server stands; no host, or port 0, stands for any.</summary>
    public bool IsConnectedToRoomServer(string? host, int port) =>
        roomSession.IsConnected && (string.IsNullOrEmpty(host) || host == roomSession.host) && (port == 0 || port == roomSession.port);

    /// <summary>Lists the rooms that meet a condition.</summary>
    public abstract void SearchRoom(
        ICondition? condition,
        Order? order,
        int limit,
        int offset,
        Action<List<RoomInfo>> handler,
        Action<Exception>? failureHandler,
        RequestConfig? config = null);

    /// <summary>Creates a room and joins it.</summary>
    public abstract void CreateRoom(
        RoomProperties roomProperties,
        RoomMemberProperties memberProperties,
        Action? handler,
        Action<Exception>? failureHandler,
        RequestConfig? config = null);

    /// <summary>Lists the rooms with a free seat that meet a condition.</summary>
    public void SearchJoinableRoom(
        ICondition? condition,
        Order? order,
        int limit,
        int offset,
        Action<List<RoomInfo>> handler,
        Action<Exception>? failureHandler,
        RequestConfig? config = null) =>
        SearchRoom(Joinable.MakeConditionForJoinableMatchRoom(condition), order, limit, offset, handler, failureHandler, config);

    /// <summary>Joins a room, on whichever server it is.</summary>
    public void JoinRoom(RoomJoinArgs args, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        ConnectRoomServer(
            args.host,
            args.port,
            args.protocol,
            args.authUrl,
            () => roomSession.roomClient.Join(args.roomId, args.password, args.memberProperties, handler, failureHandler, config),
            failureHandler);

    /// <summary>Joins the first room with a free seat.</summary>
    public void JoinRandomRoom(
        RoomMemberProperties memberProperties, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        SearchJoinableRoom(
            null,
            null,
            limit: 1,
            offset: 0,
            rooms =>
            {
                if (rooms is [var room, ..]) JoinRoom(room.MakeJoinArgs(memberProperties), handler, failureHandler, config);
                else failureHandler?.Invoke(new ErrorCodeException((int)RoomErrorCode.NoRoomsAvailable));
            },
            failureHandler,
            config);

    /// <summary>Leaves the joined room, if there is one. The connection to its server stays.</summary>
    public void LeaveRoom(Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null)
    {
        if (roomSession.room is { } room) roomSession.roomClient.Leave(room.primaryKey, handler, failureHandler, config);
        else handler?.Invoke();
    }
}
