using System.Numerics;
using static Velmor.Boundary.Vusk.VUSK_EFFECT_PARAMETER_TYPES;

namespace Velmor.Vusk;

/// <summary>Remembers the latest output and tells its levels and its spectrum when asked.</summary>
sealed class Analyser() : Effect(new Parameter(FOURIER_ANALYSIS_BLOCK_SIZE, 128, 16, Remembered))
{
    const int Remembered = 2048;

    readonly float[] latest = new float[Remembered * 2];
    int next;

    /// <summary>A spectrum has half as many values as its block has moments.</summary>
    public int Bands => (int)this[FOURIER_ANALYSIS_BLOCK_SIZE] / 2;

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

    /// <summary>The amplitude in each band of channel 0 or 1, from the lowest up.</summary>
    public void WriteSpectrum(int channel, Span<float> bands)
    {
        var size = bands.Length * 2;
        for (var band = 0; band < bands.Length; band++)
        {
            var turn = Complex.FromPolarCoordinates(1, -Math.Tau * band / size);
            var sum = Complex.Zero;
            for (var i = 0; i < size; i++) sum = sum * turn + latest[(next + latest.Length - 2 * (i + 1) + channel) % latest.Length];
            bands[band] = (float)sum.Magnitude / bands.Length;
        }
    }
}
