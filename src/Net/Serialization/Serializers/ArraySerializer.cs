namespace Velmor.Net.Serialization.Serializers;

/// <summary>Writes arrays of a fixed length, element by element.</summary>
sealed class ArraySerializer<T>(DefaultSerializationManager manager) : ISerializer
{
    readonly ScalarSerializer<T>? scalar = typeof(T).IsPrimitive ? manager.FindSerializer(typeof(T)) as ScalarSerializer<T> : null;

    public void Serialize(MessagePackEncoder encoder, Type type, object value)
    {
        var array = (T[])value;
        encoder.WriteArrayBegin(array.Length);
        foreach (var element in array)
        {
            if (scalar != null) scalar.Write(encoder, element);
            else manager.Serialize(encoder, typeof(T), element);
        }
    }

    public object Deserialize(MessagePackDecoder decoder, Type type, object? target)
    {
        var count = decoder.ReadArrayBegin();

        // The room for the elements is taken before any of them is read.
        if (scalar == null) decoder.CountValues(count);
        var array = target is T[] held && held.Length == count ? held : new T[count];
        for (var i = 0; i < count; i++)
        {
            if (scalar != null && decoder.IsNextBare) array[i] = scalar.Read(decoder);
            else array.SetValue(manager.Deserialize(decoder, typeof(T)), i);
        }
        return array;
    }
}
