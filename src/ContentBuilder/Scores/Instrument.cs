using Velmor.ContentBuilder.Sounds;

namespace Velmor.ContentBuilder.Scores;

/// <summary>An instrument of the orchestra. Keys count semitones, 60 is middle C; a drum has the one key 60.</summary>
/// <param name="Home">The lowest key of the octave in which it plays the roots of chords.</param>
/// <param name="Pan">Where it sits, from -1 (left) to 1.</param>
/// <param name="Depth">How far back it sits, from 0 to 1.</param>
/// <param name="Release">The seconds that a note takes to die when it is let go.</param>
/// <param name="Play">Makes a note of this many hertz.</param>
public sealed record Instrument(
    string Name, int Lowest, int Highest, int Home, float Volume, float Pan, float Depth, float Release, Func<float, Recording> Play)
{
    public const int DrumKey = 60;

    // A recording serves this many keys around its own; further off it would sound like a larger or smaller instrument.
    const int KeysPerRecording = 7;

    public bool IsDrum => Lowest == Highest;

    public bool IsBass => Home < 40;

    /// <summary>From the lowest up, all equally loud.</summary>
    public Recording[] Record()
    {
        const float Level = 0.16f, HighestPeak = 0.7f;
        return
        [
            .. Enumerable.Range(0, RecordingOf(Highest) + 1).Select(index =>
            {
                var hertz = Sketch.HertzOf(Lowest + index * KeysPerRecording + KeysPerRecording / 2);
                var note = Play(hertz);
                note = note.Times(MathF.Min(Level / note.Level(0.3f), HighestPeak / note.Peak));
                return IsDrum || note.Hertz > 0 ? note : note with { Hertz = hertz };
            }),
        ];
    }

    public int RecordingOf(int key) => (key - Lowest) / KeysPerRecording;
}
