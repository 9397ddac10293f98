/*
 * Joins a client and a server ReliabilityLayer in memory, without sockets. Whatever a layer sends
 * goes through its End into Carry, which drops it or puts it into underWay with a due time, and
 * Deliver hands due packets to the other End. Advance moves the layers' clock and the link's own
 * count together, one millisecond at a time, so timers and arrivals interleave as they would on a
 * network.
 */
using Velmor.Net.ReliableUdp;

namespace Velmor.Net.Tests.ReliableUdp;

/// <summary>Two reliability layers and a network that loses and reorders datagrams by a seed, on a hand-driven clock.</summary>
sealed class LossyLink
{
    readonly ManualTime time = new();
    readonly Random random = new(7);
    readonly List<(long Due, End To, byte[] Packet)> underWay = [];
    long now;

    public LossyLink(ReliabilityLayerConfig server)
    {
        Client = new End(this);
        Server = new End(this);
        Client.Layer = new ReliabilityLayer(new ReliabilityLayerConfig(), RUDPSocketChannelMode.CLIENT, Client, time);
        Server.Layer = new ReliabilityLayer(server, RUDPSocketChannelMode.SERVER, Server, time);
    }

    public End Client { get; }

    public End Server { get; }

    /// <summary>Decides whether a datagram of this sender gets lost.</summary>
    public Func<End, byte[], bool> Loses { get; set; } = static (_, _) => false;

    /// <summary>The part of the datagrams that arrives late, behind later ones.</summary>
    public double Late { get; set; }

    public void Advance(int milliseconds)
    {
        for (var i = 0; i < milliseconds; i++)
        {
            // Timers run first, so what they send without delay still arrives within the same
            // step.
            time.Advance(1);
            now++;
            Deliver();
        }
    }

    public void Deliver()
    {
        // The search starts over after each packet because Take may make the receiver answer,
        // which adds to underWay. The packet is removed before that, while its index still holds.
        while (underWay.FindIndex(d => d.Due <= now) is >= 0 and var next)
        {
            var (_, to, packet) = underWay[next];
            underWay.RemoveAt(next);
            to.Take(packet);
        }
    }

    public bool Chance(double part) => random.NextDouble() < part;

    void Carry(End from, ReadOnlySpan<byte> datagram)
    {
        var packet = datagram.ToArray();
        // A late packet waits 1 to 30 ms: one sent at 100 may be due at 130 and be passed by one
        // sent at 101.
        if (!Loses(from, packet)) underWay.Add((now + (Chance(Late) ? 1 + random.Next(30) : 0), from == Client ? Server : Client, packet));
    }

    public sealed class End(LossyLink link) : IDatagramChannel
    {
        readonly List<Datagram> deliveries = [];

        public ReliabilityLayer Layer { get; set; } = null!;

        public List<byte[]> Sent { get; } = [];

        public List<byte[]> Received { get; } = [];

        public List<string> Events { get; } = [];

        public void SendBuffer(ReadOnlySpan<byte> packet)
        {
            Sent.Add(packet.ToArray());
            link.Carry(this, packet);
        }

        public void OnSynchronize() => Events.Add("open");

        public void Close(Exception? error)
        {
            SendBuffer(PacketFormat.RstPacket);
            Layer.Close();
            Events.Add(error == null ? "closed" : error.GetType().Name);
        }

        public void Take(byte[] packet)
        {
            Layer.Receive(packet, deliveries);
            foreach (var delivery in deliveries)
            {
                // Cuts off the four bytes of length in front of the message and copies the rest
                // before Return is called.
                Received.Add(delivery.Span[sizeof(int)..].ToArray());
                delivery.Return();
            }
            deliveries.Clear();
        }
    }
}
