using R3;

namespace Velmor.Engine;

/// <summary>Lets event streams follow a world's clocks and end with its components.</summary>
public static class StreamExtensions
{
    extension(World world)
    {
        /// <summary>The frames, for streams that count them.</summary>
        public FrameProvider Frames => world.GetOrAdd(static w => new WorldFrames(w));

        /// <summary>One of the clocks, for streams that wait for seconds.</summary>
        public TimeProvider Time(TimeKind kind = TimeKind.Game) => new WorldTime(world.Clock, kind, world.Frames);
    }

    /// <summary>Ends a subscription when the component is destroyed.</summary>
    public static T EndWith<T>(this T subscription, Component component) where T : IDisposable
    {
        component.Own(subscription);
        return subscription;
    }
}
