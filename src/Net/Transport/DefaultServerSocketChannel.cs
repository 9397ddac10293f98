using System.Net;
using System.Net.Sockets;
using Velmor.Net.Logging;

namespace Velmor.Net.Transport;

/// <summary>Accepts TCP connections.</summary>
sealed class DefaultServerSocketChannel : IServerSocketChannel
{
    static readonly Logger Logger = Logger.GetLogger(nameof(DefaultServerSocketChannel));

    readonly Socket socket;
    readonly Action<Socket> accepted;
    volatile bool open = true;

    public DefaultServerSocketChannel(IPEndPoint address, Action<Socket> accepted)
    {
        this.accepted = accepted;
        socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            socket.Bind(address);
            socket.Listen();
        }
        catch
        {
            socket.Dispose();
            throw;
        }
        LocalAddress = (IPEndPoint)socket.LocalEndPoint!;
        _ = AcceptAsync();
    }

    public IPEndPoint LocalAddress { get; }

    public void Close()
    {
        open = false;
        socket.Dispose();
    }

    async Task AcceptAsync()
    {
        while (open)
        {
            try
            {
                accepted(await socket.AcceptAsync().ConfigureAwait(false));
            }
            catch (Exception) when (!open)
            {
                return;
            }
            catch (Exception e)
            {
                // A client that gave up meanwhile, or no free file handle: the next one may do better.
                Logger.Error("Accepting a connection failed " + e.Message);
                await Task.Delay(10).ConfigureAwait(false);
            }
        }
    }
}
