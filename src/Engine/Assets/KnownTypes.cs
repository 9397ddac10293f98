using System.Collections.Concurrent;
using System.Reflection;

namespace Velmor.Engine;

/// <summary>
/// The classes that packages and templates may name: components and assets of this engine and of everything built on it.
/// Nothing else can be made from a name in a file.
/// </summary>
public static class KnownTypes
{
    static readonly ConcurrentDictionary<string, Type> ByName = new();
    static readonly string Engine = typeof(KnownTypes).Assembly.GetName().Name!;

    static IEnumerable<Assembly> Assemblies => AppDomain.CurrentDomain.GetAssemblies()
        .Where(a => a.GetName().Name == Engine || a.GetReferencedAssemblies().Any(r => r.Name == Engine));

    /// <summary>The component or asset class with this full name.</summary>
    public static Type? Find(string fullName)
    {
        if (ByName.TryGetValue(fullName, out var known)) return known;
        var found = Assemblies.Select(a => a.GetType(fullName)).FirstOrDefault(t => t is not null && IsKnown(t));
        return found is null ? null : ByName[fullName] = found;
    }

    /// <summary>All component and asset classes that can be made.</summary>
    public static IEnumerable<Type> All() => Assemblies.SelectMany(a => a.GetTypes()).Where(IsKnown);

    static bool IsKnown(Type type) =>
        !type.IsAbstract && !type.ContainsGenericParameters
        && (typeof(Component).IsAssignableFrom(type) || typeof(Asset).IsAssignableFrom(type));
}
