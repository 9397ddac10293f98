namespace Velmor.Game.Web;

/// <summary>Sends one action of the web service, and tells its results.</summary>
public interface IWebApiRequestManager
{
    /// <summary>Tells the result of every request of this action, whoever has sent it.</summary>
    event Action<IWebApiResult> OnResponse;

    /// <summary>The id of the job, or -1 when it was refused or merged into one that waits.</summary>
    int Send();

    /// <param name="force">Also the requests that are on their way.</param>
    void CancelAll(bool force);
}

/// <inheritdoc/>
public interface IWebApiRequestManager<out TRequest, out TResponse> : IWebApiRequestManager
{
    /// <summary>The last answer that was a success.</summary>
    TResponse? Response { get; }

    /// <summary>The body of the request whose result was told last.</summary>
    TRequest? LastMessage { get; }

    /// <summary>The body to fill before sending. Each request takes a shallow copy.</summary>
    TRequest Message { get; }
}
