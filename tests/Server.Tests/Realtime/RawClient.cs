using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Login;
using Velmor.Net.Serialization;

namespace Velmor.Server.Tests.Realtime;

/// <summary>A client without a session, which sends what it likes and reads only when it is told to.</summary>
public sealed class RawClient : IDisposable
{
    const int Patience = 30_000;

    static readonly RelayingSerializationManager Serialization = new();

    readonly Socket socket;

    public RawClient(int port, bool overUdp = false)
    {
        socket = overUdp
            ? new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp)
            : new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { ReceiveBufferSize = 8192, NoDelay = true };
        socket.ReceiveTimeout = socket.SendTimeout = Patience;
        socket.Connect(IPAddress.Loopback, port);
    }

    /// <summary>Whether the server has closed a connection on which it had nothing to say.</summary>
    public bool IsDropped => socket.Poll(0, SelectMode.SelectRead);

    public static byte[] Header(int length)
    {
        var header = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32BigEndian(header, length);
        return header;
    }

    public static byte[] Frame(object message)
    {
        var body = Serialization.Pack(message).Bytes;
        return [.. Header(body.Length), .. body.Span];
    }

    public void Send(object message) => Assert.True(TrySend(Frame(message)));

    /// <summary>False when the server has closed the connection.</summary>
    public bool TrySend(byte[] bytes)
    {
        socket.Send(bytes, SocketFlags.None, out var error);
        Assert.NotEqual(SocketError.TimedOut, error);
        return error == SocketError.Success;
    }

    public object? Receive()
    {
        using var stream = new NetworkStream(socket);
        var header = new byte[sizeof(int)];
        stream.ReadExactly(header);
        var body = new byte[BinaryPrimitives.ReadInt32BigEndian(header)];
        stream.ReadExactly(body);
        return Serialization.Deserialize(new MessagePackDecoder(body));
    }

    public byte[] ReceiveDatagram()
    {
        var datagram = new byte[ushort.MaxValue];
        return datagram[..socket.Receive(datagram)];
    }

    /// <summary>The answer to a request; notifications before it are passed over.</summary>
    public object Ask(DefaultRequestMessage request)
    {
        request.requestId = 1;
        Send(request);
        while (true)
            if (Receive() is (DefaultResponseMessage or DefaultFailureMessage) and var answer) return answer;
    }

    public void LogIn(string applicationId) =>
        Assert.IsType<LoginResponse>(Ask(new LoginMessage { credentials = ApplicationIdCredentials.Create(applicationId, []) }));

    public void Dispose() => socket.Dispose();
}
