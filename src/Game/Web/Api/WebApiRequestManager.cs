using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>
/// Declares one action and is the way to use it. An answer is stored and taken into the caches before the listeners hear of it.
/// </summary>
public sealed class WebApiRequestManager<TRequest, TResponse>(ApiController client, string action)
    : IWebApiRequestManager<TRequest, TResponse>
    where TRequest : class, IApiRequestData, new()
    where TResponse : ResponseHeader
{
    public event Action<IWebApiResult>? OnResponse;

    public bool IsSequential { get; init; } = true;

    public SingleRequestType SingleRequest { get; init; }

    public bool NotNeedSessionToken { get; init; }

    public string? DebugToken { get; init; }

    /// <summary>Completes a job's own body from the state of the game.</summary>
    public Action<TRequest>? Fill { get; init; }

    /// <summary>Applies an answer to the client and its caches. It throws when the answer lacks what it needs.</summary>
    public Action<TResponse>? Take { get; init; }

    /// <summary>Runs after the listeners have heard of a success.</summary>
    public Action? AfterSuccess { get; init; }

    /// <summary>The listeners hear nothing.</summary>
    public bool IsSilent { get; init; }

    public TRequest Message => field ??= new TRequest();

    public TRequest? LastMessage { get; private set; }

    public TResponse? Response { get; private set; }

    public WebApiRequest Request => field ??= new WebApiRequest(Message)
    {
        Action = action,
        IsSequential = IsSequential,
        SingleRequest = SingleRequest,
        DebugToken = DebugToken,
        OnRequest = Prepare,
        OnDownEvent = Succeed,
        OnFailedEvent = (job, _) => Result(job),
        OnTimeoutEvent = Result,
    };

    public int Send() => client.Send(Request, NotNeedSessionToken);

    public void CancelAll(bool force) => client.AllCancelRequest(Request, force);

    RequestStatus Prepare(WebRequestJobContainer job)
    {
        Fill?.Invoke((TRequest)job.Message!);
        return RequestStatus.NoError;
    }

    bool Succeed(WebRequestJobContainer job, string text)
    {
        LastMessage = (TRequest?)job.Message;
        try
        {
            var answer = JsonRecords.Read<TResponse>(text);
            Take?.Invoke(answer);
            Response = answer;
        }
        catch (Exception e)
        {
            // Its message may quote the answer, and so a token.
            Current.Log.Warning($"WebApi {action} has an answer of no use: {e.GetType().Name}");
            return false;
        }
        job.Code = ErrorCode.None;
        Result(job);
        AfterSuccess?.Invoke();
        return true;
    }

    /// <summary>A listener that throws keeps the result from nobody else.</summary>
    void Result(WebRequestJobContainer job)
    {
        if (IsSilent) return;
        LastMessage = (TRequest?)job.Message;
        foreach (var listener in Delegate.EnumerateInvocationList(OnResponse))
        {
            // The listener before may have sent a request that was refused at once.
            LastMessage = (TRequest?)job.Message;
            try
            {
                listener(job);
            }
            catch (Exception e)
            {
                Current.Log.Error($"WebApi {action} has a listener that failed: {e}");
            }
        }
    }
}
