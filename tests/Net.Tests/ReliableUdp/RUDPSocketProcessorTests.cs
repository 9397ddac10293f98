/*
 * Runs RUDPSocketProcessor over loopback sockets in real time. The door and the listeners record
 * their callbacks as text, and the tests wait in Until, which polls a condition and by default
 * calls Process so that queued events reach the listeners. The tests compare whole event lists, so
 * a callback that comes twice or in the wrong order shows.
 */
using System.Collections.Concurrent;
using System.Net;
using Velmor.Net.ReliableUdp;
using Velmor.Net.Transport;

namespace Velmor.Net.Tests.ReliableUdp;

public class RUDPSocketProcessorTests
{
    readonly RUDPSocketProcessor processor = new();

    [Fact]
    public void A_connection_over_real_sockets_carries_both_ways_and_ends_at_both_ends()
    {
        var atServer = new Listener();
        var atClient = new Listener();
        var door = new Door(atServer);
        // Port 0 lets the system pick a free port, which the client then takes from LocalAddress.
        var server = processor.Listen(new(new IPEndPoint(IPAddress.Loopback, 0)), door);
        var client = processor.Connect(new SocketChannelConfig { Port = server.LocalAddress.Port, EventQueue = true }, atClient)!;

        // With EventQueue set, the client's callbacks wait for Process: the connection is open
        // here while its listener has heard nothing.
        Until(() => door.Accepted is { IsOpen: true } && client.IsOpen, deliver: false);
        Assert.Empty(atClient.Events);
        processor.Process();
        Assert.True(client.Send([1, 2, 3]) && door.Accepted!.Send([4, 5]));
        Until(() => atServer.Events.Count == 2 && atClient.Events.Count == 2);
        client.Close();
        client.Close();
        Until(() => atServer.Events.Count == 3 && atClient.Events.Count == 3);
        // A payload arrives with its length in front: 01 02 03 comes as 00000003 and then 010203.
        // Two calls of Close still leave a single "closed" at each end.
        Assert.Equal(["open", "00000003010203", "closed"], atServer.Events);
        Assert.Equal(["open", "000000020405", "closed"], atClient.Events);
        server.Close();
        server.Close();
        Assert.Equal(["listens True", "accepts", "ends False"], door.Events);
    }

    [Fact]
    public void A_port_where_nobody_listens_gives_one_error_and_no_close()
    {
        var server = processor.Listen(new(new IPEndPoint(IPAddress.Loopback, 0)), new Door(new Listener()));
        // Closing the server at once leaves a port number at which nobody answers.
        server.Close();
        var listener = new Listener();
        processor.Connect(new SocketChannelConfig { Port = server.LocalAddress.Port, Timeout = 200 }, listener);
        Until(() => !listener.Events.IsEmpty);
        Thread.Sleep(20);
        Assert.Equal(["error"], listener.Events);
    }

    void Until(Func<bool> condition, bool deliver = true)
    {
        // A thousand rounds of at least 5 ms allow about five seconds. The condition is evaluated
        // again after the loop, so it must have no side effects.
        for (var i = 0; i < 1000 && !condition(); i++)
        {
            Thread.Sleep(5);
            if (deliver) processor.Process();
        }
        Assert.True(condition());
    }

    sealed class Door(ISocketChannelListener listener) : IServerSocketChannelListener
    {
        public List<string> Events { get; } = [];

        public ISocketChannel? Accepted { get; private set; }

        public ISocketChannelListener CreateSocketChannelListener(ISocketChannel channel)
        {
            Events.Add("accepts");
            Accepted = channel;
            return listener;
        }

        public void OnServerListen(IServerSocketChannel server) => Events.Add("listens " + server.IsOpen);

        public void OnServerClose(IServerSocketChannel server) => Events.Add("ends " + server.IsOpen);
    }

    sealed class Listener : ISocketChannelListener
    {
        public ConcurrentQueue<string> Events { get; } = [];

        public void OnConnect(ISocketChannel channel) => Events.Enqueue("open");

        public bool OnReceive(ISocketChannel channel) => throw new InvalidOperationException("A datagram channel has no stream.");

        public void OnReceiveFrom(ISocketChannel channel, ReadOnlyMemory<byte> payload) =>
            Events.Enqueue(Convert.ToHexString(payload.Span));

        public void OnClose(ISocketChannel channel) => Events.Enqueue("closed");

        public void OnError(ISocketChannel? channel, Exception exception) => Events.Enqueue("error");
    }
}
