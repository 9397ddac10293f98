namespace Velmor.Net.Transport;

/// <summary>Watches how many bytes wait in one connection, and drops it when they are too many.</summary>
sealed class Backlog
{
    readonly ISocketChannel channel;
    readonly ChannelLimits limits;
    readonly Lock thisLock = new();
    bool isClosed;

    public Backlog(ISocketChannel channel, ChannelLimits limits)
    {
        this.channel = channel;
        this.limits = limits;
        limits.Budget?.Add(this);
    }

    public long Size { get; private set; }

    /// <summary>This may drop any connection that shares the budget, so the caller must hold no lock.</summary>
    public void Report(long size)
    {
        if (size > limits.MaxBacklog) Overflow(size);
        else Resize(size, close: false);
    }

    public void Overflow() => Overflow(Size);

    /// <summary>The connection holds nothing any more.</summary>
    public void Close()
    {
        limits.Budget?.Remove(this);
        Resize(0, close: true);
    }

    void Overflow(long size)
    {
        Close();
        channel.Drop(new IOException($"{size} bytes wait in the connection"));
    }

    void Resize(long size, bool close)
    {
        long change;
        lock (thisLock)
        {
            if (isClosed) return;
            isClosed = close;
            change = size - Size;
            Size = size;
        }
        limits.Budget?.Change(change);
    }
}
