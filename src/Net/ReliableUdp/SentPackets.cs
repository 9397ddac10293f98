namespace Velmor.Net.ReliableUdp;

/// <summary>Messages that the peer has not acknowledged yet, by number, and when each is to be sent again.</summary>
sealed class SentPackets
{
    readonly Dictionary<int, Sent> packets = [];
    readonly List<int> due = [];

    public int Count => packets.Count;

    /// <summary>The memory that the packets take.</summary>
    public int Size { get; private set; }

    /// <summary>When the next packet is to be sent again; the latest possible time when none is.</summary>
    public long NextResend { get; private set; } = long.MaxValue;

    public void Add(int number, Datagram packet, long resendAt)
    {
        Remove(number);
        packets[number] = new Sent(packet, resendAt, 0, long.MinValue);
        Size += packet.Footprint;
        NextResend = Math.Min(NextResend, resendAt);
    }

    public Datagram? Find(int number) => packets.TryGetValue(number, out var sent) ? sent.Packet : null;

    public bool WasResentAfter(int number, long time) => packets.TryGetValue(number, out var sent) && sent.ResentAt > time;

    public void Remove(int number)
    {
        if (!packets.Remove(number, out var sent)) return;
        Size -= sent.Packet.Footprint;
        sent.Packet.Return();
    }

    /// <summary>Counts one more sending; the timer leaves a packet alone after the last one allowed.</summary>
    public void Resent(int number, long now, int delay, int most)
    {
        var sent = packets[number];
        var count = sent.Resends + 1;
        packets[number] = sent with { Resends = count, ResentAt = now, ResendAt = count < most ? now + delay : long.MaxValue };
    }

    /// <summary>The numbers whose time has come. The list is used again by the next call.</summary>
    public IReadOnlyList<int> TakeDue(long now)
    {
        due.Clear();
        foreach (var (number, sent) in packets)
            if (sent.ResendAt <= now) due.Add(number);
        return due;
    }

    public void FindNextResend()
    {
        NextResend = long.MaxValue;
        foreach (var sent in packets.Values) NextResend = Math.Min(NextResend, sent.ResendAt);
    }

    public void Clear()
    {
        foreach (var sent in packets.Values) sent.Packet.Return();
        packets.Clear();
        Size = 0;
        NextResend = long.MaxValue;
    }

    readonly record struct Sent(Datagram Packet, long ResendAt, int Resends, long ResentAt);
}
