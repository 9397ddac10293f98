namespace Velmor.Engine;

/// <summary>Fills a stretch of sound: left and right in turn, from -1 to 1. Runs on the sound's own thread and may not wait.</summary>
public delegate void SoundSource(Span<float> samples);

/// <summary>The loudspeakers, or what stands for them in a run without sound.</summary>
public interface ISoundOutput : IDisposable
{
    /// <summary>Moments of sound in a second.</summary>
    const int Rate = 48000;

    /// <summary>Plays what the source gives from now on; it takes the place of the former one. Null is silence.</summary>
    void Play(SoundSource? source);

    /// <summary>Lets a second source add its sound to what the first has given: that of a movie. Null ends it.</summary>
    void PlayBeside(SoundSource? source);
}

/// <summary>Plays nothing: game time drives the source, thirty stretches a second, so that whatever plays also ends.</summary>
public sealed class SilentOutput : ISoundOutput
{
    readonly float[] samples = new float[ISoundOutput.Rate / Clock.FrameRate * 2];
    SoundSource? source;
    SoundSource? beside;

    public SilentOutput(World world) => world.Join(FramePhase.End, Fill);

    /// <summary>What would have been heard in the latest frame.</summary>
    public ReadOnlySpan<float> Latest => samples;

    public void Play(SoundSource? source) => this.source = source;

    public void PlayBeside(SoundSource? source) => beside = source;

    public void Dispose() => source = beside = null;

    void Fill()
    {
        Array.Clear(samples);
        source?.Invoke(samples);
        beside?.Invoke(samples);
    }
}
