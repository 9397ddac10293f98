using Velmor.Net.Client.Core;
using Velmor.Net.Client.Search;
using FoundRooms = Velmor.Net.Client.Nodes.NodeRoomSearchResponse<
    Velmor.Net.Client.Nodes.CustomizableMatchServerNode, Velmor.Net.Client.Nodes.CustomizableMatchServerNodeRoom>;
using Room = Velmor.Net.Client.Nodes.CustomizableMatchServerNodeRoom;

namespace Velmor.Net.Client.Nodes;

/// <summary>Asks the master server for room servers, called nodes, and for the rooms on all of them.</summary>
public sealed class CustomizableMatchNodeClient(RequestDispatcher requests) : CRUDClient<CustomizableMatchServerNode>(requests)
{
    /// <summary>Lists the rooms that a search finds, and the room servers they are on.</summary>
    public void SearchNodeRoom(
        SearchMessage<Room> message, Action<FoundRooms> handler, Action<Exception>? failed, RequestConfig? config = null) =>
        Requests.Request(message, handler, failed, config);

    /// <summary>The same, for rooms with a free seat.</summary>
    public void SearchJoinableRoom(
        ICondition? condition, Order? order, int limit, int offset,
        Action<FoundRooms> handler, Action<Exception>? failed, RequestConfig? config = null) =>
        SearchNodeRoom(Joinable.MakeSearch<Room>(condition, order, limit, offset), handler, failed, config);

    /// <summary>Counts the rooms that meet a condition.</summary>
    public void GetNodeRoomCount(ICondition? condition, Action<long> handler, Action<Exception>? failed, RequestConfig? config = null) =>
        Requests.Request<GetCountResponse<Room>>(
            new GetCountMessage<Room> { condition = condition }, response => handler(response.count), failed, config);

    /// <summary>The same, for rooms with a free seat.</summary>
    public void GetJoinableRoomCount(
        ICondition? condition, Action<long> handler, Action<Exception>? failed, RequestConfig? config = null) =>
        GetNodeRoomCount(Joinable.MakeConditionForJoinableMatchRoom(condition), handler, failed, config);

    /// <summary>Enters a room in the list of the master server.</summary>
    public void CreateNodeRoom(
        CreateMessage<Room> message, Action<CreateResponse<Room>>? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        Requests.Request(message, handler, failed, config);

    /// <summary>Asks for one entry of the list.</summary>
    public void GetNodeRoom(
        GetMessage<Room> message, Action<GetResponse<Room>>? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        Requests.Request(message, handler, failed, config);

    /// <summary>Changes one entry of the list.</summary>
    public void SetNodeRoom(
        SetMessage<Room> message, Action<SetResponse<Room>>? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        Requests.Request(message, handler, failed, config);

    /// <summary>Changes the entries that meet a condition.</summary>
    public void SetByNodeRoom(
        SetByMessage<Room> message, Action<SetByResponse<Room>>? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        Requests.Request(message, handler, failed, config);

    /// <summary>Removes one entry of the list.</summary>
    public void DeleteNodeRoom(
        DeleteMessage<Room> message, Action<DeleteResponse<Room>>? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        Requests.Request(message, handler, failed, config);

    /// <summary>Removes the entries that meet a condition.</summary>
    public void DeleteByNodeRoom(
        DeleteByMessage<Room> message, Action<DeleteByResponse<Room>>? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        Requests.Request(message, handler, failed, config);
}
