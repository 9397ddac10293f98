using System.Runtime.InteropServices;

namespace Velmor.Net.Serialization.Serializers;

/// <summary>Keeps a sender from choosing keys that all collide, which makes filling a map or a set take quadratic time.</summary>
static class KeyHashing
{
    /// <summary>This many keys do no harm, whatever they are.</summary>
    const int FewKeys = 128;

    /// <summary>The most for a container that can't be given another comparer.</summary>
    const int MaxUnprotectedKeys = 1024;

    /// <summary>The empty container that is to take this many keys: the given one, or one whose hashes nobody can foresee.</summary>
    public static object Protect(object container, int count)
    {
        if (count <= FewKeys) return container;
        var type = container.GetType();
        var kind = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        if (kind != typeof(Dictionary<,>) && kind != typeof(HashSet<>))
            return count <= MaxUnprotectedKeys ? container : throw new SerializationException($"{count} keys are too many for {type.Name}");
        var keyType = type.GetGenericArguments()[0];
        if (keyType == typeof(string)) return container;
        var comparer = Activator.CreateInstance(typeof(SeededComparer<>).MakeGenericType(keyType));
        return Activator.CreateInstance(type, comparer)!;
    }

    /// <summary>Only the hashes of simple values can be seeded, so a large container takes no others.</summary>
    public static void Check(object? key, int count)
    {
        if (count > FewKeys && key is not (null or IConvertible))
            throw new SerializationException($"{count} keys like {key.GetType().Name} are too many");
    }

    sealed class SeededComparer<T> : IEqualityComparer<T>
    {
        public bool Equals(T? left, T? right) => EqualityComparer<T>.Default.Equals(left, right);

        public int GetHashCode(T key)
        {
            var bits = key switch
            {
                long number => number,
                ulong number => (long)number,
                double number when number != 0 && !double.IsNaN(number) => BitConverter.DoubleToInt64Bits(number),
                DateTime time => time.Ticks,
                _ => key?.GetHashCode() ?? 0,
            };

            // The hash of texts has a secret seed in every process.
            return string.GetHashCode(MemoryMarshal.Cast<long, char>(new ReadOnlySpan<long>(in bits)));
        }
    }
}
