using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>Turns an installed font into the picture and measures that the engine draws texts with.</summary>
public static class FontBaker
{
    /// <summary>Pixels in one em: enough for the small strokes of kanji.</summary>
    const int Size = 48;

    /// <summary>A tenth of the size: how far letters can grow and outlines reach.</summary>
    const int Spread = 5;

    /// <summary>Draws all these characters, as far as the typeface has them.</summary>
    public static Font Bake(SKTypeface typeface, IEnumerable<int> characters)
    {
        using var font = new SKFont(typeface, Size) { Hinting = SKFontHinting.None, LinearMetrics = true };
        var letters = characters.Distinct().AsParallel()
            .Select(c => Draw(typeface, c)).OfType<Letter>()
            .OrderByDescending(l => l.Field?.Height ?? 0).ThenBy(l => l.Code).ToList();
        var drawn = letters.Where(l => l.Field is not null).ToList();
        var pages = GlyphPages.Fit([.. drawn.Select(l => (l.Field!.Width, l.Field.Height))]);

        var pixels = new byte[pages.Size * pages.Size * GlyphPages.PageCount];
        var glyphs = letters.Where(l => l.Field is null).ToDictionary(l => l.Code, l => new Glyph(default, 0, default, l.Advance));
        for (var i = 0; i < drawn.Count; i++)
        {
            var (field, place) = (drawn[i].Field!, pages.Places[i]);
            for (var y = 0; y < field.Height; y++)
                for (var x = 0; x < field.Width; x++)
                    pixels[((place.Y + y) * pages.Size + place.X + x) * GlyphPages.PageCount + place.Page] = field[x, y];
            var area = new Rect(place.X, pages.Size - place.Y - field.Height, field.Width, field.Height);
            glyphs[drawn[i].Code] = new Glyph(area, place.Page, new Vector2(field.X + drawn[i].Shift, field.Y), drawn[i].Advance);
        }
        for (var y = 0; y < GlyphPages.SolidSize; y++)
            pixels.AsSpan(y * pages.Size * GlyphPages.PageCount, GlyphPages.SolidSize * GlyphPages.PageCount).Fill(255);

        return new Font
        {
            Picture = new Picture(pages.Size, pages.Size, MemoryMarshal.Cast<byte, Color32>(pixels).ToArray()),
            Size = Size,
            Spread = Spread,
            Metrics = Measure(font),
            Glyphs = glyphs,
            Solid = new Vector2(GlyphPages.SolidSize / 2f, pages.Size - GlyphPages.SolidSize / 2f),
        };
    }

    static Letter? Draw(SKTypeface typeface, int code)
    {
        if (code == DrawnSigns.Dots || GlyphSource.Find(typeface, code) is not { } source)
        {
            if (DrawnSigns.Find(code, Size) is not { } sign) return null;
            using var path = sign.Path;
            return new Letter(code, DistanceField.Of(GlyphOutline.Of(path), Spread), sign.Advance, 0f);
        }
        // Skia's fonts are not made for several threads.
        using var font = new SKFont(typeface, Size) { Hinting = SKFontHinting.None, LinearMetrics = true, ScaleX = source.Stretch };
        var width = font.GetGlyphWidths([source.Glyph])[0];
        var advance = source.Advance > 0f ? source.Advance * Size : width;
        using var drawing = font.GetGlyphPath(source.Glyph);
        return new Letter(code, DistanceField.Of(GlyphOutline.Of(drawing), Spread), advance, (advance - width) / 2f);
    }

    static FontMetrics Measure(SKFont font)
    {
        var m = font.Metrics;
        return new FontMetrics(-m.Ascent, -m.Descent, m.Descent - m.Ascent + m.Leading, m.CapHeight, m.XHeight);
    }

    /// <param name="Shift">What a letter in the middle of a wider place is moved by.</param>
    sealed record Letter(int Code, DistanceField? Field, float Advance, float Shift);
}
