using Velmor.Engine;

namespace Velmor.Game.Sound;

/// <summary>Tells the log, once each, of sounds and music that were asked for and can't be played.</summary>
public sealed class MissingSounds(World world)
{
    readonly HashSet<(AudioManager.SoundType, int)> reported = [];

    /// <summary>How much it matters that something stays silent.</summary>
    public LogLevel Level { get; set; } = LogLevel.Warning;

    /// <summary>Those of the world.</summary>
    public static MissingSounds Of(World world) => world.GetOrAdd(static w => new MissingSounds(w));

    internal void Report(AudioManager.SoundType type, int number)
    {
        // Before the banks are there, nothing can sound.
        if (AudioManager.Instance is { IsInit: true } && reported.Add((type, number)))
            world.Log.Write(Level, $"{type} {number} can't be played: it isn't loaded");
    }
}
