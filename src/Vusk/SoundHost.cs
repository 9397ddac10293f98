namespace Velmor.Vusk;

/// <summary>Where a run keeps its sound engine, and where the entries' thread and the loudspeakers' take turns with it.</summary>
public sealed class SoundHost : IDisposable
{
    /// <summary>Moments of sound in a second.</summary>
    public const int Rate = 48000;

    Remainder remainder;

    /// <summary>Tells of an entry that failed by a fault of the engine.</summary>
    public event Action<string>? Failed;

    /// <summary>Where the paths of banks begin that lie inside the application's package.</summary>
    public string PackageFolder { get; set; } = "";

    /// <summary>Held for one entry or one block, so neither side waits longer than microseconds.</summary>
    internal Lock Turn { get; } = new();

    internal SoundEngine? Engine { get; set; }

    internal Reports Reports { get; } = new();

    /// <summary>Fills a stretch of sound, left and right in turn. The engine's time passes by this alone.</summary>
    public void Mix(Span<float> samples)
    {
        while (samples.Length >= 2)
        {
            var block = samples[..Math.Min(Block.Longest * 2, samples.Length & ~1)];
            lock (Turn)
            {
                if (Engine is { IsStill: false } engine) Mix(engine, block);
                else FallSilent(block);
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

    /// <summary>Who listens may fail too, and nothing must leave an entry.</summary>
    internal void Report(string fault)
    {
        try
        {
            Failed?.Invoke(fault);
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"{fault}\n{error}");
        }
    }

    void Mix(SoundEngine engine, Span<float> block)
    {
        engine.Mix(block);
        remainder = default;
        remainder.Add(new(block[^2], block[^1]));
    }

    // An engine can end in the middle of its sounds.
    void FallSilent(Span<float> block)
    {
        for (var i = 0; i < block.Length; i += 2) remainder.Next().CopyTo(block[i..]);
    }
}
