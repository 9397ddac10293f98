using Velmor.Net.Client.Core;

namespace Velmor.Net.Client.Login;

/// <summary>Keeps the difference between the server's clock and this machine's.</summary>
public sealed class SyncTimeClient(RequestDispatcher requests, TimeProvider time) : RequestClient(requests)
{
    SyncTimeMessage? awaited;
    long? lastSyncTime;

    /// <summary>Milliseconds from one request for the time to the next.</summary>
    public int SyncPeriod { get; set; } = 10_000;

    /// <summary>Milliseconds that the last request took, there and back.</summary>
    public int RTT { get; private set; }

    /// <summary>Milliseconds by which the server's clock is ahead.</summary>
    public long Offset { get; private set; }

    /// <summary>The server's time, UTC; until the server has answered, this machine's.</summary>
    public DateTime SychronizedTime => time.GetUtcNow().UtcDateTime.AddMilliseconds(Offset);

    /// <summary>Asks for the time when the period is over. To be called once a frame.</summary>
    public void Update()
    {
        if (lastSyncTime is not { } last || time.GetElapsedTime(last).TotalMilliseconds >= SyncPeriod) SyncTime(null, null);
    }

    /// <summary>Asks for the time now; the next period begins here.</summary>
    public void SyncTime(Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null)
    {
        var sentAt = time.GetTimestamp();
        var message = new SyncTimeMessage();
        lastSyncTime = sentAt;
        awaited = message;
        Request<SyncTimeResponse>(
            message,
            response =>
            {
                // An answer that a newer request has overtaken says nothing about the way there and back.
                if (awaited == message)
                {
                    RTT = (int)time.GetElapsedTime(sentAt).TotalMilliseconds;
                    Offset = response.time + (RTT / 2) - time.GetUtcNow().ToUnixTimeMilliseconds();
                }
                handler?.Invoke();
            },
            failureHandler,
            config);
    }

    /// <summary>Forgets the server's clock.</summary>
    public override void ResetData()
    {
        awaited = null;
        lastSyncTime = null;
        RTT = 0;
        Offset = 0;
    }
}
