using System.Buffers;
using System.Buffers.Binary;

namespace Velmor.Net.Transport;

/// <summary>
/// An unbounded byte queue of pooled chunks. A socket receives straight into its free space and sends
/// straight from its content, while another thread works at the other end.
/// </summary>
/// <remarks>
/// Reading and writing can each be marked, and go back to their mark. What is written behind a mark can't be read before the mark
/// is taken away. Positions count from the mark; without one they are 0, and setting them passes over bytes that were read or
/// written in place.
/// </remarks>
public sealed class ListBuffer
{
    const int ChunkSize = 2048;

    // A single scatter or gather call of the system takes a limited number of segments.
    const int MaxSegments = 256;

    readonly List<byte[]> chunks = [];
    readonly Lock thisLock = new();

    // All count from the start of the first chunk.
    int readOffset;
    int writeOffset;
    int? readMark;
    int? writeMark;

    int ReadEnd => writeMark ?? writeOffset;

    int Capacity => chunks.Count * ChunkSize;

    /// <summary>The number of bytes waiting to be read.</summary>
    public int GetReadableSize()
    {
        lock (thisLock)
        {
            return ReadEnd - readOffset;
        }
    }

    /// <summary>The number of bytes that can be written before the buffer has to grow.</summary>
    public int GetWritableSize()
    {
        lock (thisLock)
        {
            return Capacity - writeOffset;
        }
    }

    /// <summary>Makes room for so many bytes.</summary>
    public void Ensure(int size)
    {
        lock (thisLock)
        {
            while (Capacity - writeOffset < size) chunks.Add(ArrayPool<byte>.Shared.Rent(ChunkSize));
        }
    }

    /// <summary>Takes out as many bytes as there are and as fit, and gives their number.</summary>
    public int Read(Span<byte> destination)
    {
        lock (thisLock)
        {
            var wanted = destination[..Math.Min(destination.Length, ReadEnd - readOffset)];
            for (var rest = wanted; rest.Length > 0;)
            {
                var count = Math.Min(ChunkAt(readOffset).Length, rest.Length);
                ChunkAt(readOffset)[..count].CopyTo(rest);
                rest = rest[count..];
                readOffset += count;
            }
            FreeUnusedChunks();
            return wanted.Length;
        }
    }

    /// <summary>Takes out a number of four bytes, the lowest first. They must be there.</summary>
    public int ReadInt()
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        return Read(bytes) == bytes.Length ? BinaryPrimitives.ReadInt32LittleEndian(bytes) : throw new EndOfStreamException();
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

    /// <summary>Appends one byte.</summary>
    public void WriteByte(byte data) => Write([data]);

    /// <summary>Appends a number of four bytes, the lowest first.</summary>
    public void WriteInt(int data)
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, data);
        Write(bytes);
    }

    /// <summary>How far behind its mark reading is.</summary>
    public int GetReadPosition()
    {
        lock (thisLock)
        {
            return readOffset - (readMark ?? readOffset);
        }
    }

    /// <summary>Goes on reading at a position; false, and nothing changes, when that is before the mark or behind what is there.</summary>
    public bool SetReadPosition(int position)
    {
        lock (thisLock)
        {
            var start = readMark ?? readOffset;
            if (position < 0 || position > ReadEnd - start) return false;
            readOffset = start + position;
            FreeUnusedChunks();
            return true;
        }
    }

    /// <summary>How far behind its mark writing is.</summary>
    public int GetWritePosition()
    {
        lock (thisLock)
        {
            return writeOffset - (writeMark ?? writeOffset);
        }
    }

    /// <summary>Goes on writing at a position; false, and nothing changes, when that is before the mark or behind the room.</summary>
    public bool SetWritePosition(int position)
    {
        lock (thisLock)
        {
            var start = writeMark ?? writeOffset;
            if (position < 0 || position > Capacity - start) return false;
            writeOffset = start + position;
            return true;
        }
    }

    /// <summary>Whether reading has a mark to go back to.</summary>
    public bool IsReadMarked()
    {
        lock (thisLock)
        {
            return readMark != null;
        }
    }

    /// <summary>Whether writing has a mark to go back to.</summary>
    public bool IsWriteMarked()
    {
        lock (thisLock)
        {
            return writeMark != null;
        }
    }

    /// <summary>Keeps what is read from here on, in place of an earlier mark.</summary>
    public void MarkRead()
    {
        lock (thisLock)
        {
            readMark = readOffset;
        }
    }

    /// <summary>Hides what is written from here on, in place of an earlier mark.</summary>
    public void MarkWrite()
    {
        lock (thisLock)
        {
            writeMark = writeOffset;
        }
    }

    /// <summary>Takes the mark away and reads again from there; false when there is none.</summary>
    public bool ResetRead()
    {
        lock (thisLock)
        {
            if (readMark is not { } mark) return false;
            readOffset = mark;
            readMark = null;
            return true;
        }
    }

    /// <summary>Takes the mark away and forgets what was written since; false when there is none.</summary>
    public bool ResetWrite()
    {
        lock (thisLock)
        {
            if (writeMark is not { } mark) return false;
            writeOffset = mark;
            writeMark = null;
            return true;
        }
    }

    /// <summary>Takes the mark away and lets go of what was read since; false when there is none.</summary>
    public bool UnmarkRead()
    {
        lock (thisLock)
        {
            if (readMark == null) return false;
            readMark = null;
            FreeUnusedChunks();
            return true;
        }
    }

    /// <summary>Takes the mark away and lets what was written since be read; false when there is none.</summary>
    public bool UnmarkWrite()
    {
        lock (thisLock)
        {
            if (writeMark == null) return false;
            writeMark = null;
            return true;
        }
    }

    /// <summary>Lists the waiting bytes in place; pass over them with <see cref="SetReadPosition"/>.</summary>
    public void GetReadRawBuffers(List<ArraySegment<byte>> segments)
    {
        lock (thisLock)
        {
            Collect(segments, readOffset, ReadEnd);
        }
    }

    /// <summary>Lists free space of at least the given size; pass over what was filled with <see cref="SetWritePosition"/>.</summary>
    public void GetWriteRawBuffers(int size, List<ArraySegment<byte>> segments)
    {
        lock (thisLock)
        {
            Ensure(size);
            Collect(segments, writeOffset, Capacity);
        }
    }

    /// <summary>Forgets the content. The chunks don't go back to the pool, since a socket may still be working in them.</summary>
    public void Abandon()
    {
        lock (thisLock)
        {
            chunks.Clear();
            readOffset = writeOffset = 0;
            readMark = writeMark = null;
        }
    }

    Span<byte> ChunkAt(int offset) => chunks[offset / ChunkSize].AsSpan(offset % ChunkSize, ChunkSize - (offset % ChunkSize));

    void FreeUnusedChunks()
    {
        var used = readOffset / ChunkSize;
        if (used == 0 || readMark != null) return;
        for (var i = 0; i < used; i++) ArrayPool<byte>.Shared.Return(chunks[i]);
        chunks.RemoveRange(0, used);
        readOffset -= used * ChunkSize;
        writeOffset -= used * ChunkSize;
        writeMark -= used * ChunkSize;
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
