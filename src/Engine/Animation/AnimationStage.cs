namespace Velmor.Engine;

/// <summary>The animation part of a world's frame: first all poses are written, then the clip events run.</summary>
sealed class AnimationStage
{
    readonly List<IAnimated?> running = [];
    readonly ClipEvents events;
    readonly Log log;

    AnimationStage(World world)
    {
        log = world.Log;
        events = new ClipEvents(log);
        world.Join(FramePhase.Animation, Step);
    }

    internal static AnimationStage Of(World world) => world.GetOrAdd(static w => new AnimationStage(w));

    internal void Add(IAnimated animated) => running.Add(animated);

    // One may leave while the others are being stepped, so its place is only emptied.
    internal void Remove(IAnimated animated)
    {
        if (running.IndexOf(animated) is >= 0 and var at) running[at] = null;
    }

    void Step()
    {
        running.RemoveAll(static a => a is null);
        for (var i = 0; i < running.Count; i++)
        {
            try
            {
                running[i]?.Animate(events);
            }
            catch (Exception e)
            {
                log.Error($"{running[i]} can't be animated: {e}");
            }
        }
        events.Run();
    }
}
