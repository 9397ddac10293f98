using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Velmor.Engine;

/// <summary>A line of a laid-out text.</summary>
/// <param name="Start">Its first sign.</param>
/// <param name="End">The sign after its last one.</param>
/// <param name="Width">Without the spaces at its end.</param>
/// <param name="Baseline">Below the upper edge of the text.</param>
public readonly record struct TextLine(int Start, int End, float Width, float Baseline, float Ascender, float Descender);

/// <summary>Turns a text with tags into signs with places. It needs no device, so it measures in a run without a window too.</summary>
public sealed class TextLayout
{
    /// <summary>What a bold letter is wider, in parts of its size.</summary>
    const float BoldAdvance = 0.02f;

    /// <summary>Units by which a text may be larger than its room and still fit.</summary>
    const float Slack = 1f;

    /// <summary>Shown for a letter that no font has.</summary>
    const int MissingSign = '□';

    static readonly Color32 White = new(255, 255, 255);

    readonly List<TextCharacter> characters = [];
    readonly List<TextLine> lines = [];
    readonly TagReader tags = new();
    TextFormat format;
    float width;

    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(lines);

    /// <summary>Width of the longest line and height of all.</summary>
    public Vector2 Size { get; private set; }

    internal Span<TextCharacter> Characters => CollectionsMarshal.AsSpan(characters);

    /// <summary>Takes the memory for so many letters ahead.</summary>
    internal void Reserve(int letters)
    {
        characters.EnsureCapacity(letters);
        lines.EnsureCapacity(1);
    }

    /// <summary>Lays out a text in lines no longer than a width, if the format lets it break.</summary>
    internal void Lay(ReadOnlySpan<char> text, in TextFormat newFormat, float newWidth, TextLibrary library)
    {
        format = newFormat;
        width = newWidth;
        characters.Clear();
        lines.Clear();
        Size = Vector2.Zero;
        tags.Begin(format, library);
        ReadCharacters(text, library);
        if (characters.Count == 0) return;
        BreakLines(width);
        if (format.Align == HorizontalAlign.Center) EvenOut();
        Align();
    }

    /// <summary>
    /// Whether the letters stay inside a rectangle. The room that a font leaves above and below its letters may reach out.
    /// </summary>
    internal bool FitsIn(Vector2 room)
    {
        if (characters.Count == 0) return true;
        return Size.X <= room.X + Slack && Size.Y - Blank() <= room.Y + Slack;
    }

    /// <summary>Hides what reaches beyond the room, and lets "…" stand for it if asked to.</summary>
    internal void Cut(Vector2 room, bool ellipsis)
    {
        if (characters.Count == 0) return;
        var all = Characters;
        var lowest = room.Y + Blank() + Slack;
        var lastLine = -1;
        while (lastLine + 1 < lines.Count && lines[lastLine + 1].Baseline + lines[lastLine + 1].Descender <= lowest) lastLine++;
        var firstHidden = -1;
        for (var i = 0; i < all.Length; i++)
        {
            ref var c = ref all[i];
            if (!c.IsVisible || c.Line <= lastLine && c.Position.X + c.Advance <= room.X + 0.5f) continue;
            c.IsVisible = false;
            if (firstHidden < 0) firstHidden = i;
        }
        if (ellipsis && firstHidden > 0 && lastLine >= 0) PutEllipsis(firstHidden, lastLine, room.X);
    }

    /// <summary>The room that the first line's font leaves above and below its letters.</summary>
    float Blank() => MathF.Max(0f, lines[0].Ascender + lines[0].Descender - format.Size);

    void PutEllipsis(int firstHidden, int lastLine, float room)
    {
        var all = Characters;
        if (!all[firstHidden].Font!.TryFind('…', out var font, out var glyph)) return;
        var at = Math.Min(firstHidden, lines[lastLine].End - 1);
        var advance = glyph.Advance * all[at].Size / font.Size;
        while (at > lines[lastLine].Start && all[at].Position.X + advance > room + 0.5f) at--;
        for (var i = at; i < firstHidden; i++) all[i].IsVisible = false;
        ref var c = ref all[at];
        c = c with { Font = font, Glyph = glyph, Sprite = null, WrittenSprite = null, IsVisible = true };
    }

    void ReadCharacters(ReadOnlySpan<char> text, TextLibrary library)
    {
        for (var i = 0; i < text.Length;)
        {
            var start = i;
            if (format.HasTags && text[i] == '<' && tags.Read(text[i..]) is > 0 and var length)
            {
                i += length;
                if (tags.Sprite is { } sprite) AddSprite(sprite, library);
                else if (text[start..i] is TagReader.LessThan) AddLetter('<', library);
                continue;
            }
            Rune.DecodeFromUtf16(text[i..], out var rune, out var taken);
            i += taken;
            if (rune.Value != '\r') AddLetter(rune.Value, library);
        }
    }

    void AddLetter(int code, TextLibrary library)
    {
        var (font, glyph) = (tags.Font, default(Glyph));
        var isSign = code is not ('\n' or 0x200B);
        if (isSign && !font.TryFind(code == '\t' ? ' ' : code, out font, out glyph))
        {
            library.ReportMissing($"the letter '{new Rune(code)}' in {tags.Font.Name}");
            isSign = tags.Font.TryFind(MissingSign, out font, out glyph);
        }
        var advance = glyph.Advance * tags.Size / font.Size;
        if ((tags.Marks & TextMarks.Bold) != 0 && isSign) advance += BoldAdvance * tags.Size;
        characters.Add(new TextCharacter
        {
            Code = code,
            Font = font,
            Material = tags.Material,
            Glyph = glyph,
            Advance = advance,
            Size = tags.Size,
            Color = tags.Color,
            Alpha = tags.Alpha,
            Marks = tags.Marks,
            Link = tags.Link,
            Align = tags.Align,
            IsVisible = isSign && glyph.Area.Width > 0f,
        });
    }

    void AddSprite(Sprite sprite, TextLibrary library)
    {
        var height = tags.Size * tags.SpriteScale;
        characters.Add(new TextCharacter
        {
            Font = tags.Font,
            WrittenSprite = sprite,
            Sprite = library.Shown(sprite),
            Advance = height * sprite.Area.Width / sprite.Area.Height,
            Size = tags.Size,
            Color = tags.SpriteColor ?? White,
            Alpha = tags.SpriteColor?.A ?? tags.Alpha,
            Marks = tags.Marks,
            Link = tags.Link,
            Align = tags.Align,
            IsVisible = true,
        });
    }

    /// <summary>Lets centred lines share their length, so that no last word stands alone.</summary>
    void EvenOut()
    {
        if (!HasBrokenLine()) return;
        var (count, tooNarrow, enough) = (lines.Count, 0f, width);
        while (enough - tooNarrow > format.Size / 2f)
        {
            var middle = (tooNarrow + enough) / 2f;
            BreakLines(middle);
            if (lines.Count > count) tooNarrow = middle;
            else enough = middle;
        }
        BreakLines(enough);
    }

    bool HasBrokenLine()
    {
        for (var i = 0; i < lines.Count - 1; i++)
            if (characters[lines[i].End - 1].Code != '\n') return true;
        return false;
    }

    void BreakLines(float longest)
    {
        lines.Clear();
        var all = Characters;
        var (start, lastBreak, x) = (0, 0, 0f);
        for (var i = 0; i < all.Length; i++)
        {
            if (all[i].Code == '\n')
            {
                EndLine(start, i + 1);
                start = i + 1;
                lastBreak = i + 1;
                x = 0f;
                continue;
            }
            if (format.Wraps && !all[i].IsSpace && lastBreak > start && x + all[i].Advance > longest + 0.01f)
            {
                // A word longer than the line stays whole, and reaches beyond it.
                var end = lastBreak;
                EndLine(start, end);
                start = end;
                lastBreak = end;
                x = 0f;
                i = end - 1;
                continue;
            }
            x += all[i].Advance + SpacingAfter(all[i]);
            if (i + 1 < all.Length && LineBreaking.IsAllowed(all[i].Code, all[i + 1].Code)) lastBreak = i + 1;
        }
        EndLine(start, all.Length);
    }

    void EndLine(int start, int end)
    {
        var all = Characters;
        var (ascender, descender, leading, x, lineWidth) = (0f, 0f, 0f, 0f, 0f);
        for (var i = start; i < end; i++)
        {
            ref var c = ref all[i];
            c.Line = lines.Count;
            c.Position = new Vector2(x, 0f);
            Include(c.Font!, c.Size);
            x += c.Advance;
            if (!c.IsSpace) lineWidth = x;
            x += SpacingAfter(c);
        }
        // A line without anything still has the height of its font.
        if (start == end) Include(tags.Font, tags.Size);
        var baseline = ascender;
        if (lines.Count > 0)
        {
            var above = lines[^1];
            baseline = above.Baseline + above.Descender + leading + ascender + format.LineSpacing * format.Size / 100f;
        }
        lines.Add(new TextLine(start, end, lineWidth, baseline, ascender, descender));

        void Include(Font font, float size)
        {
            var scale = size / font.Size;
            ascender = MathF.Max(ascender, font.Metrics.Ascender * scale);
            descender = MathF.Max(descender, -font.Metrics.Descender * scale);
            leading = MathF.Max(leading, (font.Metrics.LineHeight - font.Metrics.Ascender + font.Metrics.Descender) * scale);
        }
    }

    void Align()
    {
        var all = Characters;
        var longest = 0f;
        foreach (var line in lines) longest = MathF.Max(longest, line.Width);
        Size = new Vector2(longest, lines[^1].Baseline + lines[^1].Descender);
        foreach (var line in lines)
        {
            var align = line.Start < all.Length ? all[line.Start].Align : format.Align;
            var shift = new Vector2((width - line.Width) * (int)align * 0.5f, -line.Baseline);
            for (var i = line.Start; i < line.End; i++) all[i].Position += shift;
        }
    }

    float SpacingAfter(in TextCharacter c) => format.CharacterSpacing * c.Size / 100f;
}
