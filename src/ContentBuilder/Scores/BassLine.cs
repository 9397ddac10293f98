namespace Velmor.ContentBuilder.Scores;

/// <summary>Lets a bass go the shortest way from note to note, and keeps it near the middle of its range.</summary>
sealed class BassLine(Instrument instrument, Harmony harmony)
{
    const int Highest = 55;

    int last = instrument.Home + 7;

    /// <summary>The key that a word of a figure means; null for an unknown word.</summary>
    public int? KeyOf(string word, int tick)
    {
        var (chord, _) = harmony.At(tick);
        var key = word switch
        {
            "B" => Near(chord.Bass),
            "1" => Near(chord.Root),
            "3" => Near(chord.Root + chord.Steps[1]),
            "5" => Near(chord.Root + chord.Steps[2]),
            "7" => Near(chord.Root + chord.Steps[^1]),
            "8" => last > instrument.Home + 9 ? last - 12 : last + 12,
            ">" => Leading(chord, harmony.After(tick)),
            _ => (int?)null,
        };
        return last = key ?? last;
    }

    /// <summary>A step from the next bass that agrees with the chord, rather on the side from which the line comes.</summary>
    int Leading(Chord chord, Chord next)
    {
        const float Detour = 0.6f;
        // Over a bass that stays, the fifth keeps it going.
        if (Chord.ToneOf(chord.Bass) == Chord.ToneOf(next.Bass)) return Near(chord.Root + chord.Steps[2]);
        var to = Near(next.Bass);
        var side = last < to ? -1 : 1;
        return new[] { 2, 1, -1, -2 }.Select(step => to + step * side).Where(key => key >= instrument.Lowest)
            .MinBy(key => RoughnessOf(key, chord) + (Math.Sign(key - to) == side ? 0 : Detour));
    }

    float RoughnessOf(int key, Chord chord) =>
        chord.Has(key) ? 0 : (harmony.IsInKey(key) ? 1 : 3) + (chord.Has(key + 1) || chord.Has(key - 1) ? 1.5f : 0);

    int Near(int semitone)
    {
        const float Pull = 0.4f;
        var middle = instrument.Home + 7;
        return Enumerable.Range(instrument.Lowest + 1, Highest - instrument.Lowest - 1)
            .Where(key => Chord.ToneOf(key) == Chord.ToneOf(semitone))
            .MinBy(key => Math.Abs(key - last) + Pull * Math.Abs(key - middle));
    }
}
