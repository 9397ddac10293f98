using System.Collections;

namespace Velmor.Net.Serialization.Serializers;

/// <summary>Writes lists, sets, queues and stacks, element by element.</summary>
sealed class CollectionSerializer : ISerializer
{
    readonly DefaultSerializationManager manager;
    readonly Type elementType;
    readonly bool isStack;

    public CollectionSerializer(DefaultSerializationManager manager, Type type)
    {
        this.manager = manager;
        elementType = type.GetGenericArguments() is [var element] ? element : typeof(object);
        isStack = type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Stack<>);
    }

    public void Serialize(MessagePackEncoder encoder, object value)
    {
        var elements = ((IEnumerable)value).Cast<object?>();
        if (isStack)
        {
            // From the bottom up, so that pushing them in the order read gives the same stack.
            elements = elements.Reverse();
        }
        encoder.WriteArrayBegin(value is ICollection counted ? counted.Count : elements.Count());
        foreach (var element in elements) manager.Serialize(encoder, elementType, element);
    }

    public object Deserialize(MessagePackDecoder decoder, Type type)
    {
        var count = decoder.ReadArrayBegin();
        var accessor = CollectionAccessorProvider.GetAccessorFor(type)
            ?? throw new SerializationException("Accessor not found for type: " + type);
        var collection = accessor.Create();
        for (var i = 0; i < count; i++) accessor.Add(collection, manager.Deserialize(decoder, elementType));
        return collection;
    }
}
