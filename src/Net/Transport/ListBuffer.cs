using System.Buffers;
using System.Buffers.Binary;

namespace Velmor.Net.Transport;

/// <summary>
/// An unbounded byte queue of pooled chunks. A socket receives straight into its free space and sends
/// straight from its content, while another thread works at the other end.
/// </summary>
public sealed class ListBuffer
{
    const int ChunkSize = 2048;

    // A single scatter or gather call of the system takes a limited number of segments.
    const int MaxSegments = 256;

    readonly List<byte[]> chunks = [];
    readonly Lock thisLock = new();

    // Both count from the start of the first chunk.
    int readOffset;
    int writeOffset;

    /// <summary>The number of bytes waiting to be read.</summary>
    public int ReadableSize
    {
        get
        {
            lock (thisLock)
            {
                return writeOffset - readOffset;
            }
        }
    }

    /// <summary>Appends bytes.</summary>
    public void Write(ReadOnlySpan<byte> data)
    {
        lock (thisLock)
        {
            Ensure(data.Length);
            while (data.Length > 0)
            {
                var room = ChunkAt(writeOffset);
                var count = Math.Min(room.Length, data.Length);
                data[..count].CopyTo(room);
                data = data[count..];
                writeOffset += count;
            }
        }
    }

    /// <summary>Takes bytes out; as many as asked for must be there.</summary>
    public void Read(Span<byte> destination)
    {
        lock (thisLock)
        {
            CopyTo(destination);
            Release(destination.Length);
        }
    }

    /// <summary>Looks at the next four bytes as a big-endian number, without taking them out.</summary>
    public int PeekInt()
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        lock (thisLock)
        {
            CopyTo(bytes);
        }
        return BinaryPrimitives.ReadInt32BigEndian(bytes);
    }

    /// <summary>Drops bytes that were read in place.</summary>
    public void Skip(int count)
    {
        lock (thisLock)
        {
            Release(count);
        }
    }

    /// <summary>Makes bytes readable that were written in place.</summary>
    public void Commit(int count)
    {
        lock (thisLock)
        {
            ArgumentOutOfRangeException.ThrowIfGreaterThan(count, (chunks.Count * ChunkSize) - writeOffset);
            writeOffset += count;
        }
    }

    /// <summary>Lists the waiting bytes in place; drop them with <see cref="Skip"/>.</summary>
    public void GetReadRawBuffers(List<ArraySegment<byte>> segments)
    {
        lock (thisLock)
        {
            Collect(segments, readOffset, writeOffset);
        }
    }

    /// <summary>Lists free space of at least the given size; confirm what was filled with <see cref="Commit"/>.</summary>
    public void GetWriteRawBuffers(int size, List<ArraySegment<byte>> segments)
    {
        lock (thisLock)
        {
            Ensure(size);
            Collect(segments, writeOffset, chunks.Count * ChunkSize);
        }
    }

    /// <summary>Forgets the content. The chunks don't go back to the pool, since a socket may still be working in them.</summary>
    public void Abandon()
    {
        lock (thisLock)
        {
            chunks.Clear();
            readOffset = 0;
            writeOffset = 0;
        }
    }

    void Ensure(int size)
    {
        while ((chunks.Count * ChunkSize) - writeOffset < size) chunks.Add(ArrayPool<byte>.Shared.Rent(ChunkSize));
    }

    Span<byte> ChunkAt(int offset) => chunks[offset / ChunkSize].AsSpan(offset % ChunkSize, ChunkSize - (offset % ChunkSize));

    void CopyTo(Span<byte> destination)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(destination.Length, writeOffset - readOffset);
        for (var offset = readOffset; destination.Length > 0;)
        {
            ReadOnlySpan<byte> chunk = ChunkAt(offset);
            var count = Math.Min(chunk.Length, destination.Length);
            chunk[..count].CopyTo(destination);
            destination = destination[count..];
            offset += count;
        }
    }

    void Release(int count)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(count, writeOffset - readOffset);
        readOffset += count;
        var used = readOffset / ChunkSize;
        if (used == 0) return;
        for (var i = 0; i < used; i++) ArrayPool<byte>.Shared.Return(chunks[i]);
        chunks.RemoveRange(0, used);
        readOffset -= used * ChunkSize;
        writeOffset -= used * ChunkSize;
    }

    void Collect(List<ArraySegment<byte>> segments, int start, int end)
    {
        segments.Clear();
        while (start < end && segments.Count < MaxSegments)
        {
            var count = Math.Min(end - start, ChunkSize - (start % ChunkSize));
            segments.Add(new ArraySegment<byte>(chunks[start / ChunkSize], start % ChunkSize, count));
            start += count;
        }
    }
}
