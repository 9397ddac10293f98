using Velmor.Net.Client.Search;

namespace Velmor.Net.Client.Core;

/// <summary>The requests that are the same for every kind of model. Each ends in one of its two handlers.</summary>
public abstract class CRUDClient<M>(RequestDispatcher requests) : RequestClient(requests)
{
    /// <summary>Asks for a new model.</summary>
    public void Create(CreateMessage<M> message, Action<M>? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request<CreateResponse<M>>(
            message,
            response =>
            {
                OnCreateResponse(response);
                handler?.Invoke(response.model);
            },
            failureHandler,
            config);

    /// <summary>Asks for one model; null when there is none with this key.</summary>
    public void Get(long primaryKey, Action<M?> handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request<GetResponse<M>>(
            new GetMessage<M> { primaryKey = primaryKey }, response => handler(response.model), failureHandler, config);

    /// <summary>Counts the models that meet a condition.</summary>
    public void GetCount(ICondition? condition, Action<long> handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request<GetCountResponse<M>>(
            new GetCountMessage<M> { condition = condition }, response => handler(response.count), failureHandler, config);

    /// <summary>Lists the models that a search finds.</summary>
    public void Search(
        SearchMessage<M> message, Action<List<M>> handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request<SearchResponse<M>>(message, response => handler(response.modelCollection), failureHandler, config);

    /// <summary>Changes fields of a model.</summary>
    public void Set(SetMessage<M> message, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request<SetResponse<M>>(
            message,
            _ =>
            {
                OnSetResponse(message);
                handler?.Invoke();
            },
            failureHandler,
            config);

    /// <summary>Changes those models that meet a condition and that this client may change. The answer has them.</summary>
    public void SetBy(SetByMessage<M> message, Action<List<M>>? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request<SetByResponse<M>>(
            message,
            response =>
            {
                OnSetByResponse(response.models);
                handler?.Invoke(response.models);
            },
            failureHandler,
            config);

    /// <summary>Removes a model.</summary>
    public virtual void Delete(long primaryKey, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request<DeleteResponse<M>>(
            new DeleteMessage<M> { primaryKey = primaryKey }, _ => handler?.Invoke(), failureHandler, config);

    /// <summary>Removes those models that meet a condition and that this client may remove. The answer has their keys.</summary>
    public void DeleteBy(
        DeleteByMessage<M> message, Action<List<long>>? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request<DeleteByResponse<M>>(
            message,
            response =>
            {
                OnDeleteByResponse(response.primaryKeys);
                handler?.Invoke(response.primaryKeys);
            },
            failureHandler,
            config);

    private protected virtual void OnCreateResponse(CreateResponse<M> response)
    {
    }

    private protected virtual void OnSetResponse(SetMessage<M> request)
    {
    }

    private protected virtual void OnSetByResponse(List<M> models)
    {
    }

    private protected virtual void OnDeleteByResponse(List<long> primaryKeys)
    {
    }
}
