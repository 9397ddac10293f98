/*
 * Makes reverberation from a block of mono sound and adds it to a stereo block. Answer moves the
 * parameters on, then Ring passes each sample through both diffusers into eight delay lines, whose
 * dulled and weakened echoes Scatter mixes before they are written back. Ten ring buffers lie in
 * one array and share the write position now, which keeps its place from block to block. While the
 * wet volume stays at zero nothing rings.
 */
using System.Runtime.CompilerServices;
using static Velmor.Boundary.Vusk.VUSK_EFFECT_PARAMETER_TYPES;

namespace Velmor.Vusk;

/// <summary>The answer of a room: two diffusers, then eight delays that feed one another through a Hadamard matrix.</summary>
sealed class Reverb() : Effect(
    new(REVERB_PARAM_WET_VOLUME, 0, 0, 2), new(REVERB_PARAM_REVERB_TIME, 1, 0.1f, 20), new(REVERB_PARAM_DAMPING, 0.4f, 0, 0.95f))
{
    const int Lines = 8, LineSize = 4096, Wrap = LineSize - 1;
    const int FirstDiffuser = Lines, SecondDiffuser = Lines + 1;
    const float Diffusion = 0.62f;

    // Keeps a dying echo above the smallest numbers, with which processors are slow.
    const float Floor = 1e-18f;

    // Primes, so that the echoes never fall together.
    static readonly int[] Delays = [1423, 1777, 2089, 2411, 2753, 3109, 3491, 3911, 241, 613];

    /// <summary>
    /// One ring of 4096 per delay, one after another. Each delay must be 1 to 4095, because Wrap
    /// would turn 4096 into the slot at now itself.
    /// </summary>
    readonly float[] memory = new float[Delays.Length * LineSize];
    readonly float[] dulled = new float[Lines];
    int now;
    float wet;

    public void Set(in PresetRecord preset, float seconds)
    {
        Set(REVERB_PARAM_WET_VOLUME, preset.Wet, seconds);
        Set(REVERB_PARAM_REVERB_TIME, preset.Seconds, seconds);
        Set(REVERB_PARAM_DAMPING, preset.Damping, seconds);
    }

    public void Forget()
    {
        Array.Clear(memory);
        Array.Clear(dulled);
    }

    /// <summary>Adds the answer to what is sent.</summary>
    public void Answer(ReadOnlySpan<float> sent, Block sum)
    {
        Advance(sent.Length);
        var former = wet;
        wet = IsBypassed ? 0 : this[REVERB_PARAM_WET_VOLUME];
        if (former == 0 && wet == 0) return;

        Span<float> left = stackalloc float[sent.Length];
        Span<float> right = stackalloc float[sent.Length];
        Ring(sent, left, right);
        Block.Add(left, sum.Left, former, wet);
        Block.Add(right, sum.Right, former, wet);
        // Ringing stops from the next block on, so a tail left here would be heard when the wet
        // volume rises again.
        if (wet == 0) Forget();
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Ring(ReadOnlySpan<float> sent, Span<float> left, Span<float> right)
    {
        const float Share = 0.25f;
        var passed = 1 - this[REVERB_PARAM_DAMPING];
        // After the reverb's time a thousandth is left.
        var loss = MathF.Log(0.001f) / (this[REVERB_PARAM_REVERB_TIME] * SoundHost.Rate);
        Span<float> kept = stackalloc float[Lines];
        // Scatter makes the eight values together √8 times as strong, which the root takes back.
        // The rest is decay by length: a line a tenth as long as the reverb time keeps 0.001^0.1,
        // about 0.5, per round.
        for (var line = 0; line < Lines; line++) kept[line] = MathF.Exp(loss * Delays[line]) / MathF.Sqrt(Lines);

        Span<float> echo = stackalloc float[Lines];
        for (var i = 0; i < sent.Length; i++, now = (now + 1) & Wrap)
        {
            var input = Diffuse(SecondDiffuser, Diffuse(FirstDiffuser, sent[i] + Floor));
            for (var line = 0; line < Lines; line++) echo[line] = dulled[line] += (Read(line) - dulled[line]) * passed;
            left[i] = (echo[0] - echo[3] + echo[4] - echo[7]) * Share;
            right[i] = (echo[1] - echo[2] + echo[5] - echo[6]) * Share;
            for (var line = 0; line < Lines; line++) echo[line] *= kept[line];
            Scatter(echo);
            for (var line = 0; line < Lines; line++) memory[line * LineSize + now] = echo[line] + input;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static void Scatter(Span<float> e)
    {
        var (a, b, c, d) = (e[0] + e[1], e[0] - e[1], e[2] + e[3], e[2] - e[3]);
        var (p, q, r, s) = (e[4] + e[5], e[4] - e[5], e[6] + e[7], e[6] - e[7]);
        (a, b, c, d) = (a + c, b + d, a - c, b - d);
        (p, q, r, s) = (p + r, q + s, p - r, q - s);
        (e[0], e[1], e[2], e[3]) = (a + p, b + q, c + r, d + s);
        (e[4], e[5], e[6], e[7]) = (a - p, b - q, c - r, d - s);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    float Read(int line) => memory[line * LineSize + ((now - Delays[line]) & Wrap)];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    float Diffuse(int line, float input)
    {
        var delayed = Read(line);
        // A single 1 leaves at once as -0.62 and returns after the delay as 1 - 0.62 * 0.62 =
        // 0.6156; later echoes shrink by 0.62 each.
        var stored = memory[line * LineSize + now] = input + delayed * Diffusion;
        return delayed - stored * Diffusion;
    }
}
