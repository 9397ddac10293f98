namespace Velmor.Net.ReliableUdp;

/// <summary>How wide the sequence numbers of a connection are.</summary>
public enum RUDPSequenceCounterType
{
    ONE_BYTE = 0,
    TWO_BYTES = 1,
}

/// <summary>Sees the content and the number of each packet that arrives, mere acknowledgements too. True takes it away.</summary>
public delegate bool HandleStandardMessageHook(ReadOnlySpan<byte> content, int sequence);

/// <summary>How a connection repairs what the network loses. The server's settings hold for both ends. Times are in milliseconds.</summary>
public sealed record ReliabilityLayerConfig
{
    /// <summary>Packets are numbered, acknowledged and sent again until they arrive.</summary>
    public bool IsReliable { get; set; } = true;

    /// <summary>When false, a packet a little ahead of a gap is delivered at once and the gap is given up.</summary>
    public bool IsInOrder { get; set; }

    public RUDPSequenceCounterType SequenceCounterType { get; set; } = RUDPSequenceCounterType.TWO_BYTES;

    /// <summary>Idle time after the last message, before a sign of life is sent.</summary>
    public ushort KeepAliveDelay { get; set; } = 250;

    /// <summary>Silence of the peer after which the connection is closed.</summary>
    public ushort KeepAliveTimeout { get; set; } = 10000;

    /// <summary>How long an acknowledgement waits for a message that can carry it.</summary>
    public ushort AckSendDelay { get; set; } = 20;

    /// <summary>How long a gap may stay before the missing packets are asked for.</summary>
    public ushort EackSendDelay { get; set; } = 20;

    /// <summary>Interval at which an unacknowledged packet is sent again, and the least between two requests for missing ones.</summary>
    public ushort ResendDelay { get; set; } = 200;

    /// <summary>How often the timer sends one packet again; afterwards only the peer's signs of life do.</summary>
    public ushort MaxResends { get; set; } = 20;

    /// <summary>The largest gap that is given up when packets need not keep their order.</summary>
    public ushort MaxPacketsNotInOrder { get; set; } = 4;

    /// <summary>To watch or disturb this end of a reliable connection. It is called within a lock and must not send.</summary>
    public HandleStandardMessageHook? HandleStandardMessageHook { get; set; }
}
