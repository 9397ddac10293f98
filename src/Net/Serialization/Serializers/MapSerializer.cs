using System.Collections;

namespace Velmor.Net.Serialization.Serializers;

/// <summary>Writes dictionaries as pairs of key and value.</summary>
sealed class MapSerializer : ISerializer
{
    readonly DefaultSerializationManager manager;
    readonly Type keyType = typeof(object);
    readonly Type valueType = typeof(object);

    public MapSerializer(DefaultSerializationManager manager, Type type)
    {
        this.manager = manager;
        if (type.GetGenericArguments() is [var key, var value])
        {
            keyType = key;
            valueType = value;
        }
        else if (typeof(Dictionary<int, object>).IsAssignableFrom(type))
        {
            // Property bags derive from it, and travel as it does.
            keyType = typeof(int);
        }
    }

    public void Serialize(MessagePackEncoder encoder, Type type, object value)
    {
        var map = (IDictionary)value;
        encoder.WriteMapBegin(map.Count);
        foreach (DictionaryEntry entry in map)
        {
            manager.Serialize(encoder, keyType, entry.Key);
            manager.Serialize(encoder, valueType, entry.Value);
        }
    }

    public object Deserialize(MessagePackDecoder decoder, Type type, object? target)
    {
        var count = decoder.ReadMapBegin();
        var map = (IDictionary)(type.IsInstanceOfType(target) ? target : Create(type));
        map.Clear();
        map = (IDictionary)KeyHashing.Protect(map, count);
        for (var i = 0; i < count; i++)
        {
            var key = manager.Deserialize(decoder, keyType) ?? throw new SerializationException("a map key is absent");
            KeyHashing.Check(key, count);
            map.Add(key, manager.Deserialize(decoder, valueType));
        }
        return map;
    }

    object Create(Type type) =>
        Activator.CreateInstance(type.IsAbstract ? typeof(Dictionary<,>).MakeGenericType(keyType, valueType) : type)!;
}
