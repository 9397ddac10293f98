namespace Velmor.Engine;

/// <summary>Advances all tweens of a world, once a frame after the components' frame hooks.</summary>
sealed class Tweens
{
    readonly World world;
    readonly List<Tween> running = [];
    double realTime;

    Tweens(World world)
    {
        this.world = world;
        realTime = world.Clock.RealTime;
        world.Join(FramePhase.Frame, Step);
    }

    internal static Tweens Of(World world) => world.GetOrAdd(static w => new Tweens(w));

    internal T Add<T>(T tween) where T : Tween
    {
        tween.BegunIn = world.Clock.Frame;
        if (!running.Contains(tween)) running.Add(tween);
        return tween;
    }

    void Step()
    {
        var real = world.Clock.RealTime - realTime;
        realTime = world.Clock.RealTime;
        for (var i = 0; i < running.Count; i++)
        {
            var tween = running[i];
            if (!tween.IsPlaying || tween.IsInSequence || tween.BegunIn == world.Clock.Frame) continue;
            try
            {
                tween.Advance(tween.Clock switch { TimeKind.Game => world.Clock.Delta, TimeKind.Unscaled => Clock.Step, _ => real });
            }
            catch (Exception e)
            {
                tween.Kill();
                world.Log.Error($"A tween of {tween.Owner.Name} ended with an error: {e}");
            }
        }
        running.RemoveAll(static t => t.IsDone || t.IsInSequence);
    }
}
