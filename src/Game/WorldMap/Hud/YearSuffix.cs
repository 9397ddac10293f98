using Velmor.Game.Save;

namespace Velmor.Game.WorldMap;

/// <summary>The ending that makes a year's number an ordinal.</summary>
public static class YearSuffix
{
    /// <summary>From this year on, the sign of infinity stands for the number.</summary>
    public const int EndlessYear = 100;

    /// <summary>The index among the language's pictures; null when there is no ending.</summary>
    public static int? Of(int year, LanguageType language) => year >= EndlessYear ? null : OfNumber(year, language);

    /// <summary>The same for a year that is written in digits however high it is.</summary>
    public static int? OfNumber(int year, LanguageType language) => language switch
    {
        LanguageType.JP => null,
        LanguageType.US or LanguageType.UK => year / 10 % 10 != 1 && year % 10 is >= 1 and <= 3 ? year % 10 - 1 : 3,
        LanguageType.FR => year == 1 ? 0 : 1,
        LanguageType.SP => year % 10 is 1 or 3 && year != 11 ? 0 : 1,
        _ => 0,
    };
}
