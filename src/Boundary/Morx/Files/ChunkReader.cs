using System.Runtime.InteropServices;
using System.Text;

namespace Velmor.Boundary.Morx;

/// <summary>What stands before the body of a chunk.</summary>
public readonly record struct MorxHeader(uint Guid, uint Size);

/// <summary>Walks the chunks of an effect file. A cut file ends the walk, and a cut body is as short as what is left of it.</summary>
public ref struct ChunkReader(ReadOnlySpan<byte> file)
{
    const int HeaderSize = 8;

    readonly ReadOnlySpan<byte> file = file;
    long next;

    /// <summary>Where the current chunk begins.</summary>
    public int Start { get; private set; }

    /// <summary>The current chunk's tag.</summary>
    public uint Tag { get; private set; }

    /// <summary>The current chunk's body.</summary>
    public ReadOnlySpan<byte> Body { get; private set; }

    /// <summary>The body up to its first zero; null when it has none.</summary>
    public readonly string? Text => Body.IndexOf((byte)0) is >= 0 and var end ? Encoding.UTF8.GetString(Body[..end]) : null;

    /// <summary>The number that the body begins with; null when it is too short.</summary>
    public readonly int? Number => MemoryMarshal.TryRead(Body, out int number) ? number : null;

    /// <summary>Goes on to the next chunk; false when there is none.</summary>
    public bool MoveNext()
    {
        if (next + HeaderSize > file.Length) return false;
        Start = (int)next;
        var header = MemoryMarshal.Read<MorxHeader>(file[Start..]);
        var rest = file[(Start + HeaderSize)..];
        Tag = header.Guid;
        Body = rest[..(int)Math.Min(header.Size, rest.Length)];
        next += HeaderSize + (header.Size + 3L & ~3L);
        return true;
    }
}
