using Velmor.Boundary;

namespace Velmor.Vusk;

/// <summary>What the client can set on any one sound.</summary>
struct Controls()
{
    public const int Slots = 4;

    public Fade Volume = new(1);
    public Fade Pitch = new(1);
    public Fade Pan;
    public bool SmoothsPan = true;
    public bool SmoothsVolume = true;
    public bool HasLowpass;

    /// <summary>From 0, which passes up to 100 Hz, to 1, which passes all that can be heard.</summary>
    public Fade Lowpass = new(1);

    // These two are kept for the client to read; no bank binds anything to them.
    public Array4<Fade> ZeroOnes;
    public float SwitchValue;

    public void Advance(double seconds)
    {
        Volume.Advance(seconds);
        Pitch.Advance(seconds);
        Pan.Advance(seconds);
        Lowpass.Advance(seconds);
        foreach (ref var slot in ZeroOnes) slot.Advance(seconds);
    }

    /// <summary>Leads a channel through the low-pass filter, whose memory the caller keeps.</summary>
    public readonly void Dull(Span<float> channel, ref float memory)
    {
        const float Lowest = 100, Highest = 20000;
        var hertz = Lowest * MathF.Pow(Highest / Lowest, Lowpass.Value);
        var passed = 1 - MathF.Exp(-MathF.Tau * hertz / SoundHost.Rate);
        foreach (ref var sample in channel) sample = memory += (sample - memory) * passed;
    }
}
