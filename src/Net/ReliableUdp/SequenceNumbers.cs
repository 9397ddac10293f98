using System.Buffers.Binary;

namespace Velmor.Net.ReliableUdp;

/// <summary>Counts packets in one or two bytes, starting over after the highest number.</summary>
readonly struct SequenceNumbers(RUDPSequenceCounterType type)
{
    /// <summary>Bytes of one number.</summary>
    public int Width => type == RUDPSequenceCounterType.ONE_BYTE ? 1 : 2;

    int Range => 1 << (8 * Width);

    public int Next(int number) => (number + 1) % Range;

    public int Previous(int number) => (number + Range - 1) % Range;

    /// <summary>Steps from one number forward to another.</summary>
    public int Distance(int from, int to) => (to - from + Range) % Range;

    /// <summary>Whether a number is newer than another: fewer steps ahead of it than half the range.</summary>
    public bool IsAhead(int number, int of) => Distance(of, number) is > 0 and var steps && steps < Range / 2;

    public void Write(Span<byte> to, int number)
    {
        if (Width == 1) to[0] = (byte)number;
        else BinaryPrimitives.WriteUInt16BigEndian(to, (ushort)number);
    }

    public int Read(ReadOnlySpan<byte> from) => Width == 1 ? from[0] : BinaryPrimitives.ReadUInt16BigEndian(from);
}
