/*
 * Sorts the lines of a score into settings, phrases, figures and sections; the constructor does so
 * at once through Take, which also follows "use" to other scores. Phrases and figures are kept as
 * lines and become Bars anew whenever PhraseNamed or FigureNamed is asked. By then the whole score
 * has been read, so "beats" may stand below the phrases, and borrowed phrases go by the beats of
 * the score that borrows them. Sections stay lines, for a Performance to read.
 */
using System.Globalization;

namespace Velmor.ContentBuilder.Scores;

/// <summary>Some bars of harmony, and the voices that are written for them: the tune, and others by their names.</summary>
sealed record Phrase(Bars Chords, Dictionary<string, Bars> Voices);

/// <summary>A piece as it is written: its phrases, its figures, and the sections that say who plays what.</summary>
sealed class Score
{
    readonly Dictionary<string, SourceLine> phrases = [];
    readonly Dictionary<string, SourceLine> figures = [];
    readonly HashSet<string> used = [];

    /// <param name="read">Gives the lines of the score of that name, null when there is none.</param>
    public Score(string name, Func<string, List<SourceLine>?> read)
    {
        Name = name;
        foreach (var line in read(name)!) Take(line, read);
    }

    public string Name { get; }

    /// <summary>The numbers under which the game asks for it; a score without any only serves others.</summary>
    public List<int> Numbers { get; } = [];

    public int Tempo { get; private set; } = 100;

    public int Beats { get; private set; } = 4;

    public int Transposition { get; private set; }

    public List<SourceLine> Sections { get; } = [];

    public static string[] WordsOf(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// A sign is allowed, so "+3" gives 3. Null, other text and numbers too large for an int fail
    /// like those out of range.
    /// </summary>
    public static int NumberIn(SourceLine line, string? word, int least, int most) =>
        int.TryParse(word, CultureInfo.InvariantCulture, out var number) && number >= least && number <= most
            ? number
            : throw line.Error($"a number from {least} to {most} is wanted, not \"{word}\"");

    public Phrase PhraseNamed(string name, SourceLine asker)
    {
        var source = phrases.GetValueOrDefault(name) ?? throw asker.Error($"there is no phrase \"{name}\"");
        var phrase = new Phrase(new(Beats), []);
        foreach (var line in source.Children)
        {
            if (line.Text.Split(' ', 2) is not [var voice, var bars]) throw line.Error("a phrase has lines of chords and of voices");
            // Chords and voices may go on over several lines: a further line is appended to what
            // has begun.
            if (voice == "chords") phrase.Chords.Append(line, bars);
            else (phrase.Voices.TryGetValue(voice, out var begun) ? begun : phrase.Voices[voice] = new(Beats)).Append(line, bars);
        }
        foreach (var (voice, bars) in phrase.Voices)
            if (bars.Ticks != phrase.Chords.Ticks) throw source.Error($"chords and {voice} don't have the same number of bars");
        return phrase.Chords.Ticks > 0 ? phrase : throw source.Error("a phrase needs chords");
    }

    public Bars FigureNamed(string name, SourceLine asker)
    {
        var line = figures.GetValueOrDefault(name) ?? throw asker.Error($"there is no figure \"{name}\"");
        // Take accepts a figure only with a third word, so there is something after the name.
        return new Bars(Beats).Append(line, line.Text.Split(' ', 3)[2]);
    }

    void Take(SourceLine line, Func<string, List<SourceLine>?> read)
    {
        switch (WordsOf(line.Text))
        {
            case ["numbers", .. var numbers]: Numbers.AddRange(numbers.Select(number => NumberIn(line, number, 0, 999))); break;
            case ["tempo", var tempo]: Tempo = NumberIn(line, tempo, 30, 300); break;
            case ["beats", var beats]: Beats = NumberIn(line, beats, 2, 8); break;
            case ["transpose", var semitones]: Transposition = NumberIn(line, semitones, -12, 12); break;
            // A later phrase or figure of the same name replaces the earlier one, so what should
            // win over a borrowed one must stand after the "use".
            case ["phrase", var name]: phrases[name] = line; break;
            case ["figure", var name, _, ..]: figures[name] = line; break;
            case ["section", _, ..]: Sections.Add(line); break;
            case ["use", var name]:
                // Each name is followed only once, which also ends a circle of scores that use
                // each other.
                if (!used.Add(name)) break;
                var lines = read(name) ?? throw line.Error($"there is no score \"{name}\"");
                // Tempo, beats, numbers and sections of the other score are passed over, so it can
                // be a piece of its own.
                foreach (var other in lines.Where(other => WordsOf(other.Text)[0] is "phrase" or "figure" or "use")) Take(other, read);
                break;
            default: throw line.Error($"\"{line.Text}\" is no statement of a score");
        }
    }
}
