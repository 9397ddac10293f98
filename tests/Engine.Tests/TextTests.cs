/*
 * Checks a label's text from tags and line breaks to vertices, measured sizes, links and layout.
 * The constructor gives the label a made-up font whose sizes are round numbers, so expected widths
 * and heights can be worked out by hand: at size 20 a Latin letter is 10 wide, a Japanese one 20,
 * and a line is 24 high. Tests set the text and read back the characters, the shape or the
 * rectangle. Each case gets its own stage and label, because xUnit makes a new instance for it.
 */
using System.Numerics;

namespace Velmor.Engine.Tests;

public class TextTests
{
    readonly InterfaceStage stage = new();
    readonly Label label;

    public TextTests()
    {
        label = AddLabel();
        // Latin letters are half as wide as they are high, Japanese ones as wide as high.
        label.Font = MakeFont("Plain", code => code > 0x2E80 ? 20 : 10, [.. Enumerable.Range(' ', 0x60), '…', '□', .. "あいうえおっ、。「」漢字"]);
        label.FontSize = 20;
    }

    /// <summary>
    /// Widths are chosen to lie right at the limit. "one two" takes exactly 70, and spaces at a
    /// line's end take no room. A word that is too long stays whole on its own line. In "あいう。え"
    /// three signs fill the 60, but "。" may not begin a line, so "う" moves down with it. "「" may
    /// not end a line, so it moves down although it would fit in 80. An unknown tag is shown as
    /// plain text.
    /// </summary>
    [Theory]
    [InlineData("one two three", 70, "one two|three")]
    [InlineData("one  two", 30, "one|two")]
    [InlineData("a bcdefgh i", 50, "a|bcdefgh|i")]
    [InlineData("well-known", 60, "well-|known")]
    [InlineData("one\n\ntwo", 500, "one||two")]
    [InlineData("あいうえお", 60, "あいう|えお")]
    [InlineData("あいう。え", 60, "あい|う。え")]
    [InlineData("あいう「え」", 80, "あいう|「え」")]
    [InlineData("あいっう", 40, "あ|いっ|う")]
    [InlineData("abcあい", 50, "abcあ|い")]
    [InlineData("<size=200%>ab</size> cd", 60, "ab|cd")]
    [InlineData("1 < 2 <unknown> >", 500, "1 < 2 <unknown> >")]
    public void Lines_break_where_the_language_allows(string text, float width, string expected)
    {
        label.Rect.Size = new(width, 100);
        label.Text = text;
        Assert.Equal(expected, ShownLines());
    }

    /// <summary>
    /// "aa bb cc dd" fills the 110 exactly, so plain filling would leave "e" alone. The words are
    /// shared out anew instead, for each paragraph by itself. In the last case the text's own line
    /// break leaves "e" alone, and that is kept.
    /// </summary>
    [Theory]
    [InlineData("aa bb cc dd e", "aa bb|cc dd e")]
    [InlineData("aa bb cc dd e\nf", "aa bb|cc dd e|f")]
    [InlineData("aa bb cc dd\ne", "aa bb cc dd|e")]
    public void Centred_lines_leave_no_last_word_alone(string text, string expected)
    {
        label.Align = HorizontalAlign.Center;
        label.Rect.Size = new(110, 100);
        label.Text = text;
        Assert.Equal(expected, ShownLines());
    }

    [Theory]
    [InlineData("ab", 20, 24)]
    [InlineData("<size=50%>ab</size>", 10, 12)]
    [InlineData("a<size=40>b</size>\nabc", 30, 72)]
    [InlineData("<b>a</b> <s>b</s> ", 30.4f, 24)]
    [InlineData("<sprite name=star>", 20, 24)]
    [InlineData("", 0, 0)]
    public void A_text_is_measured_with_its_tags(string text, float width, float height)
    {
        label.Sprites = MakeSprites();
        var size = label.PreferredSize(text);
        Assert.Equal(width, size.X, 2);
        Assert.Equal(height, size.Y, 2);
    }

    [Theory]
    [InlineData("<alpha=#40>x", 0x40, "#FFFFFF", 20)]
    [InlineData("<alpha=#00 initial=true>x", 0, "#FFFFFF", 20)]
    [InlineData("<color=#102030>x", 255, "#102030", 20)]
    [InlineData("<color=#10203080>x", 0x80, "#102030", 20)]
    [InlineData("<color=red>a</color>x", 255, "#FFFFFF", 20)]
    [InlineData("<font=\"Other\" material=\"Gold\">x", 255, "#FFFFFF", 20)]
    [InlineData("<sprite name=\"star\">", 255, "#FFFFFF", 20)]
    [InlineData("<sprite color=#FF000080 name=star>", 0x80, "#FF0000", 20)]
    [InlineData("<sprite=star>", 255, "#FFFFFF", 20)]
    public void Tags_change_what_follows(string text, byte alpha, string color, float size)
    {
        var other = MakeFont("Other", _ => 10, ['x']);
        var gold = new Material(TextMaterial.Shader) { Name = "Gold" };
        // The font and material tags name their targets, so both must be in the world's library
        // before the text is set.
        var library = stage.World.GetOrAdd(static w => new TextLibrary(w));
        library.Add(other);
        library.Add(gold);
        label.Sprites = MakeSprites();
        label.Text = text;
        var last = label.Characters[^1];
        Assert.True(Color32.TryParse(color, out var expected));
        // A colour of null means that no tag has set one, and white stands in for it. Alpha is
        // compared on its own, so it is cleared on both sides of the colour comparison.
        Assert.Equal((alpha, expected with { A = 0 }, size), (last.Alpha, (last.Color ?? new(255, 255, 255)) with { A = 0 }, last.Size));
        // A sprite has no letter, which shows as code 0.
        Assert.Equal(text.Contains("sprite"), last.Code == 0);
        if (text.Contains("font")) Assert.Same(gold, label.GetShape()[0].Material);
    }

    [Fact]
    public void One_sign_fades_while_the_rest_stands_still()
    {
        label.Text = "ab cd";
        // Copied, because a list that the label rewrites in place would be compared with itself.
        var before = label.GetShape()[0].Vertices.ToArray();
        label.SetAlpha(1, 100);
        var after = label.GetShape()[0].Vertices;
        Assert.Equal(before.Length, after.Count);
        // Six vertices make up a sign, so i / 6 == 1 picks those of "b". Nothing but their alpha
        // may differ.
        for (var i = 0; i < before.Length; i++)
            Assert.Equal(before[i] with { Color = before[i].Color with { A = i / 6 == 1 ? (byte)100 : (byte)255 } }, after[i]);

        // Warmed up, a fade that goes on for a whole page must not feed the collector.
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        for (byte alpha = 0; alpha < 200; alpha++)
        {
            label.SetAlpha(3, alpha);
            label.GetShape();
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - allocated);
    }

    [Fact]
    public void Letters_come_from_fallbacks_and_missing_ones_leave_a_box()
    {
        label.Font!.Fallbacks.Add(MakeFont("Kana", _ => 30, ['ア']));
        label.Text = "aアЖ";
        // "ア" is missing in the label's font and takes its width of 30 from the fallback. "Ж" is
        // in neither font and gets the box, 10 wide.
        Assert.Equal([10, 30, 10], label.Characters.ToArray().Select(c => c.Advance));
    }

    /// <summary>
    /// With the pivot at zero, positions count from the lower left corner. "ab" is 20 wide and 24
    /// high in a square of 100, so centred it starts at 40 and 38. A glyph reaches 4 below the
    /// baseline, so a baseline at half height, 50, puts its corner at 46.
    /// </summary>
    [Theory]
    [InlineData(HorizontalAlign.Center, VerticalAlign.Middle, 40, 38)]
    [InlineData(HorizontalAlign.Right, VerticalAlign.Bottom, 80, 0)]
    [InlineData(HorizontalAlign.Left, VerticalAlign.Top, 0, 76)]
    [InlineData(HorizontalAlign.Left, VerticalAlign.Baseline, 0, 46)]
    public void A_text_stands_where_it_is_aligned(HorizontalAlign across, VerticalAlign down, float x, float y)
    {
        label.Rect.Pivot = Vector2.Zero;
        label.Rect.Size = new(100, 100);
        (label.Align, label.VerticalAlign) = (across, down);
        label.Text = "ab";
        var corner = label.GetShape()[0].Vertices[0].Position;
        Assert.Equal(new Vector2(x, y), new Vector2(corner.X, corner.Y));
    }

    /// <summary>
    /// The height of 30 has room for one line, and the width of 50 for five Latin signs. Spaces
    /// don't count as visible. Wrapped, the first line is "ab", or "ab…" with the ellipsis.
    /// Unwrapped, "ab c…" fills the line and shows four signs.
    /// </summary>
    [Theory]
    [InlineData(TextOverflow.Show, true, 8)]
    [InlineData(TextOverflow.Cut, true, 2)]
    [InlineData(TextOverflow.Ellipsis, true, 3)]
    [InlineData(TextOverflow.Ellipsis, false, 4)]
    public void Text_without_room_is_cut(TextOverflow overflow, bool wraps, int visible)
    {
        label.Rect.Size = new(50, 30);
        (label.Overflow, label.Wraps) = (overflow, wraps);
        label.Text = "ab cdefgh";
        Assert.Equal(visible, label.Characters.ToArray().Count(c => c.IsVisible));
    }

    [Fact]
    public void A_link_is_found_where_its_letters_stand()
    {
        label.Rect.Pivot = Vector2.Zero;
        label.Rect.Size = new(100, 24);
        label.Text = "ab <link=\"https://example.org/x\">cd</link>";
        // "b" covers 10 to 20 and "c", the first letter of the link, 30 to 40.
        Assert.Null(label.LinkAt(new(15, 10)));
        Assert.Equal("https://example.org/x", label.LinkAt(new(35, 10)));
    }

    [Fact]
    public void A_layout_makes_room_for_a_longer_text()
    {
        label.Owner.Add<ContentSizeFitter>().Vertical = FitMode.Preferred;
        label.Rect.Size = new(60, 10);
        label.Text = "one two";
        stage.World.StepFrame(draw: false);
        // "one two" needs 70 and breaks at a width of 60 into two lines of 24. The new size is
        // read after a frame, when the layout has run.
        Assert.Equal(48, label.Rect.Size.Y, 3);
        label.SetText("one two three".AsSpan(0, 3));
        stage.World.StepFrame(draw: false);
        Assert.Equal(24, label.Rect.Size.Y, 3);
    }

    /// <summary>
    /// Joins the shown characters line by line with "|" between lines. An empty line gets no
    /// character and stays null, which string.Join writes as nothing, so "one\n\ntwo" gives
    /// "one||two".
    /// </summary>
    string ShownLines()
    {
        var lines = new string[label.LineCount];
        foreach (var c in label.Characters)
            if (c.Code != '\n') lines[c.Line] += char.ConvertFromUtf32(c.Code);
        return string.Join('|', lines.Select(l => l?.TrimEnd()));
    }

    Label AddLabel() => stage.Canvas.Owner.AddChild("label").Add<Label>();

    /// <summary>
    /// Makes a font in which each glyph but the space has the same area, 10 by 20, whatever its
    /// advance. The space gets an empty area. Distinct is needed because ToDictionary throws on a
    /// code that comes twice.
    /// </summary>
    static Font MakeFont(string name, Func<int, float> advance, IEnumerable<int> codes) => new()
    {
        Name = name,
        Picture = new Picture(64, 64),
        Size = 20,
        Spread = 2,
        Metrics = new FontMetrics(20, -4, 24, 14, 10),
        Solid = new(2, 2),
        Glyphs = codes.Distinct()
            .ToDictionary(c => c, c => new Glyph(c == ' ' ? default : new Rect(0, 0, 10, 20), 0, new(0, -4), advance(c))),
    };

    static SpriteSet MakeSprites()
    {
        var star = new Sprite { Texture = new Picture(10, 10), Area = new(0, 0, 10, 10) };
        return new SpriteSet { Scale = 1, Atlas = new SpriteAtlas(new Dictionary<string, Sprite> { ["star"] = star }) };
    }
}
