namespace Velmor.Vusk;

/// <summary>Where a run keeps its sound engine, and where the entries' thread and the loudspeakers' take turns with it.</summary>
public sealed class SoundHost : IDisposable
{
    /// <summary>Moments of sound in a second.</summary>
    public const int Rate = 48000;

    /// <summary>Tells of an entry that failed by a fault of the engine.</summary>
    public event Action<string>? Failed;

    /// <summary>Where the paths of banks begin that lie inside the application's package.</summary>
    public string PackageFolder { get; set; } = "";

    /// <summary>Held for one entry or one block, so neither side waits longer than microseconds.</summary>
    internal Lock Turn { get; } = new();

    internal SoundEngine? Engine { get; set; }

    /// <summary>Fills a stretch of sound, left and right in turn. The engine's time passes by this alone.</summary>
    public void Mix(Span<float> samples)
    {
        while (samples.Length >= 2)
        {
            var block = samples[..Math.Min(Block.Longest * 2, samples.Length & ~1)];
            lock (Turn)
            {
                if (Engine is { IsSuspended: false } engine) engine.Mix(block);
                else block.Clear();
            }
            samples = samples[block.Length..];
        }
    }

    public void Dispose()
    {
        lock (Turn)
        {
            Engine?.Dispose();
            Engine = null;
        }
    }

    internal void Report(string fault) => Failed?.Invoke(fault);
}
