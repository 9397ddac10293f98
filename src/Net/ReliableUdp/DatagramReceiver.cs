using System.Net;
using System.Net.Sockets;
using Velmor.Net.Logging;

namespace Velmor.Net.ReliableUdp;

/// <summary>Hands a socket's datagrams on one after the other until the socket is closed.</summary>
static class DatagramReceiver
{
    static readonly Logger Logger = Logger.GetLogger(nameof(DatagramReceiver));

    public delegate void Handler(IPEndPoint from, ReadOnlySpan<byte> packet);

    public static async Task Run(Socket socket, IPEndPoint from, Handler handle, Action<SocketException> failed)
    {
        var buffer = new byte[PacketFormat.MAX_PACKET_SIZE];
        while (true)
        {
            try
            {
                var received = await socket.ReceiveFromAsync(buffer, SocketFlags.None, from).ConfigureAwait(false);
                handle((IPEndPoint)received.RemoteEndPoint, buffer.AsSpan(0, received.ReceivedBytes));
            }
            catch (Exception e) when (e is ObjectDisposedException or SocketException { SocketErrorCode: SocketError.OperationAborted })
            {
                return;
            }
            catch (SocketException e)
            {
                failed(e);
            }
            catch (Exception e)
            {
                Logger.Error("Handling a datagram failed " + e);
            }
        }
    }
}
