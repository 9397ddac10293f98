namespace Velmor.ContentBuilder.Scores;

/// <summary>The chords of a stretch of a phrase, and the one that follows it.</summary>
sealed class Harmony
{
    readonly List<(Chord Chord, int End)> chords = [];
    readonly HashSet<int> scale;
    readonly Chord next;

    /// <param name="next">The first chord of what is played afterwards, as it sounds; null when nothing is.</param>
    public Harmony(Phrase phrase, Stretch stretch, int shift, Chord? next)
    {
        foreach (var word in phrase.Chords.Within(stretch))
        {
            if (word.Tick != (chords.Count == 0 ? 0 : chords[^1].End)) throw word.Line.Error("chords have no rests");
            var chord = Chord.Parse(word.Word) ?? throw word.Line.Error($"\"{word.Word}\" is no chord");
            chords.Add((chord.Raised(shift), word.Tick + word.Ticks));
        }
        if (chords.Count == 0) throw phrase.Chords.Words[0].Line.Error("a part of a phrase begins with a chord of its own");
        this.next = next ?? chords[0].Chord;
        scale = [.. chords.SelectMany(one => one.Chord.Steps.Select(step => Chord.ToneOf(one.Chord.Root + step)))];
    }

    public Chord First => chords[0].Chord;

    public (Chord Chord, int End) At(int tick) => chords.Find(one => tick < one.End);

    /// <summary>The chord that comes after the one at that moment.</summary>
    public Chord After(int tick) => At(tick).End is var end && end < chords[^1].End ? At(end).Chord : next;

    /// <summary>The next key of the scale, above (1) or below (-1).</summary>
    public int Step(int key, int direction) =>
        !IsInKey(key + direction) && IsInKey(key + 2 * direction) ? key + 2 * direction : key + direction;

    public bool IsInKey(int key) => scale.Contains(Chord.ToneOf(key));
}
