using System.Numerics;
using Velmor.Boundary;
using Velmor.Game.Sound;
using Velmor.Vusk;

namespace Velmor.Scenarios.Sound;

/// <summary>The started game with its real sound engine, in a scene where nothing sounds.</summary>
public abstract class SoundRun : IDisposable
{
    protected const int River = 4001, Swing = 2001;

    protected readonly GameRun run = new();

    protected SoundRun() => run.Boot();

    public void Dispose() => run.Dispose();

    protected void Do(Action<AudioManager> action) => run.Do(_ => action(AudioManager.Instance!));

    protected T Ask<T>(Func<AudioManager, T> question) => run.Client.Ask(_ => question(AudioManager.Instance!));

    /// <summary>How loud the next half second is on the left (X) and on the right (Y).</summary>
    protected Vector2 Listen() => run.Client.Ask(_ =>
    {
        var samples = new float[SoundHost.Rate];
        Run.Current.Get<SoundHost>().Mix(samples);
        var power = samples.Chunk(2).Aggregate(Vector2.Zero, (sum, moment) => sum + new Vector2(moment) * new Vector2(moment));
        return Vector2.SquareRoot(power / (samples.Length / 2));
    });

    protected static unsafe void Order<T>(Action<nint> callback, T record) where T : unmanaged => callback((nint)(&record));

    protected static unsafe int Answer<T>(Func<nint, int> callback, T record) where T : unmanaged => callback((nint)(&record));
}
