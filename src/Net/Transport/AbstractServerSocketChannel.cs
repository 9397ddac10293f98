using System.Net;
using System.Net.Sockets;
using Velmor.Net.Logging;

namespace Velmor.Net.Transport;

/// <summary>What the servers of all transports share: a local address, and a listener that hears once of its end.</summary>
abstract class AbstractServerSocketChannel : IServerSocketChannel
{
    static readonly Logger Logger = Logger.GetLogger(nameof(AbstractServerSocketChannel));

    int isClosed;

    protected AbstractServerSocketChannel(
        ServerSocketChannelConfig config, IServerSocketChannelListener listener, SocketType type, ProtocolType protocol)
    {
        Config = config;
        Listener = listener;
        Socket = new Socket(config.Address.AddressFamily, type, protocol);
        try
        {
            // Who listens at every address is found over both kinds of them.
            if (config.Address.Address.Equals(IPAddress.IPv6Any)) Socket.DualMode = true;
            Socket.Bind(config.Address);
            if (type == SocketType.Stream) Socket.Listen();
        }
        catch
        {
            Socket.Dispose();
            throw;
        }
        LocalAddress = (IPEndPoint)Socket.LocalEndPoint!;
    }

    public bool IsOpen => Volatile.Read(ref isClosed) == 0;

    public IPEndPoint LocalAddress { get; }

    protected Socket Socket { get; }

    protected ServerSocketChannelConfig Config { get; }

    protected IServerSocketChannelListener Listener { get; }

    public void Close()
    {
        if (Interlocked.Exchange(ref isClosed, 1) != 0) return;
        CloseConnections();
        Socket.Dispose();
        Tell(() => Listener.OnServerClose(this));
    }

    /// <summary>Ends those connections that can't go on without the server's socket.</summary>
    protected virtual void CloseConnections()
    {
    }

    /// <summary>Lets the listener hear of a failure.</summary>
    protected void Report(Exception error) => Tell(() => Listener.OnServerError(this, error));

    /// <summary>A listener that fails must not keep the server from going on, or from ending.</summary>
    static void Tell(Action tell)
    {
        try
        {
            tell();
        }
        catch (Exception e)
        {
            Logger.Error("Caught exception at server channel listener " + e);
        }
    }
}
