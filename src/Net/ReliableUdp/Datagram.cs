using System.Buffers;

namespace Velmor.Net.ReliableUdp;

/// <summary>Bytes in a pooled buffer. Whoever holds the datagram last returns it.</summary>
readonly record struct Datagram(byte[] Buffer, int Length)
{
    /// <summary>About what it takes to keep track of a datagram.</summary>
    const int Bookkeeping = 256;

    /// <summary>The memory that holding it takes.</summary>
    public int Footprint => Buffer.Length + Bookkeeping;

    public Span<byte> Span => Buffer.AsSpan(0, Length);

    public ReadOnlyMemory<byte> Memory => Buffer.AsMemory(0, Length);

    public static Datagram Rent(int length) => new(ArrayPool<byte>.Shared.Rent(length), length);

    public static Datagram Copy(ReadOnlySpan<byte> bytes)
    {
        var copy = Rent(bytes.Length);
        bytes.CopyTo(copy.Buffer);
        return copy;
    }

    public void Return() => ArrayPool<byte>.Shared.Return(Buffer);
}
