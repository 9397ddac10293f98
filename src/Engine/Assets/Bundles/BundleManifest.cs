/*
 * Packs two lists of names, each as a count and its texts, and reads them back in the same order.
 */
namespace Velmor.Engine;

/// <summary>The list of all bundles.</summary>
public sealed class BundleManifest(IReadOnlyList<string> bundles, IReadOnlyList<string> variants) : Asset, IPacked<BundleManifest>
{
    public IReadOnlyList<string> Bundles => bundles;

    /// <summary>Those that stand in for one another, as "name.variant".</summary>
    public IReadOnlyList<string> BundlesWithVariant => variants;

    /// <summary>
    /// Arguments are evaluated left to right, so the bundles come first, as in Write.
    /// </summary>
    public static BundleManifest Read(AssetReader reader) => new(ReadNames(reader), ReadNames(reader));

    public void Write(AssetWriter writer)
    {
        foreach (var names in new[] { bundles, variants })
        {
            writer.Write(names.Count);
            foreach (var name in names) writer.Write(name);
        }
    }

    static string[] ReadNames(AssetReader reader)
    {
        // Even an empty name takes 4 bytes for its length, so a count too large for the data
        // throws before the array is made.
        var names = new string[reader.ReadCount(4)];
        for (var i = 0; i < names.Length; i++) names[i] = reader.ReadText();
        return names;
    }
}
