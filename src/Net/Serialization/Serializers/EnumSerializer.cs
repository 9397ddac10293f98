using System.Globalization;

namespace Velmor.Net.Serialization.Serializers;

/// <summary>Writes an enumeration as its number. A number without a name is read as it is.</summary>
sealed class EnumSerializer : ISerializer
{
    public void Serialize(MessagePackEncoder encoder, Type type, object value) =>
        encoder.WriteLong(((IConvertible)value).ToInt64(CultureInfo.InvariantCulture));

    public object Deserialize(MessagePackDecoder decoder, Type type, object? target) => Enum.ToObject(type, decoder.ReadLong());
}
