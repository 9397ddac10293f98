using Velmor.Net.Client.Core;
using Velmor.Net.Client.Nodes;
using Velmor.Server.Realtime.Rooms;
using Velmor.Server.Realtime.Search;

namespace Velmor.Server.Realtime;

/// <summary>Knows all room servers, called nodes, and finds rooms on all of them.</summary>
sealed class MasterServer : RequestServer
{
    readonly List<RoomServer> nodes;
    readonly RoomDirectory directory;

    public MasterServer(RealtimeServerOptions options, List<RoomServer> nodes, RoomDirectory directory)
        : base(options, options.Limits.MasterIdleTime)
    {
        this.nodes = nodes;
        this.directory = directory;
        On<SearchMessage<CustomizableMatchServerNode>>(SearchNodes);
        On<SearchMessage<CustomizableMatchServerNodeRoom>>(SearchRooms);
        On<GetCountMessage<CustomizableMatchServerNodeRoom>>(CountRooms);
    }

    /// <summary>A node as this client reaches it: at the address at which it reached this server.</summary>
    static CustomizableMatchServerNode MakeNode(RoomServer node, ClientConnection client) => new()
    {
        host = client.ServerAddress.ToString(),
        port = node.Port,
        protocol = node.Protocol,
        uid = node.Uid,
        primaryKey = node.Uid.id,
    };

    void SearchNodes(ClientConnection client, SearchMessage<CustomizableMatchServerNode> search)
    {
        var all = nodes.Where(node => node.IsListening).Select(node => MakeNode(node, client));
        var found = new ModelSearch(client, this).FindPage(search, all, node => node.primaryKey, node => node.properties);
        client.Answer(search, new SearchResponse<CustomizableMatchServerNode> { modelCollection = found });
    }

    void SearchRooms(ClientConnection client, SearchMessage<CustomizableMatchServerNodeRoom> search)
    {
        var found = new ModelSearch(client, this).FindPage(search, directory.Rooms, room => room.primaryKey, room => room.properties);
        client.Answer(search, new NodeRoomSearchResponse<CustomizableMatchServerNode, CustomizableMatchServerNodeRoom>
        {
            nodeRooms = found,
            nodes = [.. nodes.Where(node => found.Exists(room => node.Uid.Equals(room.nodeUid))).Select(node => MakeNode(node, client))],
        });
    }

    void CountRooms(ClientConnection client, GetCountMessage<CustomizableMatchServerNodeRoom> request) =>
        client.Answer(request, new GetCountResponse<CustomizableMatchServerNodeRoom>
        {
            count = new ModelSearch(client, this).FindAll(request.condition, directory.Rooms).Count,
        });
}
