/*
 * Delays the sum by 48 frames and scales it by a gain that follows the loudest recent peak, so the
 * gain has sunk by the time the peak is put out.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using static Velmor.Boundary.Vusk.VUSK_EFFECT_PARAMETER_TYPES;

namespace Velmor.Vusk;

/// <summary>Keeps the sum below its threshold. It hears a millisecond ahead, so it can turn down before a peak arrives.</summary>
sealed class Limiter() : Effect(new(COMPRESSOR_PARAM_THRESHOLD, 0.95f, 0.01f, 1), new(COMPRESSOR_PARAM_RELEASE, 0.2f, 0.01f, 5))
{
    const int Ahead = 48;
    /// <summary>
    /// Each frame closes 12 percent of the gap, so after 48 frames about 0.2 percent is left.
    /// </summary>
    const float Attack = 0.12f;

    readonly Vector2[] waiting = new Vector2[Ahead];
    int oldest;
    float peak;
    float gain = 1;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Pass(Block block, Span<float> output)
    {
        Advance(block.Length);
        var threshold = this[COMPRESSOR_PARAM_THRESHOLD];
        var kept = 1 - 1 / (this[COMPRESSOR_PARAM_RELEASE] * SoundHost.Rate);
        ReadOnlySpan<float> left = block.Left, right = block.Right;
        for (var i = 0; i < left.Length; i++)
        {
            var loudest = float.MaxNative(MathF.Abs(left[i]), MathF.Abs(right[i]));
            // The peak never falls below the threshold, so the quotient below is at most 1 and
            // quiet sound isn't raised.
            peak = float.MaxNative(float.MaxNative(loudest, peak * kept), threshold);
            gain += ((IsBypassed ? 1 : threshold / peak) - gain) * Attack;
            // The oldest frame must be read before the new one takes its place.
            var heard = Vector2.ClampNative(waiting[oldest] * gain, -Vector2.One, Vector2.One);
            waiting[oldest] = new(left[i], right[i]);
            if (++oldest == Ahead) oldest = 0;
            output[2 * i] = heard.X;
            output[2 * i + 1] = heard.Y;
        }
    }
}
