using Velmor.Boundary.Vusk;

namespace Velmor.ContentBuilder.Scores;

/// <summary>Keys that are struck together.</summary>
readonly record struct Stroke(int Tick, int Ticks, int[] Keys, float Strength = 1);

/// <summary>What one instrument does during one phrase: the tune, a second voice below it, or a figure over the chords.</summary>
sealed class Part(Score score, Phrase phrase, int ticks, Instrument instrument)
{
    const int Beat = SoundImage.TicksPerBeat;

    public IEnumerable<Stroke> Play(string what, SourceLine line) => what switch
    {
        "tune" => Tune(),
        "second" => Second(),
        _ => score.FigureNamed(what, line).Filling(ticks).SelectMany(word => instrument.IsDrum ? [Hit(word)] : Accompany(word)),
    };

    static Stroke Hit(Timed word) => new(word.Tick, word.Ticks, [Instrument.DrumKey], word.Word switch
    {
        "X" => 1,
        "x" => 0.5f,
        _ => throw word.Line.Error($"a drum plays X and x, not \"{word.Word}\""),
    });

    IEnumerable<Stroke> Tune() => phrase.Tune.Filling(ticks).Select(note => new Stroke(note.Tick, note.Ticks,
        [score.Transposition + (Chord.KeyOf(note.Word) ?? throw note.Line.Error($"\"{note.Word}\" is no note"))]));

    /// <summary>It moves on the beats only, and leaves the passing notes to the tune.</summary>
    IEnumerable<Stroke> Second() =>
        from note in Tune()
        where note.Tick % Beat == 0
        let harmony = HarmonyAt(note.Tick)
        let length = Math.Min(Math.Max(note.Ticks, Beat), harmony.End - note.Tick)
        select new Stroke(note.Tick, length, [harmony.Chord.Below(note.Keys[0])], 0.6f);

    /// <summary>What is held into another chord for a beat or more is struck anew there.</summary>
    IEnumerable<Stroke> Accompany(Timed word)
    {
        for (var tick = word.Tick; tick == word.Tick || word.End - tick >= Beat;)
        {
            var (chord, end) = HarmonyAt(tick);
            var keys = chord.KeysOf(word.Word, instrument.Home) ?? throw word.Line.Error($"\"{word.Word}\" is no part of a chord");
            // Who accompanies stays behind the tune, unless it is the bass.
            var strength = word.Word == "B" || instrument.Home < 40 ? 1 : 0.55f / MathF.Sqrt(keys.Length);
            yield return new(tick, Math.Min(word.End, end) - tick, keys, strength);
            tick = end;
        }
    }

    (Chord Chord, int End) HarmonyAt(int tick)
    {
        var word = phrase.Chords.Words.FirstOrDefault(word => word.Tick <= tick && tick < word.End);
        if (word.Word == null) throw phrase.Chords.Words[0].Line.Error("chords have no rests");
        var chord = Chord.Parse(word.Word) ?? throw word.Line.Error($"\"{word.Word}\" is no chord");
        return (chord.Raised(score.Transposition), word.End);
    }
}
