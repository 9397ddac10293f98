/*
 * Turns 16-bit samples into output at another speed by stepping a fixed-point position through
 * them. Read and Skip both move that position; past the end, Skip folds it back into the loop or
 * holds it at the length, which HasEnded then shows. The samples are reached through a raw
 * pointer, so indices have to be checked here.
 */
using System.Runtime.CompilerServices;

namespace Velmor.Vusk;

/// <summary>Reads a recording at any speed, along a cubic curve through its samples.</summary>
unsafe struct Playhead
{
    const int FractionBits = 32;
    const double One = 1L << FractionBits;

    readonly short* samples;
    readonly int length;
    readonly int loopStart;
    readonly double speed;
    /// <summary>
    /// The upper 32 bits are the sample's index, the lower 32 the fraction: 1.5 is 3L &lt;&lt; 31.
    /// </summary>
    long position;

    public Playhead(Image image, in RecordingRecord recording, double pitch)
    {
        samples = image.SamplesOf(recording);
        length = recording.Length;
        loopStart = recording.LoopStart;
        speed = pitch * recording.Rate / SoundHost.Rate;
    }

    public readonly bool HasEnded => position >> FractionBits >= length;

    /// <summary>Goes on by some moments of the output without reading.</summary>
    public void Skip(double frames)
    {
        var reached = position / One + frames * speed;
        // With length 1000 and a loop from 200, 1100 becomes 200 + 900 % 800 = 300.
        if (reached >= length) reached = loopStart < 0 ? length : loopStart + (reached - loopStart) % (length - loopStart);
        position = (long)(reached * One);
    }

    /// <summary>Fills the output; behind the recording's end with silence.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Read(Span<float> output, float pitch)
    {
        var step = (long)(speed * pitch * One);
        var at = position;
        for (var i = 0; i < output.Length; i++, at += step)
        {
            var index = at >> FractionBits;
            var part = (uint)at * (float)(1 / One);
            output[i] = index >= 1 && index + 2 < length
                ? Curve(samples[index - 1], samples[index], samples[index + 1], samples[index + 2], part)
                : Curve(SampleAt(index - 1), SampleAt(index), SampleAt(index + 1), SampleAt(index + 2), part);
        }
        position = at;
        // The position may run past the end within a block, where SampleAt folds each index; this
        // folds the position itself.
        if (HasEnded) Skip(0);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Curve(float before, float from, float to, float after, float part)
    {
        var cubic = 3 * (from - to) + after - before;
        var square = 2 * before - 5 * from + 4 * to - after;
        // Part 0 gives from and part 1 gives to, so neighbouring pieces join. The last factor
        // divides by 32768.
        return (from + 0.5f * part * (to - before + part * (square + part * cubic))) * (1f / -short.MinValue);
    }

    readonly float SampleAt(long index)
    {
        if (index < 0) return 0;
        if (index < length) return samples[index];
        return loopStart < 0 ? 0 : samples[loopStart + (index - loopStart) % (length - loopStart)];
    }
}
