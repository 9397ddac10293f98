using System.Text.RegularExpressions;

namespace Velmor.ContentBuilder.Scores;

/// <summary>A chord by its name, such as C, F#m, Bb7, Dsus or G/B. Root and bass count semitones from C.</summary>
sealed partial record Chord(int Root, int Bass, int[] Steps)
{
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["sus"] = [0, 5, 7],
        ["dim"] = [0, 3, 6],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["m7b5"] = [0, 3, 6, 10],
        ["add9"] = [0, 4, 7, 14],
    };

    public static Chord? Parse(string text)
    {
        var match = Name().Match(text);
        if (!match.Success || !Kinds.TryGetValue(match.Groups[2].Value, out var steps)) return null;
        var root = SemitoneOf(match.Groups[1].Value);
        return new(root, match.Groups[3].Success ? SemitoneOf(match.Groups[3].Value) : root, steps);
    }

    /// <summary>The key of a note such as c4 (60), f#5 or bb3.</summary>
    public static int? KeyOf(string note) => NoteName().IsMatch(note) ? SemitoneOf(note[..^1]) + (note[^1] - '0' + 1) * 12 : null;

    public Chord Raised(int semitones) => this with { Root = Root + semitones, Bass = Bass + semitones };

    /// <summary>The keys that a word of a figure means for an instrument at home there; null for an unknown word.</summary>
    public int[]? KeysOf(string word, int home)
    {
        var root = Within(home, Root);
        return word switch
        {
            "B" => [Within(home, Bass)],
            // From the lowest of its tones that the home octave has, upwards.
            [>= 'a' and <= 'f'] => [Upwards(home)[word[0] - 'a']],
            // All in one octave, so that from chord to chord each voice goes the shortest way.
            // Beside its major seventh the root would grate: that is left to the bass.
            "C" => [.. Steps.Where(step => step > 0 || !Steps.Contains(11)).Select(step => Within(home + 7, Root + step)).Order()],
            "1" => [root],
            "3" => [root + Steps[1]],
            "5" => [root + Steps[2]],
            "7" => [root + (Steps.Length > 3 ? Steps[3] : 12)],
            "8" => [root + 12],
            "10" => [root + 12 + Steps[1]],
            "12" => [root + 12 + Steps[2]],
            _ => null,
        };
    }

    /// <summary>The place of a key in its octave, from 0 for C.</summary>
    public static int ToneOf(int key) => (key % 12 + 12) % 12;

    public bool Has(int key) => Steps.Any(step => ToneOf(Root + step) == ToneOf(key));

    int[] Upwards(int lowest) => [.. Enumerable.Range(lowest, 37).Where(Has).Take(6)];

    static int Within(int lowest, int semitone) => lowest + ToneOf(semitone - lowest);

    static int SemitoneOf(string name) =>
        "C D EF G A B".IndexOf(char.ToUpperInvariant(name[0])) + (name.Length == 1 ? 0 : name[1] == '#' ? 1 : -1);

    [GeneratedRegex("^([A-G][#b]?)([a-z0-9]*)(?:/([A-G][#b]?))?$")]
    private static partial Regex Name();

    [GeneratedRegex("^[a-g][#b]?[1-7]$")]
    private static partial Regex NoteName();
}
