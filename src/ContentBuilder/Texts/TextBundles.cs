using System.Text;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>Packs all text tables, one bundle a language.</summary>
static class TextBundles
{
    internal const string Folder = "texts";

    [Bundle("ui/common_data.{language}")]
    static void Pack(BundleMaker bundle)
    {
        foreach (var files in bundle.FilesIn(Folder).Where(f => f.EndsWith(".txt")).GroupBy(TextTable.NameOf))
            bundle.Add($"{files.Key}Text", new DataFile(Write(TextTable.Read(bundle, files), bundle.Variant)));
    }

    /// <summary>Records of id, length in characters and text, without a header.</summary>
    internal static byte[] Write(TextTable table, string language)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        foreach (var id in table.Ids)
        {
            var text = table.Get(id, language);
            writer.Write((short)id);
            writer.Write(checked((short)text.Length));
            writer.Write(Encoding.Unicode.GetBytes(text));
        }
        return bytes.ToArray();
    }
}
