using System.Text;
using System.Text.Unicode;

namespace Velmor.ContentBuilder;

/// <summary>The characters that fonts must have: whatever can be typed, and all that the sources' texts use.</summary>
static class TextCharacters
{
    static readonly UnicodeRange[] Typed =
    [
        UnicodeRanges.BasicLatin,
        UnicodeRanges.Latin1Supplement,
        UnicodeRanges.LatinExtendedA,
        UnicodeRanges.GeneralPunctuation,
        UnicodeRanges.CurrencySymbols,
        UnicodeRanges.Arrows,
        UnicodeRanges.GeometricShapes,
        UnicodeRanges.MiscellaneousSymbols,
        UnicodeRanges.CjkSymbolsandPunctuation,
        UnicodeRanges.Hiragana,
        UnicodeRanges.Katakana,
        UnicodeRanges.HalfwidthandFullwidthForms,
    ];

    static readonly string[] TextEndings = [".txt", ".template", ".scene", ".data", ".json", ".csv", ".cfd"];

    internal static IEnumerable<int> All(Maker maker)
    {
        var typed = Typed.SelectMany(r => Enumerable.Range(r.FirstCodePoint, r.Length)).Where(c => !Rune.IsControl(new Rune(c)));
        var written = maker.FilesIn("").Where(f => TextEndings.Contains(Path.GetExtension(f)))
            .SelectMany(f => maker.ReadText(f).EnumerateRunes()).Where(r => !Rune.IsControl(r)).Select(r => r.Value);
        return typed.Concat(written).Distinct().Order();
    }
}
