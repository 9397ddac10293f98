/*
 * Computes the whole tune as samples and stores it as raw 16-bit data. Make walks through the bars
 * and lets Pluck and Blow add their notes to one shared array of floats, where harp, flute and
 * fading tails pile up. Only then does AddRoom lay echoes over the sum, and last of all the
 * loudest sample sets the gain, so the echoes count towards it.
 */
using System.Runtime.InteropServices;
using Velmor.ContentBuilder;
using Velmor.Engine;

namespace Velmor.Content.Title;

/// <summary>The music of the credits: a slow waltz in D for flute and harp.</summary>
static class CreditsTune
{
    const float BeatSeconds = 0.6f;
    const int BeatsPerBar = 3;
    /// <summary>
    /// Room after the last bar, in which its long flute note and the harp die away.
    /// </summary>
    const float LastChordSeconds = 4;
    /// <summary>
    /// The peak of the finished tune as a share of the 16-bit range: 0.2 * 32767 is about 6553.
    /// </summary>
    const float Loudest = 0.2f;

    /// <summary>Each bar: the harp's lowest note, its third (4 major, 3 minor), and the flute's notes with their beats.</summary>
    static readonly (int Root, int Third, (int Note, float Beats)[] Flute)[] Bars =
    [
        (50, 4, []),
        (43, 4, []),
        .. Verse((45, 4, [(76, 3)])),
        .. Verse((50, 4, [(74, 3)])),
        (43, 4, [(79, 1.5f), (78, 0.5f), (76, 1)]),
        (42, 3, [(78, 2), (73, 1)]),
        (40, 3, [(71, 1), (74, 1), (79, 1)]),
        (45, 4, [(76, 2), (73, 1)]),
        (50, 4, [(74, 6)]),
    ];

    /// <summary>
    /// Strengths by index: 0 is the note itself, 1 twice its frequency, and so on.
    /// </summary>
    static readonly float[] HarpOvertones = [1, 0.5f, 0.22f, 0.1f, 0.04f];
    static readonly float[] FluteOvertones = [1, 0.22f, 0.07f];

    /// <summary>Delays in seconds and strengths of what the room gives back.</summary>
    static readonly (float Delay, float Strength)[] Echoes = [(0.113f, 0.16f), (0.197f, 0.14f), (0.331f, 0.12f)];

    [Bundle("videos")]
    static void Make(BundleMaker bundle)
    {
        var sound = new float[At(Bars.Length * BeatsPerBar * BeatSeconds + LastChordSeconds)];
        foreach (var (bar, (root, third, flute)) in Bars.Index())
        {
            var time = bar * BeatsPerBar * BeatSeconds;
            // Six half beats fill the bar: root, fifth, octave, then third, fifth and third above
            // it. Root 50 with third 4 gives 50, 57, 62, 66, 69, 66.
            int[] chord = [0, 7, 12, 12 + third, 19, 12 + third];
            foreach (var (step, interval) in chord.Index())
                Pluck(sound, time + step * BeatSeconds / 2, root + interval, step == 0 ? 0.8f : 0.45f);
            foreach (var (note, beats) in flute)
            {
                Blow(sound, time, note, beats * BeatSeconds);
                // Moves on within the bar; the harp has already used the bar's start. The beats
                // add up to 3, except in the last bar, whose 6 run into the tail.
                time += beats * BeatSeconds;
            }
        }
        AddRoom(sound);
        // The sum may go far beyond 1. With a peak of 2.5 the gain is about 2621, which keeps the
        // cast to short in range.
        var gain = Loudest * short.MaxValue / sound.Max(MathF.Abs);
        var samples = Array.ConvertAll(sound, value => (short)(value * gain));
        bundle.Add("CreditsTune", new DataFile(MemoryMarshal.AsBytes(samples.AsSpan()).ToArray()));
    }

    static (int, int, (int, float)[])[] Verse((int, int, (int, float)[]) ending) =>
    [
        (50, 4, [(69, 1), (74, 1), (76, 1)]),
        (47, 3, [(78, 2), (81, 1)]),
        (43, 4, [(83, 1.5f), (81, 0.5f), (79, 1)]),
        (50, 4, [(78, 3)]),
        (40, 3, [(79, 1), (76, 1), (71, 1)]),
        (47, 3, [(74, 1.5f), (76, 0.5f), (78, 1)]),
        (45, 4, [(76, 1), (69, 1), (73, 1)]),
        ending,
    ];

    static int At(float seconds) => (int)(seconds * ISoundOutput.Rate);

    static void Pluck(float[] sound, float start, int note, float strength) => Add(sound, start, 3, (time, left) =>
    {
        var value = 0f;
        // Higher overtones die sooner: the rate of decay grows from 1.5 to 6.7.
        for (var i = 0; i < HarpOvertones.Length; i++)
            value += HarpOvertones[i] * MathF.Exp(-time * (1.5f + i * 1.3f)) * Wave(note, i, time);
        // Rises within 4 milliseconds and sinks to zero over the last second, so neither end
        // clicks.
        return value * strength * MathF.Min(1, MathF.Min(time / 0.004f, left));
    });

    /// <summary>
    /// The extra 0.08 seconds let a note fade under the rise of the next.
    /// </summary>
    static void Blow(float[] sound, float start, int note, float seconds) => Add(sound, start, seconds + 0.08f, (time, left) =>
    {
        // Vibrato: shifting the time by up to 0.12 milliseconds, five times a second, bends the
        // pitch by about 0.4 percent. It grows during the first second.
        var trembling = time + 0.00012f * MathF.Min(1, time) * MathF.Sin(time * 5 * MathF.Tau);
        var value = 0f;
        for (var i = 0; i < FluteOvertones.Length; i++) value += FluteOvertones[i] * Wave(note, i, trembling);
        return value * 0.6f * MathF.Exp(-time * 0.3f) * MathF.Min(1, MathF.Min(time / 0.07f, left / 0.18f));
    });

    /// <summary>
    /// Notes count in semitones, with 69 at 440 Hz: 81 gives 880, 50 about 147.
    /// </summary>
    static float Wave(int note, int overtone, float time) =>
        (float)Math.Sin(440 * Math.Pow(2, (note - 69) / 12.0) * (overtone + 1) * time * Math.Tau);

    /// <param name="voice">Gets the seconds since the note began, and those left.</param>
    static void Add(float[] sound, float start, float seconds, Func<float, float, float> voice)
    {
        var first = At(start);
        // What would reach past the end of the sound is cut off.
        for (var i = 0; i < At(seconds) && first + i < sound.Length; i++)
        {
            var time = (float)i / ISoundOutput.Rate;
            sound[first + i] += voice(time, seconds - time);
        }
    }

    static void AddRoom(float[] sound)
    {
        // Works forwards in place, so an echo is itself echoed: 0.16, then 0.0256, and so on.
        // Later delays also repeat what earlier ones left.
        foreach (var (delay, strength) in Echoes)
            for (var i = At(delay); i < sound.Length; i++) sound[i] += sound[i - At(delay)] * strength;
    }
}
