using System.Runtime.CompilerServices;
using NWaves.Filters.BiQuad;

namespace Velmor.ContentBuilder.Sounds;

/// <summary>
/// A note that is blown or bowed. After its onset everything in it, noise included, repeats once a second, so its loop has no
/// seam. It begins dull and a little flat, as a player's does.
/// </summary>
/// <param name="Overtones">The strength of an overtone by its number, from 1, and its hertz.</param>
/// <param name="Onset">Seconds until it speaks fully.</param>
/// <param name="Vibrato">In semitones.</param>
/// <param name="Breath">The noise of air or bow.</param>
/// <param name="Players">How many play it together, each a little off.</param>
public sealed record HeldTone(Func<int, float, float> Overtones, float Onset, float Vibrato, float Breath, int Players = 1)
{
    const int Rate = Sketch.Rate, Settled = Rate * 6 / 10, Cycle = 2048;
    const float Semitone = 0.0578f;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Recording Play(float wanted)
    {
        var hertz = MathF.Round(wanted);
        var luck = new Random((int)hertz);
        var samples = new float[Settled + Rate];
        for (var player = 0; player < Players; player++) AddPlayer(samples, hertz, player, luck);

        var noise = new float[Rate];
        for (var i = 0; i < noise.Length; i++) noise[i] = luck.NextSingle() * 2 - 1;
        var air = new BandPassFilter(Math.Clamp(hertz * 3, 1200, 4000) / Rate, 1.2);
        for (var i = 0; i < samples.Length; i++)
        {
            var risen = Ease(i / (Onset * Rate));
            var puff = 1 + 3 * (1 - Ease(i / (Onset * 2 * Rate)));
            samples[i] = samples[i] * risen + air.Process(noise[i % Rate]) * Breath * puff * MathF.Sqrt(risen);
        }
        return new(samples, Rate, Settled, hertz);
    }

    static float Ease(float part) => part >= 1 ? 1 : part * part * (3 - 2 * part);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void AddPlayer(float[] samples, float hertz, int player, Random luck)
    {
        var (dull, bright) = Cycles(hertz, luck);
        var trembles = 5 + (player + 1) % 3 - 1;
        var wanders = 1 + player % 2;
        var wandering = Players > 1 ? 0.07f : 0.015f;
        var (first, second) = (luck.NextSingle() * MathF.Tau, luck.NextSingle() * MathF.Tau);
        var phase = 0.0;
        for (var i = 0; i < samples.Length; i++)
        {
            var turn = MathF.Tau * (i % Rate) / Rate;
            var tremble = MathF.Sin(turn * trembles + first) * Ease((float)i / Settled);
            var wander = MathF.Sin(turn * wanders + second);
            var flat = 0.22f * (1 - Ease(i / (Onset * Rate)));
            phase = (phase + hertz * (1.0 + (tremble * Vibrato + wander * wandering - flat) * Semitone) / Rate) % 1;
            var brightness = Ease(i / (Onset * 1.8f * Rate)) * (0.85f + 0.1f * tremble + 0.05f * wander);
            samples[i] += float.Lerp(Read(dull, phase), Read(bright, phase), brightness) * (1 + tremble * Vibrato * 0.6f);
        }
    }

    static float Read(float[] cycle, double phase)
    {
        var place = phase * Cycle;
        return float.Lerp(cycle[(int)place], cycle[((int)place + 1) % Cycle], (float)(place % 1));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    (float[] Dull, float[] Bright) Cycles(float hertz, Random luck)
    {
        const float Highest = 9000;
        var (dull, bright) = (new float[Cycle], new float[Cycle]);
        for (var number = 1; number * hertz < Highest && number <= 64; number++)
        {
            var strength = Overtones(number, number * hertz);
            var phase = luck.NextSingle() * MathF.Tau;
            for (var i = 0; i < Cycle; i++)
            {
                var value = strength * MathF.Sin(MathF.Tau * (number * i % Cycle) / Cycle + phase);
                bright[i] += value;
                dull[i] += value / number;
            }
        }
        return (dull, bright);
    }
}
