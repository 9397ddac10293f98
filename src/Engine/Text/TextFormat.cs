namespace Velmor.Engine;

/// <summary>The side that lines keep to.</summary>
public enum HorizontalAlign
{
    Left,
    Center,
    Right,
}

/// <summary>Where a text stands in the height of its rectangle.</summary>
public enum VerticalAlign
{
    Top,
    Middle,
    Bottom,
    /// <summary>The first line's baseline stands in the middle of the rectangle.</summary>
    Baseline,
    /// <summary>The first line's small letters are centred in the rectangle.</summary>
    Midline,
    /// <summary>The first line's capitals are centred in the rectangle.</summary>
    Capline,
}

/// <summary>How a text is set before its tags say anything else.</summary>
public readonly record struct TextFormat
{
    public required Font Font { get; init; }

    /// <summary>Null for the font's own.</summary>
    public Material? Material { get; init; }

    public SpriteSet? Sprites { get; init; }

    /// <summary>Height of the font in units.</summary>
    public float Size { get; init; }

    public TextMarks Marks { get; init; }

    public HorizontalAlign Align { get; init; }

    /// <summary>Room after each sign, in hundredths of the font's height.</summary>
    public float CharacterSpacing { get; init; }

    /// <summary>Room between lines beyond the font's own, in hundredths of the font's height.</summary>
    public float LineSpacing { get; init; }

    /// <summary>Whether lines longer than the width are broken.</summary>
    public bool Wraps { get; init; }

    /// <summary>Whether tags are understood; otherwise they are shown.</summary>
    public bool HasTags { get; init; }
}
