using System.Buffers;

namespace Velmor.Net.Serialization;

/// <summary>Reads messages as a server does that passes on what it can't know: untyped values stay a <see cref="RawValue"/>.</summary>
public sealed class RelayingSerializationManager : DefaultSerializationManager
{
    /// <summary>Writes a value once, to send it to many.</summary>
    public RawValue Pack(object value)
    {
        var output = new ArrayBufferWriter<byte>();
        Serialize(new MessagePackEncoder(output), value);
        return new RawValue(output.WrittenMemory);
    }

    public override void Serialize(MessagePackEncoder encoder, Type declaredType, object? value)
    {
        if (value is RawValue raw) encoder.WriteRaw(raw.Bytes.Span);
        else base.Serialize(encoder, declaredType, value);
    }

    public override object? Deserialize(MessagePackDecoder decoder, Type? declaredType = null, object? target = null) =>
        declaredType == typeof(object) ? RawValue.ReadFrom(decoder) : base.Deserialize(decoder, declaredType, target);
}
