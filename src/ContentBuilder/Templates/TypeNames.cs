using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>Finds components, data assets and enumerations by the short names that templates use.</summary>
static class TypeNames
{
    static readonly Lazy<ILookup<string, Type>> Classes = new(() => KnownTypes.All().ToLookup(t => t.Name));
    static readonly Lazy<ILookup<string, Type>> Enumerations = new(() =>
        KnownTypes.All().Select(t => t.Assembly).Append(typeof(Boundary.Run).Assembly).Distinct()
            .SelectMany(a => a.GetTypes()).Where(t => t.IsEnum).ToLookup(t => t.Name));

    // Only loaded assemblies are searched, and nothing else need have touched the game's yet.
    static TypeNames() => GC.KeepAlive(typeof(Game.FrameTable));

    /// <summary>"Image", or "Hud.Image" when several rooms have one.</summary>
    internal static Type Component(string name, SourceLine line) => Find(Classes.Value, typeof(Component), "component", name, line);

    internal static bool IsComponent(string name) => Classes.Value[name].Any(typeof(Component).IsAssignableFrom);

    internal static Type DataAsset(string name, SourceLine line) => Find(Classes.Value, typeof(DataAsset), "data asset", name, line);

    internal static Type Enumeration(string name, SourceLine line) => Find(Enumerations.Value, typeof(Enum), "enumeration", name, line);

    /// <summary>The enumeration of this name, in whatever case; null when there is none.</summary>
    internal static Type? FindEnumeration(string name) =>
        Enumerations.Value.FirstOrDefault(e => e.Key.Equals(name, StringComparison.OrdinalIgnoreCase))?.First();

    /// <summary>The enumeration of this full name; null when it is gone.</summary>
    internal static Type? EnumerationOf(string fullName) =>
        Enumerations.Value[fullName[(fullName.LastIndexOfAny(['.', '+']) + 1)..]].FirstOrDefault(t => t.FullName == fullName);

    static Type Find(ILookup<string, Type> types, Type kind, string kindName, string name, SourceLine line)
    {
        var found = types[name[(name.LastIndexOf('.') + 1)..]]
            .Where(t => kind.IsAssignableFrom(t) && $".{t.FullName!.Replace('+', '.')}".EndsWith($".{name}"))
            .ToList();
        return found.Count switch
        {
            1 => found[0],
            0 => throw line.Error($"there is no {kindName} {name}"),
            _ => throw line.Error($"{name} can be {string.Join(" or ", found.Select(t => t.FullName))}: write a longer name"),
        };
    }
}
