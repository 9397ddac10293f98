namespace Velmor.Net.Serialization;

/// <summary>The class ids that follow a generic class: one for each type argument, and behind it those of its own arguments.</summary>
static class TypeArguments
{
    const int MaxDepth = 100;

    public static List<int> IdsOf(Type type)
    {
        var ids = new List<int>();
        Collect(type, ids);
        return ids;
    }

    /// <summary>Puts the classes with these ids into a generic class.</summary>
    public static Type Close(Type definition, int[] ids)
    {
        var left = new Queue<int>(ids);
        var closed = Close(definition, left, 0);
        return left.Count == 0 ? closed : throw new SerializationException($"{definition} comes with too many type arguments");
    }

    static void Collect(Type type, List<int> ids)
    {
        foreach (var argument in type.GetGenericArguments())
        {
            ids.Add(ObjectFactory.Instance.Find(argument).ClassId);
            Collect(argument, ids);
        }
    }

    static Type Close(Type definition, Queue<int> left, int depth)
    {
        if (!definition.IsGenericTypeDefinition) return definition;
        if (depth > MaxDepth) throw new SerializationException($"type arguments are nested deeper than {MaxDepth}");
        var arguments = new Type[definition.GetGenericArguments().Length];
        for (var i = 0; i < arguments.Length; i++)
        {
            var id = left.Count > 0 ? left.Dequeue() : throw new SerializationException($"{definition} comes with too few type arguments");
            arguments[i] = Close(ObjectFactory.Instance.Find(id).Clazz, left, depth + 1);
        }
        return definition.MakeGenericType(arguments);
    }
}
