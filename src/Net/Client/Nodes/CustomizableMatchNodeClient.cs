using Velmor.Net.Client.Core;
using Velmor.Net.Client.Search;

namespace Velmor.Net.Client.Nodes;

/// <summary>Asks the master server for room servers, called nodes, and for the rooms on all of them.</summary>
public sealed class CustomizableMatchNodeClient(RequestDispatcher requests)
{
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
            message, response => handler(response.modelCollection), failureHandler, config);

    /// <summary>Lists the rooms that a search finds, and the room servers they are on.</summary>
    public void SearchNodeRoom(
        SearchMessage<CustomizableMatchServerNodeRoom> message,
        Action<NodeRoomSearchResponse<CustomizableMatchServerNode, CustomizableMatchServerNodeRoom>> handler,
        Action<Exception>? failureHandler,
        RequestConfig? config = null) =>
        requests.Request(message, handler, failureHandler, config);

    /// <summary>Counts the rooms that meet a condition.</summary>
    public void GetNodeRoomCount(
        ICondition? condition, Action<long> handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        requests.Request<GetCountResponse<CustomizableMatchServerNodeRoom>>(
            new GetCountMessage<CustomizableMatchServerNodeRoom> { condition = condition },
            response => handler(response.count),
            failureHandler,
            config);
}
