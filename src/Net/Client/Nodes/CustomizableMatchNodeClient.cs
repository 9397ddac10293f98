using Velmor.Net.Client.Core;
using Velmor.Net.Client.Search;
using Velmor.Net.Logging;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Nodes;

/// <summary>Asks the master server for room servers, called nodes, and for the rooms on all of them.</summary>
public sealed class CustomizableMatchNodeClient(RequestDispatcher requests)
{
    static readonly Logger Logger = Logger.GetLogger(nameof(CustomizableMatchNodeClient));

    /// <summary>Demands a free seat.</summary>
    public static ICondition MakeConditionForJoinableMatchRoom() =>
        ConditionBuilder.Builder().Field("capacity").NotEqualTo(new Field("memberCount")).Build();

    /// <summary>Lists the room servers that a search finds.</summary>
    public void Search(
        SearchMessage<CustomizableMatchServerNode> message,
        Action<List<CustomizableMatchServerNode>> handler,
        Action<Exception>? failureHandler,
        RequestConfig? config = null) =>
        requests.Request<SearchResponse<CustomizableMatchServerNode>>(
            message, response => handler(Readable(response.modelCollection)), failureHandler, config);

    /// <summary>Lists the rooms that a search finds, and the room servers they are on.</summary>
    public void SearchNodeRoom(
        SearchMessage<CustomizableMatchServerNodeRoom> message,
        Action<NodeRoomSearchResponse<CustomizableMatchServerNode, CustomizableMatchServerNodeRoom>> handler,
        Action<Exception>? failureHandler,
        RequestConfig? config = null) =>
        requests.Request<NodeRoomSearchResponse<CustomizableMatchServerNode, CustomizableMatchServerNodeRoom>>(
            message,
            response =>
            {
                response.nodeRooms = Readable(response.nodeRooms);
                response.nodes = Readable(response.nodes);
                handler(response);
            },
            failureHandler,
            config);

    /// <summary>Counts the rooms that meet a condition.</summary>
    public void GetNodeRoomCount(
        ICondition? condition, Action<long> handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        requests.Request<GetCountResponse<CustomizableMatchServerNodeRoom>>(
            new GetCountMessage<CustomizableMatchServerNodeRoom> { condition = condition },
            response => handler(response.count),
            failureHandler,
            config);

    static List<CustomizableMatchServerNode> Readable(List<CustomizableMatchServerNode> nodes) =>
        Readable(nodes, node => node.properties = RawValue.DecodeValues(node.properties));

    static List<CustomizableMatchServerNodeRoom> Readable(List<CustomizableMatchServerNodeRoom> rooms) =>
        Readable(rooms, room => room.properties = room.properties == null ? null : RawValue.DecodeValues(room.properties));

    /// <summary>Leaves out what has properties that can't be read here: one such room must not hide all others.</summary>
    static List<T> Readable<T>(List<T> found, Action<T> readProperties) => found.FindAll(one =>
    {
        try
        {
            readProperties(one);
            return true;
        }
        catch (Exception e)
        {
            Logger.Warning("Left out of a search " + e.Message);
            return false;
        }
    });
}
