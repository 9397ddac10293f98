using Velmor.Net.Client.Core;
using Velmor.Net.Client.Nodes;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Search;

namespace Velmor.Net.Client.Strategies;

/// <summary>A master server finds rooms among many room servers; a new room goes to any of them.</summary>
public sealed class ScalableNetworkStrategy(TimeProvider? time = null) : AbstractNetworkStrategy(time)
{
    public override void Process()
    {
        masterSession.Process();
        roomSession.Process();
    }

    public override void Destroy()
    {
        masterSession.Destroy();
        roomSession.Destroy();
    }

    public override void ConnectMasterServer(string host, int port, Action? connected, Action<Exception>? failed) =>
        masterSession.Connect(host, port, "TCP", connected, failed, ConnectTimeout);

    public override void DisconnectMasterServer() => masterSession.Disconnect();

    public override void SearchRoom(
        ICondition? condition,
        Order? order,
        int limit,
        int offset,
        Action<List<RoomInfo>> handler,
        Action<Exception>? failureHandler,
        RequestConfig? config = null) =>
        masterSession.nodeClient.SearchNodeRoom(
            new SearchMessage<CustomizableMatchServerNodeRoom> { condition = condition, order = order, limit = limit, offset = offset },
            found => handler([.. found.nodeRooms.Select(room => MakeRoomInfo(room, found.nodes))]),
            failureHandler,
            config);

    public override void CreateRoom(
        RoomProperties roomProperties,
        RoomMemberProperties memberProperties,
        Action? handler,
        Action<Exception>? failureHandler,
        RequestConfig? config = null)
    {
        LeaveRoom(SearchNode, failureHandler);

        void SearchNode() => masterSession.nodeClient.Search(
            new SearchMessage<CustomizableMatchServerNode> { limit = 10 }, ConnectRandomNode, failureHandler, config);

        void ConnectRandomNode(List<CustomizableMatchServerNode> nodes)
        {
            if (nodes.Count == 0)
            {
                failureHandler?.Invoke(new ErrorCodeException((int)NodeErrorCode.NoNodesAvailable));
                return;
            }
            var node = nodes[Random.Shared.Next(nodes.Count)];
            var authUrl = RoomInfo.FindAuthUrl(node.properties);
            ConnectRoomServer(HostOf(node)!, node.port, node.protocol ?? "TCP", authUrl, Create, failureHandler);
        }

        void Create()
        {
            roomProperties.AddDefaults();
            roomSession.roomClient.Create(roomProperties, memberProperties, handler, failureHandler, config);
        }
    }

    /// <summary>Behind a router both servers know only their host's inner address, and this client has reached the outer one.</summary>
    string? HostOf(CustomizableMatchServerNode? node) =>
        node?.internalProperties.ContainsKey(CustomizableMatchServerNode.IsWithMaster) == true ? masterSession.host : node?.host;

    RoomInfo MakeRoomInfo(CustomizableMatchServerNodeRoom room, List<CustomizableMatchServerNode> nodes)
    {
        CustomizableMatchServerNode? node = nodes.Find(node => Equals(node.uid, room.nodeUid));
        return new()
        {
            id = room.primaryKey,
            name = room.name,
            capacity = room.capacity,
            memberCount = room.memberCount,
            state = room.state,
            isJoinable = room.isJoinable,
            key1 = room.key1,
            key2 = room.key2,
            key3 = room.key3,
            key4 = room.key4,
            key5 = room.key5,
            key6 = room.key6,
            key7 = room.key7,
            key8 = room.key8,
            stringKey = room.stringKey,
            properties = room.properties,
            nodeProperties = node?.properties ?? [],
            nodeUid = room.nodeUid,
            host = HostOf(node),
            port = node?.port ?? 0,
            protocol = node?.protocol ?? "TCP",
            nodeType = node?.type ?? 0,
            roomId = room.roomId,
            isPasswordProtected = room.isPasswordProtected,
        };
    }
}
