namespace Velmor.Net.Client.Core;

/// <summary>
/// Sends requests and sees to it that each ends in exactly one call: with its answer, or with an
/// <see cref="ErrorCodeException"/>.
/// </summary>
public sealed class RequestDispatcher(Func<object, bool> send, TimeProvider time)
{
    const int MaxRequestId = 0xFFFF;

    static readonly RequestConfig DefaultRequestConfig = new();

    readonly Dictionary<int, PendingRequest> pending = [];
    readonly PriorityQueue<PendingRequest, TimeSpan> deadlines = new();
    readonly long start = time.GetTimestamp();
    int lastRequestId = 1;

    /// <summary>
    /// Sends a request. Where nobody waits for the outcome it carries no id, and none is reported. A request
    /// that can't be sent fails before this returns.
    /// </summary>
    public void Request<T>(
        DefaultRequestMessage request, Action<T>? handler, Action<Exception>? failureHandler, RequestConfig? config = null)
        where T : DefaultResponseMessage
    {
        if (handler == null && failureHandler == null)
        {
            send(request);
            return;
        }
        if (pending.Count == MaxRequestId)
        {
            // No id is free: the server has stopped answering.
            failureHandler?.Invoke(new ErrorCodeException((int)StandardErrorCode.ConnectionError));
            return;
        }
        request.requestId = NextRequestId();
        var entry = new PendingRequest(
            request.requestId,
            response =>
            {
                if (response is T expected) handler?.Invoke(expected);
                else failureHandler?.Invoke(new ErrorCodeException((int)StandardErrorCode.IncorrectMessageType));
            },
            failure => failureHandler?.Invoke(new ErrorCodeException(failure.errorCode)));
        pending.Add(entry.Id, entry);
        var timeout = (config ?? DefaultRequestConfig).Timeout;
        if (timeout > 0) deadlines.Enqueue(entry, time.GetElapsedTime(start) + TimeSpan.FromMilliseconds(timeout));
        if (!send(request)) FailLocally(entry, StandardErrorCode.ConnectionError);
    }

    /// <summary>Offers a received message; false when it is not the answer to a request. Answers that come too late are dropped.</summary>
    public bool Dispatch(object message)
    {
        var id = message switch
        {
            DefaultResponseMessage response => response.requestId,
            DefaultFailureMessage failure => failure.requestId,
            _ => 0,
        };
        if (id == 0) return false;
        if (pending.Remove(id, out var entry))
        {
            if (message is DefaultFailureMessage failure) entry.Fail(failure);
            else entry.Answer(message);
        }
        return true;
    }

    /// <summary>Fails the requests whose time is over.</summary>
    public void CheckTimeout()
    {
        var now = time.GetElapsedTime(start);
        while (deadlines.TryPeek(out var entry, out var deadline) && deadline <= now)
        {
            deadlines.Dequeue();
            FailLocally(entry, StandardErrorCode.RequestTimeout);
        }
    }

    /// <summary>Fails every request that waits now: their connection is gone.</summary>
    public void Clear()
    {
        foreach (var entry in pending.Values.ToArray()) FailLocally(entry, StandardErrorCode.ConnectionError);
    }

    int NextRequestId()
    {
        do
        {
            lastRequestId = (lastRequestId + 1) & MaxRequestId;
        }
        while (lastRequestId == 0 || pending.ContainsKey(lastRequestId));

        return lastRequestId;
    }

    /// <summary>Fails a request unless it has ended; its id may belong to another by now.</summary>
    void FailLocally(PendingRequest entry, StandardErrorCode code)
    {
        if (ReferenceEquals(pending.GetValueOrDefault(entry.Id), entry))
            Dispatch(new LocalFailureMessage { requestId = entry.Id, errorCode = (int)code });
    }

    sealed record PendingRequest(int Id, Action<object> Answer, Action<DefaultFailureMessage> Fail);
}
