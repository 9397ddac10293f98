using System.Collections.Concurrent;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>
/// The state of everything that a bundle can be made from, as short texts that change with it. Inputs are written with their
/// kind: "file:ui/kit/Frame.template", "folder:ui/kit", "code:People.Baker", "parser:", "type:Velmor.Engine.Mesh".
/// </summary>
sealed class Fingerprints(SourceFolder sources, IReadOnlyDictionary<string, MethodInfo> programs)
{
    readonly ConcurrentDictionary<string, string> known = new();
    readonly CodeFingerprints code = new();

    internal static string Of(byte[] data) => Convert.ToHexString(SHA256.HashData(data))[..16];

    /// <summary>Empty for something that is gone.</summary>
    internal string Of(string input)
    {
        var (kind, name) = (input[..input.IndexOf(':')], input[(input.IndexOf(':') + 1)..]);
        return known.GetOrAdd(input, _ => kind switch
        {
            "file" => File.Exists(sources.PathOf(name)) ? Of(File.ReadAllBytes(sources.PathOf(name))) : "",
            "folder" => Of(Encoding.UTF8.GetBytes(string.Join('\n', sources.FilesIn(name)))),
            "code" => programs.TryGetValue(name, out var program) ? code.Of(program) : "",
            "parser" => code.Of(((Action<BundleMaker, string>)SourceAssets.Add).Method),
            "type" => KnownTypes.Find(name) is { } type ? Shape(type) : "",
            _ => "",
        });
    }

    /// <summary>What packages hold of a class: how it is written, and the names and types of its settings.</summary>
    static string Shape(Type type)
    {
        var text = new StringBuilder();
        if (type.GetMethod("Write", [typeof(AssetWriter)]) is { } write) text.Append(CodeFingerprints.OfBody(write));
        Describe(type, text, []);
        return Of(Encoding.UTF8.GetBytes(text.ToString()));
    }

    static void Describe(Type type, StringBuilder text, HashSet<Type> seen)
    {
        if (!seen.Add(type)) return;
        foreach (var setting in Settings.Of(type))
        {
            text.Append(setting.Type).Append(setting.Name);
            var item = SettingKinds.ElementOf(setting.Type) ?? setting.Type;
            if (SettingKinds.IsRecord(item)) Describe(item, text, seen);
        }
    }
}
