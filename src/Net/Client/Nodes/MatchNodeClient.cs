using Velmor.Net.Client.Core;
using Velmor.Net.Client.Search;

namespace Velmor.Net.Client.Nodes;

/// <summary>Asks the master server for room servers, called nodes, and for the rooms on all of them.</summary>
/// <remarks>The lists are made by the room servers. A master server lets players read them, but needn't let them change anything.</remarks>
public abstract class MatchNodeClient<T, R> : CRUDClient<T>
    where T : MatchServerNode
    where R : MatchServerNodeRoom
{
    private protected MatchNodeClient(RequestDispatcher requests)
        : base(requests)
    {
    }

    /// <summary>Lists the rooms that a search finds, and the room servers they are on.</summary>
    public void SearchNodeRoom(
        SearchMessage<R> message, Action<NodeRoomSearchResponse<T, R>> handler, Action<Exception>? failed, RequestConfig? config = null) =>
        Request(message, handler, failed, config);

    /// <summary>The same, for rooms with a free seat.</summary>
    public void SearchJoinableRoom(
        ICondition? condition, Order? order, int limit, int offset,
        Action<NodeRoomSearchResponse<T, R>> handler, Action<Exception>? failed, RequestConfig? config = null) =>
        SearchNodeRoom(Joinable.MakeSearch<R>(condition, order, limit, offset), handler, failed, config);

    /// <summary>Counts the rooms that meet a condition.</summary>
    public void GetNodeRoomCount(ICondition? condition, Action<long> handler, Action<Exception>? failed, RequestConfig? config = null) =>
        Request<GetCountResponse<R>>(
            new GetCountMessage<R> { condition = condition }, response => handler(response.count), failed, config);

    /// <summary>The same, for rooms with a free seat.</summary>
    public void GetJoinableRoomCount(
        ICondition? condition, Action<long> handler, Action<Exception>? failed, RequestConfig? config = null) =>
        GetNodeRoomCount(Joinable.MakeConditionForJoinableMatchRoom(condition), handler, failed, config);

    /// <summary>Enters a room in the list of the master server.</summary>
    public void CreateNodeRoom(
        CreateMessage<R> message, Action<CreateResponse<R>>? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        Request(message, handler, failed, config);

    /// <summary>Asks for one entry of the list.</summary>
    public void GetNodeRoom(
        GetMessage<R> message, Action<GetResponse<R>>? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        Request(message, handler, failed, config);

    /// <summary>Changes one entry of the list.</summary>
    public void SetNodeRoom(
        SetMessage<R> message, Action<SetResponse<R>>? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        Request(message, handler, failed, config);

    /// <summary>Changes the entries that meet a condition.</summary>
    public void SetByNodeRoom(
        SetByMessage<R> message, Action<SetByResponse<R>>? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        Request(message, handler, failed, config);

    /// <summary>Removes one entry of the list.</summary>
    public void DeleteNodeRoom(
        DeleteMessage<R> message, Action<DeleteResponse<R>>? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        Request(message, handler, failed, config);

    /// <summary>Removes the entries that meet a condition.</summary>
    public void DeleteByNodeRoom(
        DeleteByMessage<R> message, Action<DeleteByResponse<R>>? handler, Action<Exception>? failed, RequestConfig? config = null) =>
        Request(message, handler, failed, config);
}
