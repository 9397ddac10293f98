using System.Collections;

namespace Velmor.Net.Serialization.Serializers;

/// <summary>Writes lists, sets, queues and stacks, element by element.</summary>
sealed class CollectionSerializer : ISerializer
{
    readonly DefaultSerializationManager manager;
    readonly Type elementType;
    readonly bool isStack;
    readonly bool isSet;

    public CollectionSerializer(DefaultSerializationManager manager, Type type)
    {
        this.manager = manager;
        elementType = type.GetGenericArguments() is [var element] ? element : typeof(object);
        isStack = IsStack(type);
        isSet = FormatHelper.GetFormatFromClass(type) == Format.Set;
    }

    public void Serialize(MessagePackEncoder encoder, Type type, object value)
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

    public object Deserialize(MessagePackDecoder decoder, Type type, object? target)
    {
        var count = decoder.ReadArrayBegin();
        var accessor = CollectionAccessorProvider.GetAccessorFor(type)
            ?? throw new SerializationException("Accessor not found for type: " + type);
        var collection = type.IsInstanceOfType(target) && target is not Array ? target : accessor.Create();
        accessor.Clear(collection);
        if (isSet) collection = KeyHashing.Protect(collection, count);
        for (var i = 0; i < count; i++)
        {
            var element = manager.Deserialize(decoder, elementType);
            if (isSet) KeyHashing.Check(element, count);
            accessor.Add(collection, element);
        }
        return collection;
    }

    static bool IsStack(Type? type) => type != null
        && (type == typeof(Stack) || (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Stack<>)) || IsStack(type.BaseType));
}
