using System.Collections.Frozen;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Velmor.Boundary;

/// <summary>Reaches by their names the fields of a record that holds nothing but function pointers.</summary>
public static class EntryTable<T> where T : unmanaged
{
    static readonly FrozenDictionary<string, int> places = typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance)
        .OrderBy(field => field.MetadataToken)
        .Select((field, place) => (field.Name, place))
        .ToFrozenDictionary(entry => entry.Name, entry => entry.place);

    /// <summary>The names of the fields.</summary>
    public static IReadOnlyList<string> Names => places.Keys;

    /// <summary>The address in the field of that name, 0 when there is none.</summary>
    public static nint Find(in T entries, string name) =>
        places.TryGetValue(name, out int place) ? At(ref Unsafe.AsRef(in entries), place) : 0;

    /// <summary>Puts an address into the field of that name.</summary>
    public static void Set(ref T entries, string name, nint address) => At(ref entries, places[name]) = address;

    /// <summary>Fills every field with the address found for its name; false when one is missing.</summary>
    public static bool Bind(ref T entries, Func<string, nint> find)
    {
        var isComplete = true;
        foreach (var (name, place) in places)
        {
            var address = find(name);
            At(ref entries, place) = address;
            isComplete &= address != 0;
        }
        return isComplete;
    }

    static ref nint At(ref T entries, int place) => ref Unsafe.Add(ref Unsafe.As<T, nint>(ref entries), place);
}
