using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Search;

namespace Velmor.Net.Client.Strategies;

/// <summary>One room server does it all: it has the rooms and finds them.</summary>
public sealed class SingleServerNetworkStrategy(TimeProvider? time = null) : AbstractNetworkStrategy(time)
{
    public override void Process() => roomSession.Process();

    public override void Destroy() => roomSession.Destroy();

    public override void ConnectMasterServer(string host, int port, Action? connected, Action<Exception>? failed) =>
        roomSession.Connect(host, port, "TCP", connected, failed, ConnectTimeout);

    public override void DisconnectMasterServer() => roomSession.Disconnect();

    public override void SearchRoom(
        ICondition? condition,
        Order? order,
        int limit,
        int offset,
        Action<List<RoomInfo>> handler,
        Action<Exception>? failureHandler,
        RequestConfig? config = null) =>
        roomSession.roomClient.Search(
            new SearchMessage<CustomizableMatchRoom> { condition = condition, order = order, limit = limit, offset = offset },
            found => handler([.. found.Select(MakeRoomInfo)]),
            failureHandler,
            config);

    public override void CreateRoom(
        RoomProperties roomProperties,
        RoomMemberProperties memberProperties,
        Action? handler,
        Action<Exception>? failureHandler,
        RequestConfig? config = null)
    {
        roomProperties.AddDefaults();
        roomSession.roomClient.Create(roomProperties, memberProperties, handler, failureHandler, config);
    }

    RoomInfo MakeRoomInfo(CustomizableMatchRoom room) => new()
    {
        id = room.primaryKey,
        name = room.name,
        capacity = room.capacity,
        memberCount = room.memberCount,
        state = room.state,
        isJoinable = room.isJoinable,
        stringKey = room.stringKey,
        properties = room.properties,
        host = roomSession.host,
        port = roomSession.port,
        protocol = roomSession.protocol,
        roomId = room.primaryKey,
        isPasswordProtected = !string.IsNullOrEmpty(room.password),
    };
}
