using Velmor.Net.Client.Search;

namespace Velmor.Net.Client.Core;

/// <summary>The requests that are the same for every kind of model. Each ends in one of its two handlers.</summary>
public abstract class CRUDClient<M>(RequestDispatcher requests)
{
    private protected RequestDispatcher Requests { get; } = requests;

    /// <summary>Asks for one model.</summary>
    public void Get(long primaryKey, Action<M?> handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Requests.Request<GetResponse<M>>(
            new GetMessage<M> { primaryKey = primaryKey }, response => handler(response.model), failureHandler, config);

    /// <summary>Counts the models that meet a condition.</summary>
    public void GetCount(ICondition? condition, Action<long> handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Requests.Request<GetCountResponse<M>>(
            new GetCountMessage<M> { condition = condition }, response => handler(response.count), failureHandler, config);

    /// <summary>Lists the models that a search finds.</summary>
    public void Search(
        SearchMessage<M> message, Action<List<M>> handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Requests.Request<SearchResponse<M>>(message, response => handler(response.modelCollection), failureHandler, config);

    /// <summary>Changes all models that meet a condition.</summary>
    public void SetBy(SetByMessage<M> message, Action<List<M>>? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Requests.Request<SetByResponse<M>>(
            message,
            response =>
            {
                OnSetByResponse(response.models);
                handler?.Invoke(response.models);
            },
            failureHandler,
            config);

    /// <summary>Removes all models that meet a condition; the answer has their keys.</summary>
    public void DeleteBy(
        DeleteByMessage<M> message, Action<List<long>>? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Requests.Request<DeleteByResponse<M>>(
            message,
            response =>
            {
                OnDeleteByResponse(response.primaryKeys);
                handler?.Invoke(response.primaryKeys);
            },
            failureHandler,
            config);

    private protected virtual void OnSetByResponse(List<M> models)
    {
    }

    private protected virtual void OnDeleteByResponse(List<long> primaryKeys)
    {
    }
}
