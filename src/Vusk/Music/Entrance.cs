namespace Velmor.Vusk;

/// <summary>Where music comes in: a place in a section, how its first notes swell, in seconds, and whether the hall takes part.</summary>
readonly record struct Entrance(int Section, double Tick = 0, float FadeDelay = 0, float FadeSeconds = 0, bool HasEffect = false)
{
    /// <summary>How strong notes are that begin some seconds later.</summary>
    public float SwellAfter(float seconds) => FadeSeconds > 0 ? float.ClampNative((seconds - FadeDelay) / FadeSeconds, 0, 1) : 1;

    /// <summary>How much of the music the hall hears. With the effect a change drowns in it, and comes out of it within a bar.</summary>
    public float EchoAfter(float seconds, float barSeconds)
    {
        const float Most = 3, Rise = 0.05f;
        return HasEffect ? 1 + Most * MathF.Max(1 - seconds / barSeconds, 0) * MathF.Min(seconds / Rise, 1) : 1;
    }
}
