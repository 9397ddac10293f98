namespace Velmor.Vusk;

/// <summary>A note that sounds: it is held for its time, and then dies away as its instrument does.</summary>
struct Note(Playhead playhead, float strength, double heldSeconds, float release)
{
    // What is left of a note at the end of its release; there it is dropped.
    const float Faintest = 0.005f;

    public int Layer;

    /// <summary>Moments of output until it begins.</summary>
    public int Delay;

    Playhead playhead = playhead;
    double held = heldSeconds;
    float left = 1;

    public readonly bool IsSounding => left > 0;

    public readonly float Loudness => left * strength;

    public void LetGo() => held = 0;

    /// <summary>Adds its next moments to a channel.</summary>
    public void AddTo(Span<float> sum, float pitch)
    {
        var waited = Math.Min(Delay, sum.Length);
        Delay -= waited;
        sum = sum[waited..];
        if (sum.IsEmpty) return;

        var from = Loudness;
        var seconds = sum.Length * pitch / SoundHost.Rate;
        held -= seconds;
        if (held < 0) left *= MathF.Pow(Faintest, seconds / release);
        if (left < Faintest) left = 0;

        Span<float> samples = stackalloc float[sum.Length];
        playhead.Read(samples, pitch);
        Block.Add(samples, sum, from, Loudness);
        if (playhead.HasEnded) left = 0;
    }
}
