namespace Velmor.Net.Serialization.Serializers;

/// <summary>Writes a type that travels as one item. Whoever knows the type calls it without boxing.</summary>
sealed class ScalarSerializer<T>(Action<MessagePackEncoder, T> write, Func<MessagePackDecoder, T> read) : ISerializer
{
    public void Write(MessagePackEncoder encoder, T value) => write(encoder, value);

    public T Read(MessagePackDecoder decoder) => read(decoder);

    public void Serialize(MessagePackEncoder encoder, Type type, object value) => write(encoder, (T)value);

    public object Deserialize(MessagePackDecoder decoder, Type type, object? target) => read(decoder)!;
}
