/*
 * Answers what the parsers can't know from their own file: assets by address, colours, styles and
 * enumeration members. SourceAssets makes one for each file, so the parsed styles are kept for
 * that file only.
 */
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>Answers templates from the content folder and the other bundles, and notes each answer among their bundle's inputs.</summary>
sealed class TemplateSources(BundleMaker maker) : ITemplateSources
{
    const string StyleFile = "ui/kit/Text.styles";

    List<SourceLine>? styles;

    public Asset Asset(string address, Type type, SourceLine line)
    {
        if (!address.Contains(':')) throw line.Error($"\"{address}\" should be bundle:name");
        return maker.Get(address, type) ?? throw line.Error($"there is no {type.Name.ToLowerInvariant()} {address}");
    }

    public Color32? ColorOf(string name) => ColorNames.Parse(name);

    public IEnumerable<Field> Style(string name, SourceLine line)
    {
        // Read at the first request, so that an asset without styles doesn't bring the style file
        // into the inputs.
        styles ??= SourceLine.Parse(StyleFile, maker.ReadText(StyleFile));
        var style = styles.Find(s => s.Text == name)
            ?? throw line.Error($"there is no style {name}; there are {string.Join(", ", styles.Select(s => s.Text))}");
        return style.Children.SelectMany(below => Field.Inline(below.Text, below));
    }

    /// <summary>
    /// Notes the member even when the answer is false, since an empty state is recorded too: once
    /// the member appears, its state changes and the bundle is made anew.
    /// </summary>
    public bool UseNumber(Enum member) => maker.StateOf(Fingerprints.InputOf(member)).Length > 0;
}
