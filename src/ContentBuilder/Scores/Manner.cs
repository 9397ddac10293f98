/*
 * Folds the words after an instrument and its part into one Manner, which starts from no shift and
 * full strength.
 */
namespace Velmor.ContentBuilder.Scores;

/// <summary>How a part is played.</summary>
readonly record struct Manner(int Shift, float Strength, bool IsFar, bool IsFree)
{
    /// <summary>
    /// Words add up: "up up" shifts by 24, "soft soft" gives 0.6 * 0.6 = 0.36, and "up down"
    /// cancels out.
    /// </summary>
    public static Manner Of(string[] words, SourceLine line) => words.Aggregate(new Manner(0, 1, false, false),
        (manner, word) => word switch
        {
            "up" => manner with { Shift = manner.Shift + 12 },
            "down" => manner with { Shift = manner.Shift - 12 },
            "soft" => manner with { Strength = manner.Strength * 0.6f },
            "loud" => manner with { Strength = manner.Strength * 1.4f },
            "far" => manner with { IsFar = true },
            "free" => manner with { IsFree = true },
            _ => throw line.Error($"a part is played up, down, soft, loud, far or free, not \"{word}\""),
        });
}
