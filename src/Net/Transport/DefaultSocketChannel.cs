using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace Velmor.Net.Transport;

/// <summary>One TCP connection. At most one send and one receive are under way at a time.</summary>
sealed class DefaultSocketChannel : ISocketChannel
{
    const int ReceiveSize = 65536;

    readonly Socket socket;
    readonly ISocketChannelListener listener;
    readonly ChannelEventQueue events;
    readonly SocketChannelConfig? config;
    readonly ListBuffer writeBuffer = new();
    readonly Lock thisLock = new();
    bool open;
    bool closed;
    bool sending;

    public DefaultSocketChannel(
        Socket socket, Func<ISocketChannel, ISocketChannelListener> listen, ChannelEventQueue events, SocketChannelConfig? config = null)
    {
        this.socket = socket;
        listener = listen(this);
        this.events = events;
        this.config = config;
    }

    public bool IsOpen
    {
        get
        {
            lock (thisLock)
            {
                return open;
            }
        }
    }

    public IPEndPoint? LocalAddress { get; private set; }

    public ListBuffer ReadBuffer { get; } = new();

    public bool Send(ReadOnlySpan<byte> body)
    {
        lock (thisLock)
        {
            if (!open)
            {
                return false;
            }

            Span<byte> length = stackalloc byte[sizeof(int)];
            BinaryPrimitives.WriteInt32BigEndian(length, body.Length);
            writeBuffer.Write(length);
            writeBuffer.Write(body);
            if (sending)
            {
                return true;
            }

            sending = true;
        }

        _ = SendAsync();
        return true;
    }

    public void Close()
    {
        bool wasOpen;
        lock (thisLock)
        {
            if (closed)
            {
                return;
            }

            wasOpen = open;
            open = false;
            closed = true;
        }

        try
        {
            socket.Shutdown(SocketShutdown.Both);
        }
        catch (SocketException)
        {
            // Not connected, or no longer.
        }

        socket.Dispose();
        if (wasOpen)
        {
            events.NowOrDelay(config, () => listener.OnClose(this));
        }
    }

    public void Connect(IPEndPoint address) => _ = ConnectAsync(address);

    /// <summary>Marks the channel as connected, says so, and begins to receive.</summary>
    public void Start()
    {
        lock (thisLock)
        {
            if (closed)
            {
                return;
            }

            LocalAddress = (IPEndPoint?)socket.LocalEndPoint;
            open = true;
        }

        events.NowOrDelay(config, () => listener.OnConnect(this));
        _ = ReceiveAsync();
    }

    async Task ConnectAsync(IPEndPoint address)
    {
        int timeout = config is { Timeout: > 0 } ? config.Timeout : -1;
        try
        {
            using var patience = new CancellationTokenSource(timeout);
            await socket.ConnectAsync(address, patience.Token).ConfigureAwait(false);
            Start();
        }
        catch (OperationCanceledException)
        {
            Fail(new SocketException((int)SocketError.TimedOut));
        }
        catch (Exception e)
        {
            Fail(e);
        }
    }

    async Task ReceiveAsync()
    {
        var segments = new List<ArraySegment<byte>>();
        try
        {
            while (true)
            {
                ReadBuffer.GetWriteRawBuffers(ReceiveSize, segments);
                int received = await socket.ReceiveAsync(segments, SocketFlags.None).ConfigureAwait(false);
                if (received == 0)
                {
                    Close();
                    return;
                }

                ReadBuffer.Commit(received);
                events.NowOrDelay(config, () => listener.OnReceive(this));
            }
        }
        catch (Exception e)
        {
            Fail(e);
        }
    }

    async Task SendAsync()
    {
        var segments = new List<ArraySegment<byte>>();
        try
        {
            while (true)
            {
                lock (thisLock)
                {
                    writeBuffer.GetReadRawBuffers(segments);
                    if (segments.Count == 0)
                    {
                        sending = false;
                        return;
                    }
                }

                writeBuffer.Skip(await socket.SendAsync(segments, SocketFlags.None).ConfigureAwait(false));
            }
        }
        catch (Exception e)
        {
            Fail(e);
        }
    }

    /// <summary>Reports a failure and closes. What fails because the channel was closed here is no failure.</summary>
    void Fail(Exception exception)
    {
        lock (thisLock)
        {
            if (closed)
            {
                return;
            }
        }

        events.NowOrDelay(config, () => listener.OnError(this, exception));
        Close();
    }
}
