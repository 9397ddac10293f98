namespace Velmor.Net.Serialization.Serializers;

/// <summary>Writes a reference to a registered class as an object whose one field is the id of that class.</summary>
sealed class ClassSerializer : IObjectSerializer
{
    public int CountProperties(object value) => 1;

    public void Serialize(MessagePackEncoder encoder, object value) =>
        encoder.WriteLong(ObjectFactory.Instance.Find((Type)value).ClassId);

    public object Deserialize(MessagePackDecoder decoder, Type type)
    {
        decoder.ReadArrayBegin();
        return ObjectFactory.Instance.Find(decoder.ReadInt()).Clazz;
    }
}
