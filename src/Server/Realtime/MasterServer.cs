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
        Serve<CustomizableMatchServerNode, CustomizableMatchServerNodeRoom>();

        // For clients that don't ask for keys and properties. They may get them all the same.
        Serve<MatchServerNode, MatchServerNodeRoom>();
    }

    /// <summary>The lists are those of the room servers. Whoever could change them could lead players anywhere.</summary>
    static void Deny(ClientConnection client, DefaultRequestMessage request) =>
        throw new RefusalException(StandardErrorCode.PermissionDenied);

    /// <summary>A node as this client reaches it: at the address at which it reached this server.</summary>
    static MatchServerNode MakeNode(RoomServer node, ClientConnection client) => new CustomizableMatchServerNode
    {
        host = client.ServerAddress.ToString(),
        port = node.Port,
        protocol = node.Protocol,
        uid = node.Uid,
        primaryKey = node.Uid.id,
        internalProperties = { [CustomizableMatchServerNode.IsWithMaster] = true },
    };

    static long SizeOfProperties(MatchServerNodeRoom room) => Footprint.Of(((CustomizableMatchServerNodeRoom)room).properties);

    void Serve<T, R>()
        where T : MatchServerNode
        where R : MatchServerNodeRoom
    {
        ModelReader.Register(this, NodesFor<T>, node => node.primaryKey, _ => 0);
        ModelReader.Register(this, _ => Rooms<R>(), room => room.primaryKey, SizeOfProperties);
        On<SearchMessage<R>>(SearchRooms<T, R>);
        DenyChanges<T>();
        DenyChanges<R>();
    }

    void DenyChanges<M>()
    {
        On<CreateMessage<M>>(Deny);
        On<SetMessage<M>>(Deny);
        On<SetByMessage<M>>(Deny);
        On<DeleteMessage<M>>(Deny);
        On<DeleteByMessage<M>>(Deny);
    }

    /// <summary>Rooms are of no use without knowing where they are.</summary>
    void SearchRooms<T, R>(ClientConnection client, SearchMessage<R> search)
        where T : MatchServerNode
        where R : MatchServerNodeRoom
    {
        var found = new ModelSearch(client, this).FindPage(search, Rooms<R>(), room => room.primaryKey, SizeOfProperties);
        client.Answer(search, new NodeRoomSearchResponse<T, R>
        {
            nodeRooms = found,
            nodes = [.. NodesFor<T>(client).Where(node => found.Exists(room => node.uid!.Equals(room.nodeUid)))],
        });
    }

    IEnumerable<T> NodesFor<T>(ClientConnection client) =>
        nodes.Where(node => node.IsListening).Select(node => MakeNode(node, client)).Cast<T>();

    IEnumerable<R> Rooms<R>() => directory.Rooms.Cast<R>();
}
