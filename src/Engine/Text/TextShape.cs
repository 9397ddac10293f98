/*
 * Turns the characters of a laid-out text into textured quads in a Shape, in the layout's order.
 * Add works out a colour for each character, sends it to AddSprite or AddLetter, and then to
 * AddStroke if it is struck through, so that the stroke follows its letter. Letters and strokes
 * end in the local AddQuad, which gives each corner the bold weight, the font's spread and a
 * channel mask; sprites bypass it. No state is kept between calls.
 */
using System.Numerics;

namespace Velmor.Engine;

/// <summary>Makes triangles of a laid-out text.</summary>
static class TextShape
{
    /// <summary>How far a bold letter's edge lies outside, in parts of the distance that it could grow.</summary>
    const float BoldWeight = 0.25f;

    /// <summary>
    /// A part of the character's size: at size 50 a stroke is 3 thick, 1.5 to each side of its
    /// middle.
    /// </summary>
    const float LineThickness = 0.06f;

    internal static void Add(Shape to, TextLayout layout, Vector2 origin, Color color, Font font)
    {
        foreach (ref readonly var c in layout.Characters)
        {
            if (c.Alpha == 0) continue;
            var shown = ColorOf(c, color);
            if (c.IsVisible && c.Sprite is { } sprite) AddSprite(to, c, sprite, origin, shown);
            else if (c.IsVisible) AddLetter(to, c, origin, shown);
            // Asks for the mark and not for IsVisible, so the stroke also runs on through
            // characters that draw nothing themselves.
            if ((c.Marks & TextMarks.Strikethrough) != 0 && c.Code != '\n') AddStroke(to, c, origin, shown, font);
        }
    }

    static Color32 ColorOf(in TextCharacter c, Color label)
    {
        // A tag's colour replaces the label's, but its alpha is dropped: a label alpha of 0.5 and
        // a character alpha of 102 give 0.2.
        var own = c.Color is { } tagged ? (Color)tagged : label;
        return (Color32)own.WithAlpha(label.A * c.Alpha / 255f);
    }

    static void AddLetter(Shape to, in TextCharacter c, Vector2 origin, Color32 color)
    {
        // Glyph measures are in the font's own size, so a character of 48 from a font of 96 halves
        // them.
        var (font, glyph) = (c.Font!, c.Glyph);
        var scale = c.Size / font.Size;
        var min = origin + c.Position + glyph.Offset * scale;
        var max = min + glyph.Area.Size * scale;
        var picture = new Vector2(font.Picture.Width, font.Picture.Height);
        AddQuad(to.Part(font.Picture, c.Material), min, max, glyph.Area.Min / picture, glyph.Area.Max / picture, color, c, glyph.Channel);
    }

    static void AddStroke(Shape to, in TextCharacter c, Vector2 origin, Color32 color, Font font)
    {
        var middle = origin + c.Position + new Vector2(0, font.Metrics.SmallHeight * 0.5f * c.Size / font.Size);
        var half = c.Size * LineThickness / 2f;
        // Both texture corners are this one point, so the whole stroke samples the same spot of
        // the picture.
        var solid = font.Solid / new Vector2(font.Picture.Width, font.Picture.Height);
        var (min, max) = (middle - new Vector2(0, half), middle + new Vector2(c.Advance, half));
        AddQuad(to.Part(font.Picture, c.Material ?? font.Material), min, max, solid, solid, color, c, channel: 0);
    }

    static void AddSprite(Shape to, in TextCharacter c, Sprite sprite, Vector2 origin, Color32 color)
    {
        // Pictures stand around the middle of the capitals.
        var font = c.Font!;
        // The advance is the picture's width, and the height keeps its proportions: an advance of
        // 30 and an area of 20 by 10 give 15.
        var height = c.Advance * sprite.Area.Height / sprite.Area.Width;
        var middle = font.Metrics.CapHeight * c.Size / font.Size / 2f;
        var min = origin + c.Position + new Vector2(0, middle - height / 2f);
        var texture = sprite.TextureArea;
        to.Part(sprite.Texture, null).AddQuad(min, min + new Vector2(c.Advance, height), texture.Min, texture.Max, color);
    }

    static void AddQuad(
        ShapePart part, Vector2 min, Vector2 max, Vector2 textureMin, Vector2 textureMax, Color32 color, in TextCharacter c, int channel)
    {
        // Needs the character's font even for a stroke, whose picture comes from the label's font.
        var weight = new Vector2((c.Marks & TextMarks.Bold) != 0 ? BoldWeight : 0f, c.Font!.Spread);
        var mask = default(Vector4);
        mask[channel] = 1f;
        part.AddQuad(
            new(new(min, 0), color, textureMin, weight, mask),
            new(new(min.X, max.Y, 0), color, new(textureMin.X, textureMax.Y), weight, mask),
            new(new(max, 0), color, textureMax, weight, mask),
            new(new(max.X, min.Y, 0), color, new(textureMax.X, textureMin.Y), weight, mask));
    }
}
