namespace Velmor.Engine;

/// <summary>A stretch of an asset's packed data, which can be let go and is read again if somebody still asks for it.</summary>
/// <param name="start">Where it begins in the data of the asset.</param>
/// <param name="read">Reads that data again; null where there is no file to read it from.</param>
sealed class PackedBytes(byte[] data, int start, int length, Func<byte[]>? read)
{
    byte[]? data = data;

    internal int Length => length;

    internal ReadOnlySpan<byte> Span => (data ??= read!()).AsSpan(start, length);

    internal void LetGo()
    {
        if (read is not null) data = null;
    }
}
