using Velmor.Net.Client.Core;
using Velmor.Net.Client.Nodes;
using Velmor.Net.Client.Rooms;
using Velmor.Server.Realtime.Rooms;
using Velmor.Server.Realtime.Search;

namespace Velmor.Server.Realtime;

/// <summary>Knows all room servers, called nodes, and finds rooms on all of them.</summary>
sealed class MasterServer : RequestServer
{
    readonly List<RoomServer> nodes;

    public MasterServer(ServerLoop loop, string applicationId, List<RoomServer> nodes)
        : base(loop, applicationId)
    {
        this.nodes = nodes;
        On<SearchMessage<CustomizableMatchServerNode>>(SearchNodes);
        On<SearchMessage<CustomizableMatchServerNodeRoom>>(SearchRooms);
        On<GetCountMessage<CustomizableMatchServerNodeRoom>>(CountRooms);
    }

    IEnumerable<CustomizableMatchServerNodeRoom> Rooms =>
        nodes.SelectMany(node => node.Rooms.Values.Select(room => MakeNodeRoom(node, room)));

    /// <summary>A node as this client reaches it: at the address at which it reached this server.</summary>
    static CustomizableMatchServerNode MakeNode(RoomServer node, ClientConnection client) => new()
    {
        host = client.ServerAddress.ToString(),
        port = node.Port,
        protocol = node.Protocol,
        uid = node.Uid,
        primaryKey = node.Uid.id,
    };

    static CustomizableMatchServerNodeRoom MakeNodeRoom(RoomServer node, Room room)
    {
        var model = room.Model;
        return new CustomizableMatchServerNodeRoom
        {
            capacity = model.capacity,
            memberCount = model.memberCount,
            nodeUid = node.Uid,
            roomId = model.primaryKey,
            isJoinable = model.isJoinable,
            isPasswordProtected = !string.IsNullOrEmpty(model.password),
            name = model.name,
            primaryKey = model.primaryKey,
            state = model.state,
            key1 = model.key1,
            key2 = model.key2,
            key3 = model.key3,
            key4 = model.key4,
            key5 = model.key5,
            key6 = model.key6,
            key7 = model.key7,
            key8 = model.key8,
            properties = model.properties,
            stringKey = model.stringKey,
        };
    }

    void SearchNodes(ClientConnection client, SearchMessage<CustomizableMatchServerNode> search) =>
        client.Answer(search, new SearchResponse<CustomizableMatchServerNode>
        {
            modelCollection = search.Find(nodes.Select(node => MakeNode(node, client)), node => node.primaryKey),
        });

    void SearchRooms(ClientConnection client, SearchMessage<CustomizableMatchServerNodeRoom> search)
    {
        var found = search.Find(Rooms, room => room.primaryKey);
        client.Answer(search, new NodeRoomSearchResponse<CustomizableMatchServerNode, CustomizableMatchServerNodeRoom>
        {
            nodeRooms = found,
            nodes = [.. nodes.Where(node => found.Exists(room => node.Uid.Equals(room.nodeUid))).Select(node => MakeNode(node, client))],
        });
    }

    void CountRooms(ClientConnection client, GetCountMessage<CustomizableMatchServerNodeRoom> request) =>
        client.Answer(request, new GetCountResponse<CustomizableMatchServerNodeRoom>
        {
            count = Rooms.Count(room => ConditionEvaluator.Holds(request.condition, room)),
        });
}
