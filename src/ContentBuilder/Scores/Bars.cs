using Velmor.Boundary.Vusk;

namespace Velmor.ContentBuilder.Scores;

/// <summary>A word of a score with its time in ticks.</summary>
readonly record struct Timed(string Word, int Tick, int Ticks, SourceLine Line)
{
    public int End => Tick + Ticks;
}

/// <summary>Some bars of a phrase, in ticks.</summary>
readonly record struct Stretch(int Start, int End)
{
    public int Ticks => End - Start;
}

/// <summary>Bars, parted by |. The words of a bar share it evenly; - holds the word before, and . is a rest.</summary>
sealed class Bars(int beats)
{
    // A beat can be parted into halves, thirds and quarters.
    const int FinestPerBeat = 12;

    readonly List<Timed> words = [];

    public IReadOnlyList<Timed> Words => words;

    public int Ticks { get; private set; }

    public Bars Append(SourceLine line, string text)
    {
        foreach (var bar in text.Split('|'))
        {
            var parts = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (parts.Length == 0 || beats * FinestPerBeat % parts.Length != 0)
                throw line.Error($"\"{bar.Trim()}\" doesn't part a bar of {beats} beats evenly");
            var length = beats * SoundImage.TicksPerBeat / parts.Length;
            foreach (var part in parts)
            {
                if (part is not ("-" or ".")) words.Add(new(part, Ticks, length, line));
                else if (part == "-" && words.Count > 0 && words[^1].End == Ticks)
                    words[^1] = words[^1] with { Ticks = words[^1].Ticks + length };
                else if (part == "-") throw line.Error($"in \"{bar.Trim()}\" there is nothing to hold");
                Ticks += length;
            }
        }
        return this;
    }

    /// <summary>The bars again and again, or only their beginning, for this many ticks.</summary>
    public IEnumerable<Timed> Filling(int ticks)
    {
        for (var start = 0; start < ticks && Ticks > 0; start += Ticks)
            foreach (var word in words.Where(word => start + word.Tick < ticks))
                yield return word with { Tick = start + word.Tick, Ticks = Math.Min(word.Ticks, ticks - start - word.Tick) };
    }

    /// <summary>What begins in a stretch of the bars, counted from there.</summary>
    public IEnumerable<Timed> Within(Stretch stretch) =>
        from word in words
        where word.Tick >= stretch.Start && word.Tick < stretch.End
        select word with { Tick = word.Tick - stretch.Start, Ticks = Math.Min(word.Ticks, stretch.End - word.Tick) };
}
