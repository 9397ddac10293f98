using System.Text;
using SkiaSharp;

namespace Velmor.ContentBuilder;

/// <summary>What a letter is drawn from. Fonts often lack the wide Latin and narrow Japanese forms: their plain forms stand in.</summary>
/// <param name="Glyph">The drawing in the font.</param>
/// <param name="Stretch">1 for its own width.</param>
/// <param name="Advance">The width in ems that it is put in the middle of; 0 for the font's own.</param>
readonly record struct GlyphSource(ushort Glyph, float Stretch, float Advance)
{
    internal static GlyphSource? Find(SKTypeface typeface, int code)
    {
        if (typeface.GetGlyph(code) is not 0 and var own) return new(own, 1f, 0f);
        var isNarrow = code is >= 0xFF61 and <= 0xFFDC;
        if (!isNarrow && code is not (>= 0xFF01 and <= 0xFF60 or >= 0xFFE0 and <= 0xFFE6)) return null;
        var plain = char.ConvertFromUtf32(code).Normalize(NormalizationForm.FormKC)[0];
        return typeface.GetGlyph(plain) is not 0 and var glyph ? new(glyph, isNarrow ? 0.5f : 1f, isNarrow ? 0.5f : 1f) : null;
    }
}
