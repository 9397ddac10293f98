using System.Net;
using System.Net.Sockets;

namespace Velmor.Net.Transport;

/// <summary>Accepts TCP connections.</summary>
sealed class DefaultServerSocketChannel : IServerSocketChannel
{
    readonly Socket socket;
    readonly ServerSocketChannelConfig config;
    readonly IServerSocketChannelListener listener;
    int isClosed;

    public DefaultServerSocketChannel(ServerSocketChannelConfig config, IServerSocketChannelListener listener)
    {
        this.config = config;
        this.listener = listener;
        socket = new Socket(config.Address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            socket.Bind(config.Address);
            socket.Listen();
        }
        catch
        {
            socket.Dispose();
            throw;
        }
        LocalAddress = (IPEndPoint)socket.LocalEndPoint!;
        listener.OnServerListen(this);
        _ = AcceptAsync();
    }

    public bool IsOpen => Volatile.Read(ref isClosed) == 0;

    public IPEndPoint LocalAddress { get; }

    public void Close()
    {
        if (Interlocked.Exchange(ref isClosed, 1) != 0) return;
        socket.Dispose();
        listener.OnServerClose(this);
    }

    async Task AcceptAsync()
    {
        while (IsOpen)
        {
            try
            {
                Start(await socket.AcceptAsync().ConfigureAwait(false));
            }
            catch (Exception) when (!IsOpen)
            {
                return;
            }
            catch (Exception e)
            {
                // A client that gave up meanwhile, or no free file handle: the next one may do better.
                listener.OnServerError(this, e);
                await Task.Delay(10).ConfigureAwait(false);
            }
        }
    }

    void Start(Socket accepted)
    {
        // What a server passes on is small and urgent; the system would keep it until the last was acknowledged.
        accepted.NoDelay = true;
        var channel = new DefaultSocketChannel(accepted, config.Limits, config.Dispatch) { DeferSending = config.Dispatch };
        channel.Introduce(listener);
        channel.Start();
    }
}
