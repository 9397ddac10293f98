using System.Numerics;
using System.Runtime.CompilerServices;
using NWaves.Filters.BiQuad;
using NWaves.Operations;
using NWaves.Signals;

namespace Velmor.ContentBuilder.Sounds;

/// <summary>One way in which a body rings: its pitch, strength and length, each as a share of the whole's.</summary>
public readonly record struct Overtone(float Ratio, float Gain, float Life);

/// <summary>
/// A sound that is put together from strokes. Each stroke begins at a time and lasts some seconds; pitches are in hertz.
/// In a loop, what reaches beyond the end comes in again at the beginning.
/// </summary>
public sealed class Sketch(int seed, float loopSeconds = 0)
{
    public const int Rate = 32000;

    const int Sweep = 32;

    readonly Random luck = new(seed);
    float[] samples = new float[(int)(loopSeconds * Rate)];

    public static float HertzOf(float key) => 440 * MathF.Pow(2, (key - 69) / 12);

    public float Between(float least, float most) => float.Lerp(least, most, luck.NextSingle());

    /// <summary>Something is struck and rings; after its seconds a thousandth is left.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Sketch Ring(float at, float seconds, float hertz, IEnumerable<Overtone> body, float gain = 1)
    {
        const float Onset = 0.0012f * Rate, OutOfStep = 0.55f;
        var stroke = new float[(int)(seconds * Rate)];
        foreach (var (ratio, strength, life) in body)
        {
            if (hertz * ratio > Rate * 0.42f) continue;
            var turn = Complex.FromPolarCoordinates(Math.Pow(0.001, 1 / (life * stroke.Length)), Math.Tau * hertz * ratio / Rate);
            // Overtones that all began in step would add up to a sharp peak.
            var state = Complex.FromPolarCoordinates(strength, (ratio * ratio - 1) * OutOfStep);
            var length = Math.Min(stroke.Length, (int)(stroke.Length * life * 1.4f));
            for (var i = 0; i < length; i++, state *= turn) stroke[i] += (float)state.Imaginary;
        }
        for (var i = 0; i < Onset && i < stroke.Length; i++) stroke[i] *= i / Onset;
        return Add(at, stroke, gain);
    }

    /// <summary>Keys of the scale (69 is 440 Hz), struck one after the other.</summary>
    public Sketch Notes(float at, float step, float seconds, IEnumerable<Overtone> body, int[] keys, float gain = 1)
    {
        foreach (var (index, key) in keys.Index()) Ring(at + index * step, seconds, HertzOf(key), body, gain);
        return this;
    }

    /// <summary>A band of noise that glides. It swells for a part of its time; the sharper it is, the more it whistles.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Sketch Hiss(float at, float seconds, float from, float to, float gain = 1, float swell = 0.03f, float sharp = 1)
    {
        var stroke = new float[(int)(seconds * Rate)];
        var band = new BandPassFilter(from / Rate, sharp);
        var top = new LowPassFilter(from / Rate, 0.7);
        var (level, step) = (0f, 0f);
        for (var i = 0; i < stroke.Length; i++, level += step)
        {
            if (i % Sweep == 0)
            {
                var hertz = from * MathF.Pow(to / from, (float)i / stroke.Length);
                band.Change(hertz / Rate, sharp);
                top.Change(MathF.Min(hertz * 3 / Rate, 0.42f), 0.7);
                // A narrow or low band lets less through.
                var strength = MathF.Sqrt(sharp * Rate / hertz) * 0.45f;
                step = (Swell((float)(i + Sweep) / stroke.Length, swell) * strength - level) / Sweep;
            }
            stroke[i] = top.Process(band.Process(luck.NextSingle() * 2 - 1)) * level;
        }
        return Add(at, stroke, gain);
    }

    /// <summary>A pure tone that glides: falling it is a thump, rising a bubble.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Sketch Slide(float at, float seconds, float from, float to, float gain = 1, float swell = 0.02f)
    {
        var stroke = new float[(int)(seconds * Rate)];
        var (phase, hertz, rise) = (0.0, (double)from, Math.Pow(to / from, 1.0 / stroke.Length));
        for (var i = 0; i < stroke.Length; i++, hertz *= rise, phase += Math.Tau * hertz / Rate)
            stroke[i] = (float)Math.Sin(phase) * Swell((float)i / stroke.Length, swell);
        return Add(at, stroke, gain);
    }

    /// <summary>Uneven jerks, this many in a second, that make a hollow ring: a hinge when slow, a throat when fast.</summary>
    public Sketch Creak(float at, float seconds, float from, float to, float hollow, float gain = 1)
    {
        Overtone[] body = [new(1, 1, 1), new(1.9f, 0.5f, 0.7f), new(3.3f, 0.25f, 0.5f)];
        for (var time = 0f; time < seconds; time += Between(0.88f, 1.12f) / float.Lerp(from, to, time / seconds))
            Ring(at + time, 0.03f, hollow * Between(0.97f, 1.03f), body, gain * Swell(time / seconds, 0.35f) * Between(0.6f, 1));
        return this;
    }

    /// <summary>Draws something at chance moments within some seconds; it is told when, and what part of them is left.</summary>
    public Sketch Scatter(float at, float seconds, int count, Action<float, float> draw)
    {
        for (var i = 0; i < count; i++)
        {
            var part = (i + luck.NextSingle()) / count;
            draw(at + part * seconds, 1 - part);
        }
        return this;
    }

    /// <summary>Even noise through the whole loop.</summary>
    public Sketch Bed(float hertz, float gain = 1, float sharp = 0.7f) =>
        Hiss(0, loopSeconds, hertz, hertz, gain, 0.5f, sharp).Hiss(loopSeconds / 2, loopSeconds, hertz, hertz, gain, 0.5f, sharp);

    /// <summary>Lays another recording in, of whatever rate.</summary>
    public Sketch Add(float at, Recording other) =>
        Add(at, Operation.Resample(new DiscreteSignal(other.Rate, other.Samples), Rate).Samples, 0.3f / other.Peak);

    Sketch Add(float at, ReadOnlySpan<float> stroke, float gain)
    {
        var first = (int)(at * Rate);
        if (loopSeconds == 0 && first + stroke.Length > samples.Length) Array.Resize(ref samples, first + stroke.Length);
        for (var i = 0; i < stroke.Length; i++) samples[(first + i) % samples.Length] += stroke[i] * gain;
        return this;
    }

    /// <summary>What doesn't loop is cut off after some seconds, and faded out before that.</summary>
    public Recording Record(float longest = float.MaxValue)
    {
        if (loopSeconds > 0) return new(samples, Rate, LoopStart: 0);
        var kept = samples[..(int)MathF.Min(samples.Length, longest * Rate)];
        var fading = kept.Length / 5;
        for (var i = 0; i < fading; i++) kept[^(i + 1)] *= (float)i / fading;
        return new(kept, Rate);
    }

    /// <summary>Rises for a part of the time and falls for the rest; the sooner it has risen, the sooner it has mostly fallen.</summary>
    static float Swell(float part, float rising)
    {
        if (part < rising) return MathF.Sin(part / rising * MathF.PI / 2);
        var falling = MathF.Min(1, (part - rising) / (1 - rising));
        return MathF.Max(0, MathF.Cos(falling * MathF.PI / 2)) * MathF.Exp(-falling * MathF.Max(0, 0.5f - rising) * 7);
    }
}
