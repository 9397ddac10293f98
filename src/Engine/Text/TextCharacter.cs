using System.Numerics;

namespace Velmor.Engine;

/// <summary>Styles that letters can carry.</summary>
[Flags]
public enum TextMarks
{
    None = 0,
    Bold = 1,
    Strikethrough = 2,
}

/// <summary>One sign of a laid-out text: a letter, a space, a line end or a sprite. Tags are none.</summary>
public record struct TextCharacter
{
    /// <summary>The code point; 0 for a sprite.</summary>
    public int Code { get; internal set; }

    /// <summary>False for spaces, line ends and what had no room.</summary>
    public bool IsVisible { get; internal set; }

    public TextMarks Marks { get; internal set; }

    public int Line { get; internal set; }

    /// <summary>The pen on the baseline, from the upper left corner of the text.</summary>
    public Vector2 Position { get; internal set; }

    public float Advance { get; internal set; }

    /// <summary>Height of the font in units.</summary>
    public float Size { get; internal set; }

    /// <summary>Its own colour, when a tag gives it one.</summary>
    public Color32? Color { get; internal set; }

    /// <summary>0 hides the sign and keeps its place.</summary>
    public byte Alpha { get; internal set; }

    /// <summary>The address of the link that it belongs to.</summary>
    public string? Link { get; internal set; }

    internal Font? Font { get; set; }

    internal Material? Material { get; set; }

    internal Glyph Glyph { get; set; }

    /// <summary>The sprite that the text names; <see cref="Sprite"/> is this one or its key cap.</summary>
    internal Sprite? WrittenSprite { get; set; }

    internal Sprite? Sprite { get; set; }

    internal HorizontalAlign Align { get; set; }

    internal readonly bool IsSpace => Code is ' ' or '\t' or 0x3000 or '\n';
}
