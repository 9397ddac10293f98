namespace Velmor.ContentBuilder.Sounds;

/// <summary>One channel of sound. From its end it goes back to the loop's start, unless that is negative.</summary>
public sealed record Recording(float[] Samples, int Rate, int LoopStart = -1, float Hertz = 0)
{
    public float Peak => Samples.Max(MathF.Abs);

    /// <summary>The root of the mean square over the loudest stretch of that length.</summary>
    public float Level(float seconds)
    {
        var window = (int)(seconds * Rate);
        double sum = 0, most = 0;
        for (var i = 0; i < Samples.Length; i++)
        {
            sum += Samples[i] * Samples[i];
            if (i >= window) sum -= Samples[i - window] * Samples[i - window];
            most = Math.Max(most, sum);
        }
        return (float)Math.Sqrt(most / window);
    }

    public Recording Times(float gain) => this with { Samples = Array.ConvertAll(Samples, sample => sample * gain) };
}
