using System.Collections.Concurrent;

namespace Velmor.Engine;

/// <summary>
/// The classes that packages and templates may name: components and assets of this engine and of everything built on it.
/// Nothing else can be made from a name in a file.
/// </summary>
public static class KnownTypes
{
    static readonly ConcurrentDictionary<string, Type> ByName = new();
    static readonly string Engine = typeof(KnownTypes).Assembly.GetName().Name!;

    /// <summary>The component or asset class with this full name.</summary>
    public static Type? Find(string fullName)
    {
        if (ByName.TryGetValue(fullName, out var known)) return known;
        foreach (var type in All())
            if (type.FullName == fullName) return ByName[fullName] = type;
        return null;
    }

    /// <summary>All component and asset classes that can be made.</summary>
    public static IEnumerable<Type> All() =>
        from assembly in AppDomain.CurrentDomain.GetAssemblies()
        where assembly.GetName().Name == Engine || assembly.GetReferencedAssemblies().Any(a => a.Name == Engine)
        from type in assembly.GetTypes()
        where !type.IsAbstract && !type.ContainsGenericParameters
        where typeof(Component).IsAssignableFrom(type) || typeof(Asset).IsAssignableFrom(type)
        select type;
}
