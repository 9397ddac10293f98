namespace Velmor.ContentBuilder.Scores;

/// <summary>
/// A line of a section before its colon: "PHRASE [BARS] [SEMITONES] [LOUDNESS]", such as "theme 5-8 +3 p&lt;f". It says which bars
/// of a phrase are played, in which key and how loud.
/// </summary>
sealed class Passage
{
    /// <summary>In decibels.</summary>
    static readonly Dictionary<string, float> Marks = new()
    {
        ["pp"] = -7, ["p"] = -5, ["mp"] = -2.5f, ["mf"] = 0, ["f"] = 2, ["ff"] = 4,
    };

    readonly float from;
    readonly float to;

    /// <param name="next">The first chord of what follows.</param>
    public Passage(Score score, SourceLine line, int bar, Chord? next)
    {
        if (Score.WordsOf(line.Text.Split(':')[0]) is not [var name, .. var words])
            throw line.Error("a line of a section names a phrase, and after a colon who plays what");
        Phrase = score.PhraseNamed(name, line);
        Stretch = new(0, Phrase.Chords.Ticks);
        Shift = score.Transposition;
        foreach (var word in words)
        {
            var marks = word.Split('<', '>');
            if (Array.TrueForAll(marks, Marks.ContainsKey)) (from, to) = (Marks[marks[0]], Marks[marks[^1]]);
            else if (word[0] is '+' or '-') Shift += Score.NumberIn(line, word, -12, 12);
            else Stretch = BarsIn(line, word, bar);
        }
        Harmony = new(Phrase, Stretch, Shift, next);
    }

    public Phrase Phrase { get; }

    public Stretch Stretch { get; }

    /// <summary>The semitones by which it is raised.</summary>
    public int Shift { get; }

    public Harmony Harmony { get; }

    /// <summary>How strong notes are at that moment: by the marks, and swelling and sinking with every four bars.</summary>
    public float StrengthAt(int tick, int bar)
    {
        const float Swell = 2.2f;
        var breath = MathF.Sin(MathF.PI * MathF.Pow(tick % (4 * bar) / (4f * bar), 1.3f)) - 0.5f;
        return MathF.Pow(10, (float.Lerp(from, to, (float)tick / Stretch.Ticks) + Swell * breath) / 20);
    }

    /// <summary>By how many ticks all are early together: they go forward, and take their time before every fourth bar's end.</summary>
    public static float LeanAt(int tick, int bar) => -5 * MathF.Sin(MathF.PI * (tick % (4 * bar)) / (4f * bar));

    /// <summary>"4" are the first four bars, "5-8" those from the fifth to the eighth.</summary>
    Stretch BarsIn(SourceLine line, string word, int bar)
    {
        var most = Phrase.Chords.Ticks / bar;
        var ends = word.Split('-');
        var last = Score.NumberIn(line, ends[^1], 1, most);
        return new(ends.Length == 2 ? (Score.NumberIn(line, ends[0], 1, last) - 1) * bar : 0, last * bar);
    }
}
