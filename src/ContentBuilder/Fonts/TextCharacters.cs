/*
 * Works out the code points that fonts must hold. In opens fixed Unicode ranges into single code
 * points, and All joins both lists with what the source texts and PermissionTexts use. Western
 * gives the first list alone, less one sign.
 */
using System.Text;
using System.Text.Unicode;
using Velmor.Game.Title;

namespace Velmor.ContentBuilder;

/// <summary>The characters that fonts must have: whatever can be typed, and all that the sources' texts use.</summary>
static class TextCharacters
{
    static readonly UnicodeRange[] WesternRanges =
    [
        UnicodeRanges.BasicLatin,
        UnicodeRanges.Latin1Supplement,
        UnicodeRanges.LatinExtendedA,
        UnicodeRanges.GeneralPunctuation,
        UnicodeRanges.CurrencySymbols,
    ];

    static readonly UnicodeRange[] OtherTypedRanges =
    [
        UnicodeRanges.Arrows,
        UnicodeRanges.GeometricShapes,
        UnicodeRanges.MiscellaneousSymbols,
        UnicodeRanges.CjkSymbolsandPunctuation,
        UnicodeRanges.Hiragana,
        UnicodeRanges.Katakana,
        UnicodeRanges.HalfwidthandFullwidthForms,
    ];

    static readonly string[] TextEndings = [".txt", ".template", ".scene", ".data", ".json", ".csv", ".cfd"];

    /// <summary>Without …, which only Japanese texts have: see <see cref="DrawnSigns.Dots"/>.</summary>
    internal static IEnumerable<int> Western => In(WesternRanges).Where(c => c != DrawnSigns.Dots);

    internal static IEnumerable<int> All(Maker maker)
    {
        // Texts are read as runes, so a character beyond 16 bits counts once and not as two
        // surrogate halves.
        var written = maker.FilesIn("").Where(f => TextEndings.Contains(Path.GetExtension(f)))
            .Select(maker.ReadText).Concat(PermissionTexts.All)
            .SelectMany(text => text.EnumerateRunes()).Where(r => !Rune.IsControl(r)).Select(r => r.Value);
        // The sign that Western leaves out comes back here if a text uses it. Distinct is needed
        // because written characters mostly repeat those of the ranges.
        return Western.Concat(In(OtherTypedRanges)).Concat(written).Distinct().Order();
    }

    /// <summary>
    /// Ranges must not touch the surrogates, since new Rune throws on them.
    /// </summary>
    static IEnumerable<int> In(UnicodeRange[] ranges) =>
        ranges.SelectMany(r => Enumerable.Range(r.FirstCodePoint, r.Length)).Where(c => !Rune.IsControl(new Rune(c)));
}
