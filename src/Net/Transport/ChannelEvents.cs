namespace Velmor.Net.Transport;

/// <summary>
/// What a channel tells its listener. Beginning and end are told once each and in this order, whichever threads see them.
/// </summary>
sealed class ChannelEvents(ISocketChannel channel, ISocketChannelListener listener, ChannelEventQueue queue, SocketChannelConfig? config)
{
    readonly Lock thisLock = new();
    bool hasBegun;
    volatile bool hasEnded;

    public bool HasEnded => hasEnded;

    public void Post(Action<ISocketChannelListener> tell) => queue.NowOrDelay(config, () => tell(listener));

    /// <summary>The connection is established.</summary>
    public void Begin()
    {
        if (hasEnded) return;
        Post(one => one.OnConnect(channel));
        lock (thisLock)
        {
            hasBegun = true;
            if (!hasEnded) return;
        }

        // Another thread ended it just now, and left this to us: no end is told before the beginning.
        Post(one => one.OnClose(channel));
    }

    /// <summary>Ends the connection, or the attempt to connect. What fails because of that is no error any more.</summary>
    public void End(Exception? error, Action release)
    {
        bool isHeard;
        lock (thisLock)
        {
            if (hasEnded) return;
            hasEnded = true;
            isHeard = hasBegun;
        }
        release();
        if (error != null) Post(one => one.OnError(channel, error));
        if (isHeard) Post(one => one.OnClose(channel));
    }
}
