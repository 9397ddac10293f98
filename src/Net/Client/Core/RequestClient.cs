namespace Velmor.Net.Client.Core;

/// <summary>Base of all that ask a server for something.</summary>
public abstract class RequestClient(RequestDispatcher requests)
{
    /// <summary>Holds for the requests of this client that bring none of their own.</summary>
    public RequestConfig DefaultRequestConfig { get; } = new();

    /// <summary>Forgets what the client has learned from the server.</summary>
    public virtual void ResetData()
    {
    }

    private protected void Request<T>(
        DefaultRequestMessage message, Action<T>? handler, Action<Exception>? failureHandler, RequestConfig? config)
        where T : DefaultResponseMessage =>
        requests.Request(message, handler, failureHandler, config ?? DefaultRequestConfig);
}
