using System.Numerics;

namespace Velmor.Engine;

/// <summary>What happens to text that has no room in its rectangle.</summary>
public enum TextOverflow
{
    /// <summary>It reaches beyond the rectangle.</summary>
    Show,
    /// <summary>Signs without room are left out.</summary>
    Cut,
    /// <summary>They are left out, and "…" stands for them.</summary>
    Ellipsis,
    /// <summary>It is meant to reach beyond the rectangle, which only tells its place.</summary>
    Free,
}

/// <summary>
/// Shows a text. Tags in it can change alignment, size, font, colour and style, and add sprites and links. On an object
/// whose canvas stands in the world the text does too.
/// </summary>
public sealed class Label : Graphic, IMeasured
{
    /// <summary>What is left of the font size after each step of shrinking.</summary>
    const float ShrinkStep = 0.96f;

    readonly TextLayout layout = new();
    readonly TextMeasure measure = new();
    char[] characters = [];
    int length, expected;
    string? text = "";
    Font? font;
    Material? ownMaterial;
    SpriteSet? sprites;
    float size = 36f, minSize, laidSize, characterSpacing, lineSpacing;
    TextMarks marks;
    HorizontalAlign align;
    VerticalAlign verticalAlign;
    TextOverflow overflow;
    bool wraps = true, hasTags = true, layoutIsStale = true;
    float laidWidth = -1f;

    [Setting]
    public string Text
    {
        get => text ??= new string(characters, 0, length);
        set
        {
            if (Written.SequenceEqual(value)) return;
            SetText(value.AsSpan());
            text = value;
        }
    }

    [Setting] public Font? Font { get => font.OrNull(); set => SetLayout(ref font, value); }

    /// <summary>Pictures for sprite tags.</summary>
    [Setting] public SpriteSet? Sprites { get => sprites.OrNull(); set => SetLayout(ref sprites, value); }

    /// <summary>Height of the font in units.</summary>
    [Setting] public float FontSize { get => size; set => SetLayout(ref size, value); }

    /// <summary>A text without room shrinks, down to this height; 0 keeps the size.</summary>
    [Setting] public float MinFontSize { get => minSize; set => SetLayout(ref minSize, value); }

    [Setting] public TextMarks Marks { get => marks; set => SetLayout(ref marks, value); }

    [Setting] public HorizontalAlign Align { get => align; set => SetLayout(ref align, value); }

    [Setting] public VerticalAlign VerticalAlign { get => verticalAlign; set => SetLayout(ref verticalAlign, value); }

    /// <summary>Room after each sign, in hundredths of the font size.</summary>
    [Setting] public float CharacterSpacing { get => characterSpacing; set => SetLayout(ref characterSpacing, value); }

    /// <summary>Room between lines beyond the font's own, in hundredths of the font size.</summary>
    [Setting] public float LineSpacing { get => lineSpacing; set => SetLayout(ref lineSpacing, value); }

    /// <summary>Whether lines are broken where the rectangle ends.</summary>
    [Setting] public bool Wraps { get => wraps; set => SetLayout(ref wraps, value); }

    /// <summary>False shows tags as they are written: for whatever players have written.</summary>
    [Setting] public bool HasTags { get => hasTags; set => SetLayout(ref hasTags, value); }

    [Setting] public TextOverflow Overflow { get => overflow; set => SetLayout(ref overflow, value); }

    /// <summary>
    /// The material that this label shares with others; null for the font's own. Setting it drops <see cref="OwnMaterial"/>.
    /// </summary>
    public override Material? Material
    {
        get => base.Material;
        set
        {
            if (ReferenceEquals(base.Material, value) && ownMaterial is null) return;
            ownMaterial = null;
            base.Material = value;
            MarkLayout();
        }
    }

    /// <summary>A copy of the material for this label alone, made on first use.</summary>
    public Material OwnMaterial
    {
        get
        {
            if (ownMaterial.OrNull() is { } made) return made;
            ownMaterial = (base.Material ?? Font?.Material)?.Copy() ?? new Material(TextMaterial.Shader);
            MarkLayout();
            return ownMaterial;
        }
    }

    /// <summary>The signs in their order. Each counts: letters, spaces, line ends and sprites, but no tags.</summary>
    public ReadOnlySpan<TextCharacter> Characters
    {
        get
        {
            Lay();
            return layout.Characters;
        }
    }

    public int LineCount
    {
        get
        {
            Lay();
            return layout.Lines.Length;
        }
    }

    /// <summary>Width of the longest line and height of all, as they are now.</summary>
    public Vector2 TextSize
    {
        get
        {
            Lay();
            return layout.Size;
        }
    }

    /// <summary>False when the text reaches beyond the rectangle, or is cut without "…", and is not meant to.</summary>
    public bool Fits
    {
        get
        {
            Lay();
            return overflow is TextOverflow.Ellipsis or TextOverflow.Free || layout.FitsIn(Rect.Size);
        }
    }

    bool Cuts => overflow is TextOverflow.Cut or TextOverflow.Ellipsis;

    ReadOnlySpan<char> Written => characters.AsSpan(0, length);

    /// <summary>The form in which a text shows as it is written, even among tags.</summary>
    public static string Literal(string written) => written.Replace("<", TagReader.LessThan);

    /// <summary>Takes a text from any memory without making a string of it.</summary>
    public void SetText(ReadOnlySpan<char> value)
    {
        if (Written.SequenceEqual(value)) return;
        if (characters.Length < value.Length) characters = new char[Math.Max(value.Length, characters.Length * 2)];
        value.CopyTo(characters);
        length = value.Length;
        text = null;
        MarkLayout();
    }

    /// <summary>Changes how opaque one sign is, without a new layout. It lasts until the text changes.</summary>
    public void SetAlpha(int index, byte alpha)
    {
        Lay();
        ref var character = ref layout.Characters[index];
        if (character.Alpha == alpha) return;
        character.Alpha = alpha;
        MarkShape();
    }

    /// <summary>Lays the text out and makes its shape inside this call.</summary>
    public void Rebuild()
    {
        MarkLayout();
        GetShape();
    }

    /// <summary>How large a text would be in this label, tags included, if its lines could be this long.</summary>
    public Vector2 PreferredSize(ReadOnlySpan<char> of, float width = float.PositiveInfinity) =>
        Font is { } f ? measure.Measure(of, Format(f), width, TextLibrary.Of(World)) : Vector2.Zero;

    public LayoutNeeds Measure(int axis)
    {
        if (Font is null) return default;
        var preferred = PreferredSize(Written, axis == 0 ? float.PositiveInfinity : Rect.Size.X);
        return new(0f, preferred[axis]);
    }

    /// <summary>The address of the link at a point of the label's rectangle, or null.</summary>
    public string? LinkAt(Vector2 local)
    {
        Lay();
        var origin = Origin;
        foreach (ref readonly var c in layout.Characters)
        {
            if (c.Link is null) continue;
            var line = layout.Lines[c.Line];
            var at = local - origin - c.Position;
            if (at.X >= 0f && at.X < c.Advance && at.Y >= -line.Descender && at.Y < line.Ascender) return c.Link;
        }
        return null;
    }

    public override void OnResized()
    {
        if (laidWidth != Rect.Size.X || Cuts || minSize > 0f) layoutIsStale = true;
        base.OnResized();
    }

    /// <summary>Shows key caps or pad buttons as they are due now. A text that is being revealed stays as far as it is.</summary>
    internal void RenewSprites()
    {
        if (layoutIsStale) return;
        foreach (ref var character in layout.Characters)
            if (character.WrittenSprite is { } written) character.Sprite = written.ShownIn(World);
        MarkShape();
    }

    internal override int UsualQuads => Math.Max(Math.Max(Text.Length, expected), 8);

    /// <summary>Takes the memory ahead for texts of so many letters.</summary>
    public void Expect(int letters)
    {
        expected = letters;
        Reserve();
    }

    internal override void Reserve()
    {
        base.Reserve();
        layout.Reserve(UsualQuads);
    }

    protected override void Build(Shape to)
    {
        if (Font is not { } f) return;
        Lay();
        TextShape.Add(to, layout, Origin, Color, f);
    }

    /// <summary>The upper left corner of the text in the label's rectangle.</summary>
    Vector2 Origin
    {
        get
        {
            var area = Rect.Area;
            var first = layout.Lines.Length > 0 ? layout.Lines[0].Baseline : 0f;
            var scale = Font is { } f ? laidSize / f.Size : 0f;
            var y = verticalAlign switch
            {
                VerticalAlign.Top => area.Max.Y,
                VerticalAlign.Middle => area.Center.Y + layout.Size.Y / 2f,
                VerticalAlign.Bottom => area.Y + layout.Size.Y,
                VerticalAlign.Midline => area.Center.Y + first - font!.Metrics.SmallHeight * scale / 2f,
                VerticalAlign.Capline => area.Center.Y + first - font!.Metrics.CapHeight * scale / 2f,
                _ => area.Center.Y + first,
            };
            return new Vector2(area.X, y);
        }
    }

    void Lay()
    {
        if (!layoutIsStale || Font is not { } f) return;
        layoutIsStale = false;
        laidWidth = Rect.Size.X;
        for (laidSize = size; ; laidSize = MathF.Max(minSize, laidSize * ShrinkStep))
        {
            layout.Lay(Written, Format(f) with { Size = laidSize }, laidWidth, TextLibrary.Of(World));
            if (minSize <= 0f || laidSize <= minSize || layout.FitsIn(Rect.Size)) break;
        }
        if (Cuts) layout.Cut(Rect.Size, overflow == TextOverflow.Ellipsis);
    }

    TextFormat Format(Font f) => new()
    {
        Font = f,
        Material = ownMaterial.OrNull() ?? base.Material,
        Sprites = Sprites,
        Size = size,
        Marks = marks,
        Align = align,
        CharacterSpacing = characterSpacing,
        LineSpacing = lineSpacing,
        Wraps = wraps,
        HasTags = hasTags,
    };

    void MarkLayout()
    {
        layoutIsStale = true;
        MarkShape();
        if (IsRunning) LayoutQueue.Mark(Owner);
    }

    void SetLayout<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkLayout();
    }
}
