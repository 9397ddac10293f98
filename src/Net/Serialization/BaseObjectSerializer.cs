namespace Velmor.Net.Serialization;

/// <summary>Base of the serialisers of classes. One of your own is registered with <see cref="DefaultSerializationManager"/>.</summary>
public abstract class BaseObjectSerializer : IObjectSerializer
{
    public abstract int CountProperties(Type type, object value);

    public abstract void Serialize(MessagePackEncoder encoder, Type type, object value);

    public virtual object Deserialize(MessagePackDecoder decoder, Type type, object? target)
    {
        decoder.ReadArrayBegin();
        return DeserializeObject(decoder, type, target?.GetType() == type ? target : CreateObject(type));
    }

    /// <summary>Makes an empty object to read into.</summary>
    public virtual object CreateObject(Type type) => Activator.CreateInstance(type, nonPublic: true)!;

    public abstract object DeserializeObject(MessagePackDecoder decoder, Type type, object target);
}
