using Velmor.Net.Messages;
using Velmor.Net.Transport;

namespace Velmor.Net.Client.Sessions;

/// <summary>
/// A channel to a server that drops idle connections. That goes unnoticed: the next message opens a new connection
/// and waits until the session has logged in there.
/// </summary>
sealed class ReconnectableMessageChannel : IMessageChannel, IMessageChannelListener
{
    const int MaxAttempts = 2;

    readonly IMessageChannelProcessor processor;
    readonly MessageChannelConfig config;
    readonly MessageChannelListeners listeners = new();
    readonly Queue<object> waiting = new();
    IMessageChannel? current;
    int attempts;
    bool isHandshaking;
    bool isGreeting;
    bool isClosing;
    bool isClosed;

    public ReconnectableMessageChannel(IMessageChannelProcessor processor, MessageChannelConfig config, IMessageChannelListener session)
    {
        this.processor = processor;
        this.config = config;
        listeners.Add(session);
        Connect();
    }

    /// <summary>A connection has ended on which the session had logged in: what was asked there stays unanswered.</summary>
    public Action? AnswersLost { get; init; }

    public bool IsOpen => current is { IsOpen: true };

    public ISocketChannel? SocketChannel => current?.SocketChannel;

    public bool Send(object message)
    {
        if (isClosing) return false;
        if (isGreeting)
        {
            // Until the login is answered nothing else may go out. If it finds no connection any more, the next has a login of its own.
            current!.Send(message);
            return true;
        }
        if (IsOpen && !isHandshaking)
        {
            if (current!.Send(message)) return true;

            // It can't be encoded; otherwise the connection has ended just now.
            if (IsOpen) return false;
        }
        waiting.Enqueue(message);
        if (!isHandshaking) Connect();
        return true;
    }

    public void AddListener(IMessageChannelListener listener) => listeners.Add(listener);

    /// <summary>Sends what waited for the login.</summary>
    public void CompleteHandshake()
    {
        isHandshaking = false;
        attempts = 0;

        // Counted beforehand: if the connection is gone again, they go back into the queue.
        for (var count = waiting.Count; count > 0; count--) Send(waiting.Dequeue());
    }

    /// <summary>Drops what waited for a login that does not come. The next message starts afresh.</summary>
    public void AbandonHandshake()
    {
        isHandshaking = false;
        attempts = 0;
        waiting.Clear();
    }

    public void Close()
    {
        isClosing = true;
        var isHeard = IsOpen;
        current?.Close();

        // Between two connections there is none whose end could still be heard.
        if (!isHeard) TellClosed();
    }

    void IMessageChannelListener.OnConnect(IMessageChannel channel)
    {
        if (IsOutdated(channel)) return;
        isGreeting = true;
        listeners.OnConnect(this);
        isGreeting = false;
    }

    void IMessageChannelListener.OnMessage(IMessageChannel channel, object message, int byteSize)
    {
        if (!IsOutdated(channel)) listeners.OnMessage(this, message, byteSize);
    }

    void IMessageChannelListener.OnMessageSent(IMessageChannel channel, object message, int byteSize) =>
        listeners.OnMessageSent(this, message, byteSize);

    void IMessageChannelListener.OnClose(IMessageChannel channel)
    {
        if (isClosing)
        {
            TellClosed();
            return;
        }
        if (IsOutdated(channel)) return;
        if (isHandshaking) Retry(new IOException("the connection was closed during the login"));
        else AnswersLost?.Invoke();
    }

    void IMessageChannelListener.OnError(IMessageChannel channel, Exception exception)
    {
        if (isClosing || IsOutdated(channel)) return;
        if (isHandshaking) Retry(exception);
        else listeners.OnError(this, exception);
    }

    /// <summary>Whether an event comes from a connection that another has replaced. A host that is not found gives none.</summary>
    bool IsOutdated(IMessageChannel channel) => current != null && channel != current;

    void TellClosed()
    {
        if (isClosed) return;
        isClosed = true;
        listeners.OnClose(this);
    }

    void Retry(Exception cause)
    {
        if (attempts < MaxAttempts)
        {
            Connect();
            return;
        }
        AbandonHandshake();
        listeners.OnError(this, cause);
    }

    void Connect()
    {
        attempts++;
        isHandshaking = true;
        current = processor.Connect(config, this);
    }
}
