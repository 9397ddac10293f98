using System.Net;

namespace Velmor.Net.Transport;

/// <summary>
/// What the connections of all transports share. Their listener hears of beginning and end once each, and of what was received
/// in between, whichever threads see these happen.
/// </summary>
abstract class AbstractSocketChannel : ISocketChannel
{
    readonly Lock stateLock = new();
    readonly Mailbox mailbox;
    readonly Backlog backlog;
    volatile State state;
    volatile bool isDropped;

    protected AbstractSocketChannel(ChannelLimits limits, Action<Action>? dispatch)
    {
        Limits = limits;
        MaxReceiveSize = limits.MaxFrameSize;
        mailbox = new Mailbox(dispatch);
        backlog = new Backlog(this, limits);
    }

    enum State
    {
        Connecting,
        Open,
        Ended,
    }

    public bool IsOpen => state == State.Open;

    public bool IsConnecting => state == State.Connecting;

    public IPEndPoint? LocalAddress { get; protected set; }

    public IPEndPoint? RemoteAddress { get; protected set; }

    public virtual ListBuffer? ReadBuffer => null;

    public virtual Traffic Traffic => default;

    public int MaxReceiveSize { get; set; }

    public bool IsPaused
    {
        get => mailbox.IsPaused;
        set => mailbox.IsPaused = value && !isDropped;
    }

    /// <summary>To be set before anything can happen to the channel, except that it may be closed.</summary>
    public ISocketChannelListener? Listener { get; set; }

    protected ChannelLimits Limits { get; }

    /// <summary>Whether what was received and not yet heard is to be thrown away.</summary>
    protected bool IsDropped => isDropped;

    /// <summary>The bytes that wait in this connection, either way.</summary>
    protected abstract long BacklogSize { get; }

    public abstract bool Send(ReadOnlySpan<byte> body);

    /// <summary>Asks the server's listener who is to hear this connection. Without an answer it ends.</summary>
    public void Introduce(IServerSocketChannelListener server)
    {
        try
        {
            Listener = server.CreateSocketChannelListener(this);
        }
        catch
        {
            Close();
            throw;
        }
    }

    public void Close() => Close(null);

    public void Drop(Exception? reason)
    {
        isDropped = true;
        Close(reason);
        IsPaused = false;
    }

    /// <summary>Ends the connection, or the attempt to connect. What fails because of that is no error any more.</summary>
    public void Close(Exception? error)
    {
        bool wasOpen;
        lock (stateLock)
        {
            if (state == State.Ended) return;
            wasOpen = IsOpen;
            state = State.Ended;
        }
        Disconnect();
        mailbox.Add(Once(ReleaseBuffers));
        mailbox.Add(Once(backlog.Close));
        if (error != null) mailbox.Add(Once(() => Listener?.OnError(this, error)));
        if (wasOpen) mailbox.Add(Once(() => Listener?.OnClose(this)));
        mailbox.Run();
    }

    /// <summary>The connection is established.</summary>
    protected void Open()
    {
        lock (stateLock)
        {
            if (state != State.Connecting) return;
            state = State.Open;
            mailbox.Add(Once(() => Listener?.OnConnect(this)));
        }
        mailbox.Run();
    }

    /// <summary>Lets the listener hear what was received, unless the connection has ended meanwhile.</summary>
    protected void PostReceived(Mailbox.Turn deliver)
    {
        lock (stateLock)
        {
            if (IsOpen) mailbox.Add(deliver);
        }
        mailbox.Run();
    }

    /// <summary>To be called, with no lock held, when the backlog has changed.</summary>
    protected void CheckBacklog() => backlog.Report(BacklogSize);

    /// <summary>Tells the peer that it is over, and gives the socket up.</summary>
    protected abstract void Disconnect();

    /// <summary>Called when the connection has ended and all that it received has been heard.</summary>
    protected virtual void ReleaseBuffers()
    {
    }

    static Mailbox.Turn Once(Action action) => () =>
    {
        action();
        return false;
    };
}
