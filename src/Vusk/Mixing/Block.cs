using System.Numerics;
using System.Runtime.CompilerServices;

namespace Velmor.Vusk;

/// <summary>The few milliseconds of two channels that are mixed at a time. Fades and positions count once for each block.</summary>
sealed class Block
{
    /// <summary>A tenth of a frame of the game.</summary>
    public const int Longest = 160;

    readonly float[] left = new float[Longest];
    readonly float[] right = new float[Longest];

    public int Length { get; private set; }

    public double Seconds => (double)Length / SoundHost.Rate;

    public Span<float> Left => left.AsSpan(0, Length);

    public Span<float> Right => right.AsSpan(0, Length);

    /// <summary>Adds one channel to another, with a gain that goes evenly from one value to the other.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Add(ReadOnlySpan<float> source, Span<float> sum, float from, float to)
    {
        if (from == 0 && to == 0) return;
        var step = (to - from) / source.Length;
        var i = 0;
        for (; i + Vector<float>.Count <= source.Length; i += Vector<float>.Count)
        {
            var gains = Vector.CreateSequence(from + step * (i + 1), step);
            (new Vector<float>(sum[i..]) + new Vector<float>(source[i..]) * gains).CopyTo(sum[i..]);
        }
        for (; i < source.Length; i++) sum[i] += source[i] * (from + step * (i + 1));
    }

    /// <summary>The gains of left and right for a place from -1 to 1: equal in power everywhere, and 1 in the middle.</summary>
    public static Vector2 GainsAt(float pan) => new(MathF.Sqrt(1 - pan), MathF.Sqrt(1 + pan));

    public void Clear(int length)
    {
        Length = length;
        Left.Clear();
        Right.Clear();
    }
}
