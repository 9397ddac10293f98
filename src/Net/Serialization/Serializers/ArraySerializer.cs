namespace Velmor.Net.Serialization.Serializers;

/// <summary>Writes arrays of a fixed length, element by element.</summary>
sealed class ArraySerializer(DefaultSerializationManager manager) : ISerializer
{
    public void Serialize(MessagePackEncoder encoder, object value)
    {
        var array = (Array)value;
        var elementType = array.GetType().GetElementType()!;
        encoder.WriteArrayBegin(array.Length);
        foreach (var element in array) manager.Serialize(encoder, elementType, element);
    }

    public object Deserialize(MessagePackDecoder decoder, Type type)
    {
        var elementType = type.GetElementType()!;
        var array = Array.CreateInstance(elementType, decoder.ReadArrayBegin());
        for (var i = 0; i < array.Length; i++) array.SetValue(manager.Deserialize(decoder, elementType), i);
        return array;
    }
}
