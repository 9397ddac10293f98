namespace Velmor.Engine;

/// <summary>The fonts and text materials that tags in texts may name.</summary>
public sealed class TextLibrary(World world)
{
    readonly Dictionary<string, Font> fonts = [];
    readonly Dictionary<string, Material> materials = [];
    readonly HashSet<string> reported = [];

    /// <summary>For measures, which are taken and forgotten within one call.</summary>
    internal TextLayout Scratch { get; } = new();

    /// <summary>How much it matters that something is missing.</summary>
    internal LogLevel MissingLevel { get; set; } = LogLevel.Warning;

    /// <summary>Lets texts name a font; a later one of the same name takes its place.</summary>
    public void Add(Font font) => fonts[font.Name] = font;

    /// <summary>Lets texts name a material, by its own name or another; a later one of the same name takes its place.</summary>
    public void Add(Material material, string? name = null) => materials[name ?? material.Name] = material;

    /// <summary>The world's library.</summary>
    public static TextLibrary Of(World world) => world.GetOrAdd(static w => new TextLibrary(w));

    internal Sprite Shown(Sprite sprite) => sprite.ShownIn(world);

    internal Font? Font(ReadOnlySpan<char> name) => Find(fonts, name);

    internal Material? Material(ReadOnlySpan<char> name) => Find(materials, name);

    /// <summary>Logs something that a text asked for in vain, once.</summary>
    public void ReportMissing(string what)
    {
        if (reported.Add(what)) world.Log.Write(MissingLevel, $"A text asks for {what}, which isn't there");
    }

    T? Find<T>(Dictionary<string, T> among, ReadOnlySpan<char> name) where T : Asset
    {
        if (among.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out var found) && found.Exists()) return found;
        ReportMissing($"the {typeof(T).Name.ToLowerInvariant()} {name}");
        return null;
    }
}
