/*
 * Goes through a tune once and gives each note plain, with a passing note or with a grace note, as
 * luck has it; what is added takes its time from the note, so the tune stays as long as it was.
 */
using Velmor.Boundary.Vusk;

namespace Velmor.ContentBuilder.Scores;

/// <summary>What a player adds to a tune that has been heard before: a grace note here, a passing note there.</summary>
static class Ornaments
{
    const int Beat = SoundImage.TicksPerBeat, Grace = Beat / 10;

    public static IEnumerable<Stroke> Adorn(IEnumerable<Stroke> tune, Harmony harmony, Random luck)
    {
        var notes = tune.ToArray();
        foreach (var (index, note) in notes.Index())
        {
            // After the last note the default has Tick 0, so no leap is found and its null Keys
            // stay untouched.
            var next = index + 1 < notes.Length ? notes[index + 1] : default;
            var leap = next.Tick == note.End ? next.Keys[0] - note.Keys[0] : 0;
            if (note.Ticks >= Beat && Math.Abs(leap) is 3 or 4 && luck.NextSingle() < 0.5f)
            {
                // From 60 to 64 in C major, the last half beat goes to 62.
                yield return note with { Ticks = note.Ticks - Beat / 2 };
                yield return new(note.End - Beat / 2, Beat / 2, [harmony.Step(note.Keys[0], Math.Sign(leap))], 0.8f);
            }
            else if (note.Ticks >= Beat && luck.NextSingle() < 0.3f)
            {
                yield return new(note.Tick, Grace, [harmony.Step(note.Keys[0], 1)], 0.75f);
                yield return note with { Tick = note.Tick + Grace, Ticks = note.Ticks - Grace };
            }
            else yield return note;
        }
    }
}
