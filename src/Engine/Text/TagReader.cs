/*
 * Keeps the style that TextLayout copies into each sign as it walks through a text. Begin must
 * come first, because it puts the format's own values at the bottom of the lists; closing tags
 * never remove that entry, so the last entry can be read without a check. Read then takes one tag
 * at a time: TryTakeAttribute splits it, and Apply changes the lists, counters or properties. A
 * result of 0 tells the caller to show the bracket as a letter.
 */
using System.Globalization;

namespace Velmor.Engine;

/// <summary>
/// Understands the tags in texts and keeps what they have switched on. These are align, size, font with its material, alpha,
/// color, b, s, link, sprite and lt; anything else in angle brackets is text.
/// </summary>
sealed class TagReader
{
    /// <summary>Shows an opening angle bracket that begins no tag.</summary>
    internal const string LessThan = "<lt>";

    readonly List<float> sizes = [];
    readonly List<(Font Font, Material? Material)> fonts = [];
    /// <summary>
    /// Alpha is the value from before the colour tag, kept so that the closing tag can bring it
    /// back.
    /// </summary>
    readonly List<(Color32? Color, byte Alpha)> colors = [];
    readonly List<HorizontalAlign> aligns = [];
    TextFormat format;
    TextLibrary library = null!;
    /// <summary>
    /// Counts of open tags, so that after two opening b tags and one closing one the text is still
    /// bold.
    /// </summary>
    int bold, struck;

    /// <summary>
    /// TextLayout also reads this after the last tag, together with Font, to give a line without
    /// signs its height.
    /// </summary>
    internal float Size => sizes[^1];

    internal Font Font => fonts[^1].Font;

    internal Material Material => fonts[^1].Material.OrNull() ?? Font.Material;

    /// <summary>
    /// A line follows the value that its first sign received, so a change in mid-line shows from
    /// the next line on.
    /// </summary>
    internal HorizontalAlign Align => aligns[^1];

    internal Color32? Color => colors[^1].Color;

    internal byte Alpha { get; private set; }

    /// <summary>
    /// Not nested: a second link replaces the first, and a single closing tag ends both.
    /// </summary>
    internal string? Link { get; private set; }

    /// <summary>
    /// Marks from the format are added last to nothing that tags can lower, so a closing b can't
    /// make a bold format thin.
    /// </summary>
    internal TextMarks Marks =>
        format.Marks | (bold > 0 ? TextMarks.Bold : 0) | (struck > 0 ? TextMarks.Strikethrough : 0);

    /// <summary>The sprite of the tag that was read last; null for any other tag.</summary>
    internal Sprite? Sprite { get; private set; }

    internal float SpriteScale { get; private set; }

    internal Color32? SpriteColor { get; private set; }

    internal void Begin(in TextFormat newFormat, TextLibrary newLibrary)
    {
        format = newFormat;
        library = newLibrary;
        // The same reader serves text after text, and tags left open in the last one must not
        // reach into the next.
        sizes.Clear();
        fonts.Clear();
        colors.Clear();
        aligns.Clear();
        sizes.Add(format.Size);
        fonts.Add((format.Font, format.Material));
        colors.Add((null, 255));
        aligns.Add(format.Align);
        bold = 0;
        struck = 0;
        Alpha = 255;
        Link = null;
    }

    /// <summary>Reads the tag at the beginning of a text; 0 when there is none, otherwise its length.</summary>
    internal int Read(ReadOnlySpan<char> text)
    {
        Sprite = null;
        var end = text.IndexOf('>');
        // Covers a missing '>' (-1) and "<>" (1); "<b>" has its end at 2 and gives a length of 3.
        // The first '>' counts even inside quotes.
        if (end < 2) return 0;
        var rest = text[1..end];
        return TryTakeAttribute(ref rest, out var tag, out var value) && Apply(tag, value, rest) ? end + 1 : 0;
    }

    bool Apply(ReadOnlySpan<char> tag, ReadOnlySpan<char> value, ReadOnlySpan<char> rest)
    {
        switch (tag)
        {
            case "align": return TryOpenAlign(value);
            case "/align": return Close(aligns);
            case "size": return TryOpenSize(value);
            case "/size": return Close(sizes);
            case "font": return OpenFont(value, rest);
            case "/font": return Close(fonts);
            case "alpha": return TrySetAlpha(value);
            case "color": return TryOpenColor(value);
            case "/color": return CloseColor();
            case "b": bold++; return true;
            // Stopping at 0 keeps a stray closing tag from swallowing a later opening one.
            case "/b": bold = Math.Max(0, bold - 1); return true;
            case "s": struck++; return true;
            case "/s": struck = Math.Max(0, struck - 1); return true;
            case "link": Link = value.ToString(); return true;
            case "/link": Link = null; return true;
            case "sprite": return TryFindSprite(value, rest);
            // Changes no state; the layout compares the whole tag with LessThan and adds the
            // bracket itself.
            case "lt": return true;
            default: return false;
        }
    }

    bool TryOpenAlign(ReadOnlySpan<char> value)
    {
        HorizontalAlign? align = value switch
        {
            "left" => HorizontalAlign.Left,
            "center" => HorizontalAlign.Center,
            "right" => HorizontalAlign.Right,
            _ => null,
        };
        if (align is { } known) aligns.Add(known);
        return align is not null;
    }

    bool TryOpenSize(ReadOnlySpan<char> value)
    {
        var isPart = value.EndsWith("%");
        if (!float.TryParse(isPart ? value[..^1] : value, NumberStyles.Float, CultureInfo.InvariantCulture, out var size)) return false;
        // Percentages refer to the format's size, not the enclosing tag's: with a format of 20,
        // "50%" gives 10 even within size=40.
        sizes.Add(isPart ? format.Size * size / 100f : size);
        return true;
    }

    bool OpenFont(ReadOnlySpan<char> name, ReadOnlySpan<char> rest)
    {
        // An unknown name keeps the current font but still adds an entry, so that the closing tag
        // has its own one to remove.
        var font = name.SequenceEqual(format.Font.Name) ? format.Font : library.Font(name) ?? Font;
        Material? material = null;
        while (TryTakeAttribute(ref rest, out var key, out var value))
            if (key is "material") material = library.Material(value);
        fonts.Add((font, material));
        return true;
    }

    bool TrySetAlpha(ReadOnlySpan<char> value)
    {
        if (!value.StartsWith("#")) return false;
        // Hexadecimal: "#80" gives 128, while "#100" exceeds a byte and leaves the tag standing as
        // text.
        if (!byte.TryParse(value[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var alpha)) return false;
        Alpha = alpha;
        return true;
    }

    bool TryOpenColor(ReadOnlySpan<char> value)
    {
        if (!TryReadColor(value, out var color)) return false;
        // The old Alpha must be stored before the colour's own replaces it.
        colors.Add((color, Alpha));
        Alpha = color.A;
        return true;
    }

    bool CloseColor()
    {
        // Must run before Close drops the entry. With Alpha at 128, a colour tag and its closing
        // tag lead back to 128, whatever alpha tags stood between. Without an open colour, Alpha
        // stays as it is.
        if (colors.Count > 1) Alpha = colors[^1].Alpha;
        return Close(colors);
    }

    bool TryFindSprite(ReadOnlySpan<char> name, ReadOnlySpan<char> rest)
    {
        // Otherwise a sprite without a colour would take that of an earlier tag.
        SpriteColor = null;
        while (TryTakeAttribute(ref rest, out var key, out var value))
        {
            // The name may be the tag's own value or a name attribute, which wins; an unreadable
            // colour is ignored.
            if (key is "name") name = value;
            else if (key is "color" && TryReadColor(value, out var color)) SpriteColor = color;
        }
        var wanted = name.ToString();
        if (format.Sprites.OrNull() is not { } sprites || !sprites.TryFind(wanted, out var set, out var sprite))
        {
            library.ReportMissing($"the sprite {wanted}");
            // Still a tag: it vanishes from the text, and Sprite stays null from Read, so nothing
            // is added.
            return true;
        }
        Sprite = sprite;
        // The set that holds the picture may be a fallback with a scale of its own.
        SpriteScale = set.Scale;
        return true;
    }

    // A closing tag without an opening one says nothing, but is no text either.
    static bool Close<T>(List<T> opened)
    {
        if (opened.Count > 1) opened.RemoveAt(opened.Count - 1);
        return true;
    }

    static bool TryReadColor(ReadOnlySpan<char> value, out Color32 color)
    {
        if (value.StartsWith("#")) return Color32.TryParse(value, out color);
        Color32? named = value switch
        {
            "white" => new(255, 255, 255),
            "black" => new(0, 0, 0),
            "red" => new(255, 0, 0),
            "green" => new(0, 128, 0),
            "lime" => new(0, 255, 0),
            "blue" => new(0, 0, 255),
            "yellow" => new(255, 235, 4),
            "orange" => new(255, 128, 0),
            "purple" => new(160, 32, 240),
            _ => null,
        };
        color = named ?? default;
        return named is not null;
    }

    /// <summary>Takes "key", "key=value" or "key="a value"" from the beginning.</summary>
    static bool TryTakeAttribute(scoped ref ReadOnlySpan<char> rest, out ReadOnlySpan<char> key, out ReadOnlySpan<char> value)
    {
        rest = rest.TrimStart(' ');
        value = default;
        var end = rest.IndexOfAny(' ', '=');
        key = end < 0 ? rest : rest[..end];
        // Ends the callers' loops once nothing is left, and also refuses a text that begins with
        // '='.
        if (key.Length == 0) return false;
        if (end < 0 || rest[end] == ' ')
        {
            rest = rest[key.Length..];
            return true;
        }
        rest = rest[(end + 1)..];
        if (rest.StartsWith("\""))
        {
            rest = rest[1..];
            end = rest.IndexOf('"');
            // A quote without its partner makes the whole tag text when it stands in the first
            // value; in a later one it just ends the attributes.
            if (end < 0) return false;
            value = rest[..end];
            rest = rest[(end + 1)..];
            return true;
        }
        end = rest.IndexOf(' ');
        value = end < 0 ? rest : rest[..end];
        rest = rest[value.Length..];
        return true;
    }
}
