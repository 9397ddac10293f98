namespace Velmor.Net.Serialization;

/// <summary>A value of unknown class, as the bytes it came in. Written, it has the same bytes again.</summary>
public sealed class RawValue(ReadOnlyMemory<byte> bytes)
{
    /// <summary>The whole value, headers and all.</summary>
    public ReadOnlyMemory<byte> Bytes { get; } = bytes;

    /// <summary>Reads the value, whose class must be known here.</summary>
    public object? Decode() => DefaultSerializationManager.DefaultInstance.Deserialize(new MessagePackDecoder(Bytes));

    /// <summary>Reads a map with texts for keys, and leaves its values as they are.</summary>
    public Dictionary<string, object?> DecodeMap()
    {
        var decoder = new MessagePackDecoder(Bytes);
        decoder.ReadObjectBegin();
        var count = decoder.ReadMapBegin();
        var map = new Dictionary<string, object?>(count);
        for (var i = 0; i < count; i++) map.Add(decoder.ReadString(), ReadFrom(decoder));
        return map;
    }

    internal static RawValue? ReadFrom(MessagePackDecoder decoder) => decoder.TryReadNull() ? null : new RawValue(decoder.ReadRaw().ToArray());
}
