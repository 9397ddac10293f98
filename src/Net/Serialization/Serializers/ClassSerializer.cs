namespace Velmor.Net.Serialization.Serializers;

/// <summary>Writes a reference to a registered class as an object whose one field is the id of that class.</summary>
sealed class ClassSerializer : BaseObjectSerializer
{
    public override int CountProperties(Type type, object value) => 1;

    public override void Serialize(MessagePackEncoder encoder, Type type, object value) =>
        encoder.WriteInt(ObjectFactory.Instance.Find((Type)value).ClassId);

    /// <summary>Nothing is made: the class that is meant exists already.</summary>
    public override object CreateObject(Type type) => type;

    public override object DeserializeObject(MessagePackDecoder decoder, Type type, object target) =>
        ObjectFactory.Instance.Find(decoder.ReadInt()).Clazz;
}
