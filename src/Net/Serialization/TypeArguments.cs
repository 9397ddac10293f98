using System.Collections.Concurrent;

namespace Velmor.Net.Serialization;

/// <summary>The class ids that name a generic class: its own, one for each type argument, and behind each those of its arguments.</summary>
/// <remarks>
/// A generic class that has once been made stays loaded. So peers may name any that this process writes itself and the service's
/// messages over its models, but only a few others.
/// </remarks>
static class TypeArguments
{
    /// <summary>The most ids behind that of the class itself.</summary>
    public const int MaxCount = 8;

    const int MaxStrangeClasses = 64;

    static readonly ConcurrentDictionary<Type, int[]> IdsByClass = new();
    static readonly ConcurrentDictionary<int[], Type> ClassByIds = new(new SequenceComparer());
    static int strangeClassesLeft = MaxStrangeClasses;

    public static int[] IdsOf(Type type) => IdsByClass.GetOrAdd(type, static type =>
    {
        int[] ids = [.. Flatten(type).Select(part => ObjectFactory.Instance.Find(part).ClassId)];
        ClassByIds[ids] = type;
        return ids;
    });

    /// <summary>The class with these ids.</summary>
    public static Type Close(int[] ids)
    {
        if (ClassByIds.TryGetValue(ids, out var known)) return known;
        var parts = new Queue<Type>(ids.Select(id => ObjectFactory.Instance.Find(id).Clazz));
        var definition = parts.Peek();
        if (!IsServiceMessage(definition, parts.Skip(1)) && (strangeClassesLeft <= 0 || Interlocked.Decrement(ref strangeClassesLeft) < 0))
            throw new SerializationException($"{definition.Name} comes with type arguments that are not in use here");
        var closed = Close(parts);
        if (parts.Count > 0) throw new SerializationException($"{definition.Name} comes with too many type arguments");
        return ClassByIds[ids] = closed;
    }

    /// <summary>To be called when a class gets another id.</summary>
    public static void ForgetIds()
    {
        IdsByClass.Clear();
        ClassByIds.Clear();
    }

    static IEnumerable<Type> Flatten(Type type) => type.GetGenericArguments().SelectMany(Flatten).Prepend(type);

    static bool IsServiceMessage(Type definition, IEnumerable<Type> arguments) =>
        definition.Assembly == typeof(TypeArguments).Assembly && arguments.All(type => type.IsAssignableTo(typeof(IModel)));

    static Type Close(Queue<Type> parts)
    {
        if (!parts.TryDequeue(out var type)) throw new SerializationException("a generic class comes with too few type arguments");
        return type.IsGenericTypeDefinition ? type.MakeGenericType([.. type.GetGenericArguments().Select(_ => Close(parts))]) : type;
    }

    sealed class SequenceComparer : IEqualityComparer<int[]>
    {
        public bool Equals(int[]? left, int[]? right) => left.AsSpan().SequenceEqual(right);

        public int GetHashCode(int[] ids) => HashCode.Combine(ids[0], ids[^1], ids.Length);
    }
}
