using System.Collections.Concurrent;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>
/// The state of everything that a bundle can be made from, as short texts that change with it. Inputs are written with their
/// kind: "file:ui/kit/Frame.template", "folder:ui/kit", "code:People.Baker", "parser:", "assembly:Velmor.Orvel",
/// "type:Velmor.Engine.Mesh", "enumeration:MenuText", "member:MenuText.Yes".
/// </summary>
sealed class Fingerprints(SourceFolder sources, IReadOnlyDictionary<string, MethodInfo> programs)
{
    readonly ConcurrentDictionary<string, string> known = new();
    readonly ConcurrentDictionary<Type, HashSet<int>?> textIds = new();
    readonly CodeFingerprints code = new();

    internal static string Of(byte[] data) => Convert.ToHexString(SHA256.HashData(data))[..16];

    internal static string InputOf(Enum member) => $"member:{member.GetType().FullName}.{member}";

    internal static string InputOf(Type enumeration) => $"enumeration:{enumeration.FullName}";

    /// <summary>Empty for something that is gone.</summary>
    internal string Of(string input)
    {
        var (kind, name) = (input[..input.IndexOf(':')], input[(input.IndexOf(':') + 1)..]);
        return known.GetOrAdd(input, _ => kind switch
        {
            "file" => File.Exists(sources.PathOf(name)) ? Of(File.ReadAllBytes(sources.PathOf(name))) : "",
            "folder" => OfText(string.Join('\n', sources.FilesIn(name))),
            "code" => programs.TryGetValue(name, out var program) ? code.Of(program) : "",
            "parser" => code.Of(((Action<BundleMaker, string>)SourceAssets.Add).Method),
            "assembly" => Assembly.Load(name).ManifestModule.ModuleVersionId.ToString(),
            "type" => KnownTypes.Find(name) is { } type ? OfText(TypeShapes.Of(type)) : "",
            "enumeration" => TypeNames.EnumerationOf(name) is { } type ? OfText(TypeShapes.OfEnumeration(type)) : "",
            "member" => OfMember(name),
            _ => "",
        });
    }

    static string OfText(string text) => Of(Encoding.UTF8.GetBytes(text));

    /// <summary>The member's number. The id of a text is gone when the text is, whatever else changes in its table.</summary>
    string OfMember(string name)
    {
        var dot = name.LastIndexOf('.');
        if (TypeNames.EnumerationOf(name[..dot]) is not { } type || !Enum.TryParse(type, name[(dot + 1)..], out var member)) return "";
        var number = (int)Convert.ToInt64(member);
        return textIds.GetOrAdd(type, ReadTextIds)?.Contains(number) == false ? "" : $"{number}";
    }

    /// <summary>Null for an enumeration that names no texts.</summary>
    HashSet<int>? ReadTextIds(Type enumeration)
    {
        var files = sources.FilesIn(TextBundles.Folder).Where(f => TextTable.IdsOf(f) == enumeration).ToList();
        return files.Count == 0 ? null : [.. files.SelectMany(f => TextTable.Parse(f, File.ReadAllText(sources.PathOf(f))).Ids)];
    }
}
