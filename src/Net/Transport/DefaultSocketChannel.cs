using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace Velmor.Net.Transport;

/// <summary>One TCP connection. At most one send and one receive are under way at a time.</summary>
sealed class DefaultSocketChannel : ISocketChannel
{
    const int ReceiveSize = 65536;

    readonly Socket socket;
    readonly ChannelEvents events;
    readonly ListBuffer writeBuffer = new();
    readonly Lock sendLock = new();
    volatile bool isConnected;
    bool isSending;

    public DefaultSocketChannel(
        Socket socket, Func<ISocketChannel, ISocketChannelListener> listen, ChannelEventQueue queue, SocketChannelConfig? config = null)
    {
        this.socket = socket;
        events = new ChannelEvents(this, listen(this), queue, config);
    }

    public bool IsOpen => isConnected && !events.HasEnded;

    public IPEndPoint? LocalAddress { get; private set; }

    public ListBuffer ReadBuffer { get; } = new();

    public bool Send(ReadOnlySpan<byte> body)
    {
        lock (sendLock)
        {
            if (!IsOpen) return false;
            Span<byte> length = stackalloc byte[sizeof(int)];
            BinaryPrimitives.WriteInt32BigEndian(length, body.Length);
            writeBuffer.Write(length);
            writeBuffer.Write(body);
            if (isSending) return true;
            isSending = true;
        }
        _ = SendAsync();
        return true;
    }

    public void Close() => Close(null);

    /// <summary>Connects, or fails after so many milliseconds; zero or less waits as long as the system does.</summary>
    public async Task ConnectAsync(IPEndPoint address, int timeout)
    {
        try
        {
            using var patience = new CancellationTokenSource(timeout > 0 ? timeout : -1);
            await socket.ConnectAsync(address, patience.Token).ConfigureAwait(false);
            Start();
        }
        catch (OperationCanceledException)
        {
            Close(new SocketException((int)SocketError.TimedOut));
        }
        catch (Exception e)
        {
            Close(e);
        }
    }

    /// <summary>Says that the channel is connected, and begins to receive.</summary>
    public void Start()
    {
        LocalAddress = (IPEndPoint?)socket.LocalEndPoint;
        isConnected = true;
        events.Begin();
        _ = ReceiveAsync();
    }

    async Task ReceiveAsync()
    {
        var segments = new List<ArraySegment<byte>>();
        try
        {
            while (true)
            {
                ReadBuffer.GetWriteRawBuffers(ReceiveSize, segments);
                var received = await socket.ReceiveAsync(segments, SocketFlags.None).ConfigureAwait(false);
                if (received == 0) break;
                ReadBuffer.Commit(received);
                events.Post(listener => listener.OnReceive(this));
            }
            Close();
        }
        catch (Exception e)
        {
            Close(e);
        }
    }

    async Task SendAsync()
    {
        var segments = new List<ArraySegment<byte>>();
        try
        {
            while (true)
            {
                lock (sendLock)
                {
                    writeBuffer.GetReadRawBuffers(segments);
                    isSending = segments.Count > 0;
                    if (!isSending) return;
                }
                writeBuffer.Skip(await socket.SendAsync(segments, SocketFlags.None).ConfigureAwait(false));
            }
        }
        catch (Exception e)
        {
            Close(e);
        }
    }

    void Close(Exception? error) => events.End(error, () =>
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
    });
}
