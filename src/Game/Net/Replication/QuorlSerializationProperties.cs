using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Velmor.Boundary;

namespace Velmor.Game.Net;

/// <summary>The properties of a shared object, by number or by name, as its behaviours write and read them.</summary>
/// <param name="properties">Used as it is, not copied.</param>
public sealed class QuorlSerializationProperties(Dictionary<int, object?> properties)
{
    /// <summary>No place, turn or speed in a game has a larger number. What another client sends may have any.</summary>
    const float Farthest = short.MaxValue / 2;

    /// <summary>What was last written under each key. A value that stays the same is not boxed anew in every step.</summary>
    Dictionary<int, object?>? boxes;

    public QuorlSerializationProperties()
        : this([])
    {
    }

    /// <summary>Gives a name another key than its hash. The first one given stays.</summary>
    public static void RegisterIndexOfProperty(string name, int code) => Run.Current.Get<NamedKeys>().TryAdd(name, code);

    public Dictionary<int, object?> GetProperties() => properties;

    public void Clear() => properties.Clear();

    public void Set<T>(int key, T value)
    {
        boxes ??= [];
        if (boxes.GetValueOrDefault(key) is not T held || !EqualityComparer<T>.Default.Equals(held, value)) boxes[key] = value;
        properties[key] = boxes[key];
    }

    public void Set<T>(string key, T value) => Set(KeyOf(key), value);

    /// <summary>False when the property is missing, or of a type that doesn't fit; null fits no number.</summary>
    public bool Get<T>(int key, [MaybeNull] out T value)
    {
        value = default;
        if (!properties.TryGetValue(key, out var stored) || !TypeConverter.ConvertType(typeof(T), stored, out var converted)) return false;
        if (converted is null) return value is null;
        value = (T)converted;
        return true;
    }

    public bool Get<T>(string key, [MaybeNull] out T value) => Get(KeyOf(key), out value);

    internal static int KeyOf(string name) =>
        Run.Current.Get<NamedKeys>().TryGetValue(name, out var key) ? key : QuorlReplicatorIndexCache.GetDefaultIndexForProperty(name);

    /// <summary>Writes a vector under three keys in a row.</summary>
    internal void SetVector(int firstKey, Vector3 vector)
    {
        for (var axis = 0; axis < 3; axis++) Set(firstKey + axis, vector[axis]);
    }

    /// <summary>Takes over those of a vector's three keys that are there and sound; false when none is.</summary>
    internal bool UpdateVector(int firstKey, ref Vector3 vector)
    {
        var isThere = false;
        for (var axis = 0; axis < 3; axis++)
        {
            if (!Get(firstKey + axis, out float value) || !(MathF.Abs(value) <= Farthest)) continue;
            vector[axis] = value;
            isThere = true;
        }
        return isThere;
    }

    sealed class NamedKeys : Dictionary<string, int>;
}
