using System.Numerics;
using static Velmor.Boundary.Vusk.VUSK_EFFECT_PARAMETER_TYPES;

namespace Velmor.Vusk;

/// <summary>Remembers the latest output and tells its levels and its spectrum when asked.</summary>
sealed class Analyser() : Effect(new Parameter(FOURIER_ANALYSIS_BLOCK_SIZE, 128, 16, Remembered))
{
    public const int Remembered = 2048;

    readonly float[] latest = new float[Remembered * 2];
    int next;

    public Vector2 Peaks
    {
        get
        {
            var peaks = Vector2.Zero;
            for (var i = 0; i < latest.Length; i += 2) peaks = Vector2.Max(peaks, Vector2.Abs(new(latest[i], latest[i + 1])));
            return peaks;
        }
    }

    public void Hear(ReadOnlySpan<float> output)
    {
        Advance(output.Length / 2);
        if (IsBypassed) return;
        var fitting = Math.Min(output.Length, latest.Length - next);
        output[..fitting].CopyTo(latest.AsSpan(next));
        output[fitting..].CopyTo(latest);
        next = (next + output.Length) % latest.Length;
    }

    /// <summary>Copies the moments of one block, an even number of them, and answers how many they are.</summary>
    public int CopyTo(Span<Vector2> moments)
    {
        var count = (int)this[FOURIER_ANALYSIS_BLOCK_SIZE] / 2 * 2;
        for (var i = 0; i < count; i++) moments[i] = new(latest.AsSpan((next + latest.Length - 2 * (count - i)) % latest.Length));
        return count;
    }

    /// <summary>The amplitudes in half as many bands as there are moments, from the lowest up.</summary>
    public static void WriteSpectrum(ReadOnlySpan<Vector2> moments, Span<float> left, Span<float> right)
    {
        for (var band = 0; band < moments.Length / 2; band++)
        {
            var turn = Complex.FromPolarCoordinates(1, -Math.Tau * band / moments.Length);
            var (sumLeft, sumRight) = (Complex.Zero, Complex.Zero);
            foreach (var moment in moments) (sumLeft, sumRight) = (sumLeft * turn + moment.X, sumRight * turn + moment.Y);
            left[band] = (float)sumLeft.Magnitude * 2 / moments.Length;
            right[band] = (float)sumRight.Magnitude * 2 / moments.Length;
        }
    }
}
