namespace Velmor.Net.Serialization;

/// <summary>A value of unknown class, as the bytes it came in. Written, it has the same bytes again.</summary>
public sealed class RawValue(ReadOnlyMemory<byte> bytes, int valueCount = 1)
{
    /// <summary>The whole value, headers and all.</summary>
    public ReadOnlyMemory<byte> Bytes { get; } = bytes;

    /// <summary>How many values its reader will have to make: itself and all within.</summary>
    public int ValueCount { get; } = valueCount;

    /// <summary>Reads the value, whose class must be known here.</summary>
    public object? Decode() => DefaultSerializationManager.DefaultInstance.Deserialize(new MessagePackDecoder(Bytes));

    /// <summary>Reads the value as one of this type, whatever it says that it is.</summary>
    public T? DecodeAs<T>(DefaultSerializationManager manager)
    {
        var decoder = new MessagePackDecoder(Bytes, manager.MaxValues);
        decoder.ReadObjectBegin();
        return (T?)manager.Deserialize(decoder, typeof(T));
    }

    /// <summary>Reads a map with texts for keys, and leaves its values as they are.</summary>
    public Dictionary<string, object?> DecodeMap()
    {
        var decoder = new MessagePackDecoder(Bytes);
        decoder.ReadObjectBegin();
        var map = new Dictionary<string, object?>();
        for (var left = decoder.ReadMapBegin(); left > 0; left--)
            if (!map.TryAdd(decoder.ReadString(), ReadFrom(decoder))) throw new SerializationException("a map has a key twice");
        return map;
    }

    internal static RawValue? ReadFrom(MessagePackDecoder decoder)
    {
        decoder.CountValues(1);
        return decoder.TryReadNull() ? null : new RawValue(decoder.ReadRaw(out var valueCount).ToArray(), valueCount);
    }
}
