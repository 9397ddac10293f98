using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace Velmor.Net.Transport;

/// <summary>
/// One TCP connection. At most one send and one receive are under way at a time, and receiving rests while as much waits to be
/// read as the largest frame has.
/// </summary>
sealed class DefaultSocketChannel : AbstractSocketChannel
{
    const int SmallestReceive = 1024;
    const int LargestReceive = 65536;

    readonly Socket socket;
    readonly ListBuffer writeBuffer = new();
    readonly List<ArraySegment<byte>> sending = [];
    readonly Lock sendLock = new();
    readonly Lock receiveLock = new();
    readonly Mailbox.Turn deliver;
    readonly Action flush;
    bool isSending;
    bool isReceiving;
    long bytesSent;
    long bytesReceived;

    public DefaultSocketChannel(Socket socket, ChannelLimits limits, Action<Action>? dispatch)
        : base(limits, dispatch)
    {
        this.socket = socket;
        if (socket.Connected) TakeAddresses();
        deliver = Deliver;
        // A server's clients share one thread, and sending a message takes the system longer than handling it takes that thread.
        flush = () => _ = DeferSending == null ? SendAsync() : Task.Run(SendAsync);
    }

    public override ListBuffer ReadBuffer { get; } = new();

    public override Traffic Traffic => new(Volatile.Read(ref bytesSent), Volatile.Read(ref bytesReceived));

    /// <summary>Puts sending off, so that a busy sender's frames go out together. Without it each goes out at once.</summary>
    public Action<Action>? DeferSending { get; init; }

    protected override long BacklogSize => ReadBuffer.GetReadableSize() + writeBuffer.GetReadableSize();

    bool IsReadBufferFull => ReadBuffer.GetReadableSize() - sizeof(int) >= MaxReceiveSize;

    public override bool Send(ReadOnlySpan<byte> body)
    {
        bool wasSending;
        lock (sendLock)
        {
            if (!IsOpen || body.Length > Limits.MaxFrameSize) return false;
            Span<byte> length = stackalloc byte[sizeof(int)];
            BinaryPrimitives.WriteInt32BigEndian(length, body.Length);
            writeBuffer.Write(length);
            writeBuffer.Write(body);
            bytesSent += length.Length + body.Length;
            wasSending = isSending;
            isSending = true;
        }
        CheckBacklog();
        if (!IsOpen) return false;
        if (wasSending) return true;
        if (DeferSending != null) DeferSending(flush);
        else flush();
        return true;
    }

    /// <summary>
    /// Connects to the first address of a host that accepts, or fails after this many milliseconds; zero or less waits as long as the
    /// system does.
    /// </summary>
    public async Task ConnectAsync(string host, int port, int timeout)
    {
        try
        {
            using var patience = new CancellationTokenSource(timeout > 0 ? timeout : -1);
            await socket.ConnectAsync(host, port, patience.Token).ConfigureAwait(false);
            TakeAddresses();
            Start();
        }
        catch (OperationCanceledException)
        {
            Close(new SocketException((int)SocketError.TimedOut));
        }
        catch (SocketException e) when (e.SocketErrorCode is SocketError.HostNotFound or SocketError.NoData or SocketError.TryAgain)
        {
            Close(IPResolver.Unknown(host, e));
        }
        catch (Exception e)
        {
            Close(e);
        }
    }

    /// <summary>Says that the channel is connected, and begins to receive.</summary>
    public void Start()
    {
        Open();
        ResumeReceiving();
    }

    protected override void Disconnect()
    {
        try
        {
            socket.Shutdown(SocketShutdown.Both);
        }
        catch (SocketException)
        {
            // Not connected, or no longer.
        }
        socket.Dispose();
    }

    protected override void ReleaseBuffers()
    {
        ReadBuffer.Abandon();
        writeBuffer.Abandon();
    }

    void TakeAddresses()
    {
        LocalAddress = (IPEndPoint?)socket.LocalEndPoint;
        RemoteAddress = (IPEndPoint?)socket.RemoteEndPoint;
    }

    bool Deliver()
    {
        if (IsDropped || Listener is not { } listener) return false;
        var hasMore = listener.OnReceive(this);
        CheckBacklog();
        ResumeReceiving();
        return hasMore;
    }

    void ResumeReceiving()
    {
        lock (receiveLock)
        {
            if (isReceiving || !IsOpen || IsReadBufferFull) return;
            isReceiving = true;
        }

        // On another thread: a peer who never stops talking would keep this one.
        _ = Task.Run(ReceiveAsync);
    }

    bool KeepsReceiving()
    {
        lock (receiveLock)
        {
            isReceiving = !IsReadBufferFull;
            return isReceiving;
        }
    }

    async Task ReceiveAsync()
    {
        var segments = new List<ArraySegment<byte>>();
        var size = SmallestReceive;
        try
        {
            while (KeepsReceiving())
            {
                ReadBuffer.GetWriteRawBuffers(size, segments);
                var received = await socket.ReceiveAsync(segments, SocketFlags.None).ConfigureAwait(false);
                if (received == 0)
                {
                    Close();
                    return;
                }
                ReadBuffer.SetWritePosition(received);
                CheckBacklog();
                PostReceived(deliver);
                Interlocked.Add(ref bytesReceived, received);

                // Much room is only set aside for bytes that are there, so that a silent peer costs little.
                size = received < SmallestReceive ? SmallestReceive : Math.Clamp(socket.Available, SmallestReceive, LargestReceive);
            }
        }
        catch (Exception e)
        {
            Close(e);
        }
    }

    async Task SendAsync()
    {
        try
        {
            while (KeepsSending())
            {
                var sent = sending is [var only]
                    ? await socket.SendAsync(only.AsMemory()).ConfigureAwait(false)
                    : await socket.SendAsync(sending, SocketFlags.None).ConfigureAwait(false);
                writeBuffer.SetReadPosition(sent);
                CheckBacklog();
            }
        }
        catch (Exception e)
        {
            Close(e);
        }
    }

    bool KeepsSending()
    {
        lock (sendLock)
        {
            writeBuffer.GetReadRawBuffers(sending);
            isSending = sending.Count > 0;
            return isSending;
        }
    }
}
