using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>Turns the files of a content folder into assets of the bundle that is named like the folder.</summary>
static class SourceAssets
{
    internal static bool IsSource(string file) =>
        Path.GetExtension(file) is ".template" or ".scene" or ".data" or ".json" or ".csv" or ".bytes";

    internal static void Add(BundleMaker maker, string file)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        maker.AddLater(name, () => Path.GetExtension(file) switch
        {
            ".template" => Template(maker, file),
            ".scene" => new SceneContent(Objects(maker, SourceLine.Parse(file, maker.ReadText(file)))),
            ".data" => Data(maker, file),
            _ => new DataFile(maker.ReadBytes(file)),
        });
    }

    static Template Template(BundleMaker maker, string file)
    {
        var lines = SourceLine.Parse(file, maker.ReadText(file));
        if (lines.Count != 1) throw new SourceError(file, 1, $"a template has one topmost object, not {lines.Count}");
        return new Template(Objects(maker, lines)[0]);
    }

    static List<SceneObject> Objects(BundleMaker maker, List<SourceLine> lines) =>
        new ObjectParser(maker.World, (address, type, line) => Find(maker, address, type, line), maker.HasText).Parse(lines);

    /// <summary>The first line names the class, those below fill its fields.</summary>
    static DataAsset Data(BundleMaker maker, string file)
    {
        if (SourceLine.Parse(file, maker.ReadText(file)) is not [var top])
            throw new SourceError(file, 1, "a data asset begins with the name of its class, and all else stands below");
        var asset = (DataAsset)Activator.CreateInstance(TypeNames.DataAsset(top.Text, top))!;
        var values = new ValueParser((address, type, line) => SettingKinds.As(type, Find(maker, address, type, line)), maker.HasText);
        foreach (var line in top.Children) values.Set(asset, Field.Read(line));
        return asset;
    }

    static Asset Find(BundleMaker maker, string address, Type type, SourceLine line)
    {
        if (!address.Contains(':')) throw line.Error($"\"{address}\" should be bundle:name");
        return maker.Get(address, type) ?? throw line.Error($"there is no {type.Name.ToLowerInvariant()} {address}");
    }
}
