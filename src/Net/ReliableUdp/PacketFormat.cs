using System.Buffers.Binary;

namespace Velmor.Net.ReliableUdp;

/// <summary>The bytes that every packet begins with. All numbers are big-endian.</summary>
static class PacketFormat
{
    public const byte FLAG_SYN = 1;
    public const byte FLAG_ACK = 2;
    public const byte FLAG_EACK = 4;
    public const byte FLAG_RST = 8;
    public const byte FLAG_NUL = 16;

    /// <summary>Largest datagram.</summary>
    public const int MAX_PACKET_SIZE = 65536;

    /// <summary>Most missing numbers that one request lists.</summary>
    public const int MAX_EACKS_IN_PACKET = 20;

    /// <summary>The flag byte and the header's length.</summary>
    public const int CONTROL_FIELD_SIZE = 2;

    /// <summary>The packet's own number and the one that it acknowledges.</summary>
    public const int HEADER_LENGTH_FIELD_SIZE = 2;

    static readonly byte[] Nul = [FLAG_NUL];
    static readonly byte[] Rst = [FLAG_RST];

    /// <summary>A sign of life.</summary>
    public static ReadOnlySpan<byte> NulPacket => Nul;

    /// <summary>Tells that the sender has closed the connection.</summary>
    public static ReadOnlySpan<byte> RstPacket => Rst;

    /// <summary>Bytes before the content of a numbered packet.</summary>
    public static int GetHeaderSize(SequenceNumbers numbers) => CONTROL_FIELD_SIZE + (HEADER_LENGTH_FIELD_SIZE * numbers.Width);

    /// <summary>Writes flag, header length, the packet's number and the number acknowledged with it; gives the header's length.</summary>
    public static int WriteHeader(Span<byte> packet, byte flag, SequenceNumbers numbers, int sequence, int acknowledged, int listed = 0)
    {
        var size = GetHeaderSize(numbers);
        packet[0] = flag;
        packet[1] = (byte)(size + (listed * numbers.Width));
        numbers.Write(packet[CONTROL_FIELD_SIZE..], sequence);
        WriteAcknowledged(packet, numbers, acknowledged);
        return size;
    }

    /// <summary>Renews the acknowledgement of a packet that is sent again.</summary>
    public static void WriteAcknowledged(Span<byte> packet, SequenceNumbers numbers, int acknowledged) =>
        numbers.Write(packet[(CONTROL_FIELD_SIZE + numbers.Width)..], acknowledged);

    /// <summary>The first packet of each side. The client writes both numbers in one byte whatever its width, as servers expect.</summary>
    public static byte[] SynPacket(ReliabilityLayerConfig config, RUDPSocketChannelMode mode, int sequence, int acknowledged)
    {
        var own = new SequenceNumbers(config.SequenceCounterType);
        var written = mode == RUDPSocketChannelMode.CLIENT ? new SequenceNumbers(RUDPSequenceCounterType.ONE_BYTE) : own;
        var packet = new byte[19 + (2 * written.Width)];
        packet[0] = FLAG_SYN;
        packet[1] = (byte)(19 + (2 * own.Width));
        packet[2] = (byte)own.Width;
        written.Write(packet.AsSpan(3), sequence);
        written.Write(packet.AsSpan(3 + written.Width), acknowledged);
        var settings = packet.AsSpan(3 + (2 * written.Width));
        settings[0] = config.IsReliable ? (byte)1 : (byte)0;
        settings[1] = config.IsInOrder ? (byte)1 : (byte)0;
        ReadOnlySpan<ushort> values =
        [
            config.KeepAliveDelay, config.KeepAliveTimeout, config.AckSendDelay, config.EackSendDelay,
            config.ResendDelay, config.MaxResends, config.MaxPacketsNotInOrder,
        ];
        for (var i = 0; i < values.Length; i++) BinaryPrimitives.WriteUInt16BigEndian(settings[(2 + (2 * i))..], values[i]);
        return packet;
    }

    /// <summary>Takes the server's number and settings out of its first packet.</summary>
    public static int ReadServerSyn(ReadOnlySpan<byte> packet, ReliabilityLayerConfig config)
    {
        config.SequenceCounterType = packet[2] == 1 ? RUDPSequenceCounterType.ONE_BYTE : RUDPSequenceCounterType.TWO_BYTES;
        var numbers = new SequenceNumbers(config.SequenceCounterType);
        var sequence = numbers.Read(packet[3..]);
        var settings = packet[(3 + (2 * numbers.Width))..];
        config.IsReliable = settings[0] != 0;
        config.IsInOrder = settings[1] != 0;
        config.KeepAliveDelay = BinaryPrimitives.ReadUInt16BigEndian(settings[2..]);
        config.KeepAliveTimeout = BinaryPrimitives.ReadUInt16BigEndian(settings[4..]);
        config.AckSendDelay = BinaryPrimitives.ReadUInt16BigEndian(settings[6..]);
        config.EackSendDelay = BinaryPrimitives.ReadUInt16BigEndian(settings[8..]);
        config.ResendDelay = BinaryPrimitives.ReadUInt16BigEndian(settings[10..]);
        config.MaxResends = BinaryPrimitives.ReadUInt16BigEndian(settings[12..]);
        config.MaxPacketsNotInOrder = BinaryPrimitives.ReadUInt16BigEndian(settings[14..]);
        return sequence;
    }
}
