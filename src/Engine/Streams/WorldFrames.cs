using R3;

namespace Velmor.Engine;

/// <summary>
/// The frames of a world as the clock of event streams: <c>Observable.TimerFrame(5, World.Frames)</c>. Everything that
/// follows it runs on the main thread, after the components' frame hooks.
/// </summary>
sealed class WorldFrames : FrameProvider
{
    readonly World world;
    readonly List<IFrameRunnerWorkItem?> items = [];

    internal WorldFrames(World world)
    {
        this.world = world;
        world.Join(FramePhase.Frame, Step);
    }

    public override long GetFrameCount() => world.Clock.Frame;

    public override void Register(IFrameRunnerWorkItem callback) => items.Add(callback);

    void Step()
    {
        // What is registered on the way has its first turn in the next frame.
        var count = items.Count;
        for (var i = 0; i < count; i++)
        {
            try
            {
                if (items[i] is { } item && !item.MoveNext(world.Clock.Frame)) items[i] = null;
            }
            catch (Exception e)
            {
                items[i] = null;
                world.Log.Error($"A stream of frames ended with an error: {e}");
            }
        }
        items.RemoveAll(static item => item is null);
    }
}
