/*
 * Registers one asset for each source file, named like the file without its extension, and picks
 * the parser by that extension. Reading and parsing stand in the function that is handed to
 * AddLater. They go through the maker, directly or by way of TemplateSources, so that what was
 * read is noted among the bundle's inputs.
 */
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>Turns the files of a content folder into assets of the bundle that is named like the folder.</summary>
static class SourceAssets
{
    /// <summary>
    /// Must agree with the switch in Add: an extension that is listed only here ends up as a
    /// DataFile with the raw bytes, as ".json", ".csv" and ".bytes" do on purpose. Case counts.
    /// </summary>
    internal static bool IsSource(string file) =>
        Path.GetExtension(file) is ".template" or ".scene" or ".data" or ".clip" or ".material" or ".json" or ".csv" or ".bytes";

    internal static void Add(BundleMaker maker, string file)
    {
        var sources = new TemplateSources(maker);
        maker.AddLater(Path.GetFileNameWithoutExtension(file), () => Path.GetExtension(file) switch
        {
            ".template" => Template(new ObjectParser(maker.World, sources), file, Lines()),
            ".scene" => new SceneContent(new ObjectParser(maker.World, sources).Parse(Lines())),
            ".data" => Data(sources, file, Lines()),
            ".clip" => ClipParser.Parse(Lines(), sources),
            ".material" => MaterialParser.Parse(file, Lines(), sources),
            _ => new DataFile(maker.ReadBytes(file)),
        });

        // A function, not a value, so that a DataFile is never read as text.
        List<SourceLine> Lines() => SourceLine.Parse(file, maker.ReadText(file));
    }

    static Template Template(ObjectParser parser, string file, List<SourceLine> lines)
    {
        var roots = parser.Parse(lines);
        return roots.Count == 1 ? new(roots[0]) : throw new SourceError(file, 1, $"a template has one topmost object, not {roots.Count}");
    }

    /// <summary>The first line names the class, those below fill its fields.</summary>
    static DataAsset Data(TemplateSources sources, string file, List<SourceLine> lines)
    {
        // Exactly one topmost line is accepted: an empty file fails as well as one with a second.
        if (lines is not [var top])
            throw new SourceError(file, 1, "a data asset begins with the name of its class, and all else stands below");
        var asset = (DataAsset)Activator.CreateInstance(TypeNames.DataAsset(top.Text, top))!;
        var values = new ValueParser((address, type, line) => SettingKinds.As(type, sources.Asset(address, type, line)), sources);
        foreach (var line in top.Children) values.Set(asset, Field.Read(line));
        // Comes after the loop, when the fields that the file gives have been set.
        RequiredSettings.Check(asset, top);
        return asset;
    }
}
