using Velmor.Boundary.Vusk;

namespace Velmor.ContentBuilder.Scores;

/// <summary>Keys that are struck together.</summary>
readonly record struct Stroke(int Tick, int Ticks, int[] Keys, float Strength = 1)
{
    public int End => Tick + Ticks;
}

/// <summary>What one instrument does in a passage: a written voice, a second one below the tune, or a figure over the chords.</summary>
sealed class Part(Score score, Passage passage, Instrument instrument, int shift)
{
    const int Beat = SoundImage.TicksPerBeat;

    readonly Harmony harmony = passage.Harmony;

    public IEnumerable<Stroke> Play(string what, SourceLine line) =>
        passage.Phrase.Voices.TryGetValue(what, out var voice) ? Sing(voice)
        : what == "second" ? Second()
        : instrument.IsDrum ? Figure(what, line).Select(Hit)
        : Figure(what, line).SelectMany(Accompany(instrument.IsBass ? new(instrument, harmony) : null));

    static Stroke Hit(Timed word) => new(word.Tick, word.Ticks, [Instrument.DrumKey], word.Word switch
    {
        "X" => 1,
        "x" => 0.5f,
        _ => throw word.Line.Error($"a drum plays X and x, not \"{word.Word}\""),
    });

    IEnumerable<Timed> Figure(string name, SourceLine line) => score.FigureNamed(name, line).Filling(passage.Stretch.Ticks);

    IEnumerable<Stroke> Sing(Bars voice) => voice.Within(passage.Stretch).Select(note => new Stroke(note.Tick, note.Ticks,
        [passage.Shift + (Chord.KeyOf(note.Word) ?? throw note.Line.Error($"\"{note.Word}\" is no note"))]));

    /// <summary>It moves on the beats only, and leaves the passing notes to the tune.</summary>
    IEnumerable<Stroke> Second()
    {
        var second = new Second(instrument.Lowest - shift);
        foreach (var note in passage.Phrase.Voices.TryGetValue("tune", out var tune) ? Sing(tune) : [])
        {
            if (note.Tick % Beat != 0) continue;
            var (chord, end) = harmony.At(note.Tick);
            yield return new(note.Tick, Math.Min(Math.Max(note.Ticks, Beat), end - note.Tick), [second.Below(note.Keys[0], chord)], 0.6f);
        }
    }

    /// <summary>What is held into another chord for a beat or more is struck anew there.</summary>
    Func<Timed, IEnumerable<Stroke>> Accompany(BassLine? bass) => word =>
    {
        var strokes = new List<Stroke>();
        for (var tick = word.Tick; tick == word.Tick || word.End - tick >= Beat;)
        {
            var (chord, end) = harmony.At(tick);
            var keys = bass == null ? chord.KeysOf(word.Word, instrument.Home) : bass.KeyOf(word.Word, tick) is { } key ? [key] : null;
            if (keys == null) throw word.Line.Error($"\"{word.Word}\" is no part of a chord");
            // Who accompanies stays behind the tune, unless it is the bass.
            var strength = bass != null || word.Word == "B" ? 1 : 0.55f / MathF.Sqrt(keys.Length);
            strokes.Add(new(tick, Math.Min(word.End, end) - tick, keys, strength));
            tick = end;
        }
        return strokes;
    };
}
