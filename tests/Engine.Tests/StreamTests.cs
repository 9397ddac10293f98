/*
 * Checks three helpers that work over time: R3 streams bound to a world's clocks, a component pool
 * and a curve. The tests drive the world by hand with Step, where a frame lasts a thirtieth of a
 * second, so due times can be given as frame numbers.
 */
using R3;

namespace Velmor.Engine.Tests;

public class StreamTests
{
    readonly World world = new(new FrameTime());
    readonly List<string> calls = [];

    [Fact]
    public void Streams_follow_frames_and_seconds_of_their_world_until_their_component_ends()
    {
        var owner = world.AddObject("owner").Add<CharacterController>();
        Observable.TimerFrame(5, world.Frames).Subscribe(_ => calls.Add($"frames {world.Clock.Frame}")).EndWith(owner);
        Observable.Timer(TimeSpan.FromSeconds(0.2), world.Time()).Subscribe(_ => calls.Add($"seconds {world.Clock.Frame}")).EndWith(owner);
        Observable.Interval(TimeSpan.FromSeconds(0.3), world.Time(TimeKind.Real)).Subscribe(_ => calls.Add($"interval {world.Clock.Frame}"))
            .EndWith(owner);
        // Game time stands still for four frames, so its 0.2 seconds (6 frames) end at frame 10.
        // Frame counting and real time go on, which gives frame 5 and, every 0.3 seconds, frames 9
        // and 18.
        world.Clock.Scale = 0;
        Step(4);
        world.Clock.Scale = 1;
        Step(16);
        Assert.Equal(["frames 5", "interval 9", "seconds 10", "interval 18"], calls);
        owner.Destroy();
        // The interval would be due again at frames 27 and 36, so 20 more frames would show a
        // subscription that outlived its component.
        Step(20);
        Assert.Equal(4, calls.Count);
    }

    [Fact]
    public void A_pool_fills_over_several_frames_and_uses_its_objects_again()
    {
        var pool = new Pool(world);
        world.Routines.Start(pool.Preload(5, eachFrame: 2));
        // The routine runs up to its first wait inside Start, so two objects exist before any
        // frame. The next frames add two and then one.
        Assert.Equal(2, pool.IdleCount);
        Step(3);
        Assert.Equal((5, 5), (pool.IdleCount, pool.Made));
        var rented = Enumerable.Range(0, 6).Select(_ => pool.Rent()).ToList();
        Assert.Equal((0, 6), (pool.IdleCount, pool.Made));
        Assert.All(rented, c => Assert.True(c.Owner.IsActive));
        pool.Return(rented[3]);
        Assert.False(rented[3].Owner.IsActive);
        Assert.Same(rented[3], pool.Rent());
        pool.Return(rented[0]);
        // Destroys an object while it lies idle in the pool. Rent must pass over it and hand out a
        // living one.
        rented[0].Owner.DestroyNow();
        Assert.False(pool.Rent().IsDestroyed);
    }

    [Fact]
    public void A_curve_passes_its_keys_with_their_slopes()
    {
        var curve = new Curve(new CurveKey(0, 0, SlopeAfter: 2), new CurveKey(2, 4, SlopeBefore: 2), new CurveKey(3, 0));
        // Outside the keys the end values hold. Between 0 and 2 both slopes are 2, which gives a
        // straight line, so 1 yields 2. Between 2 and 3 no slopes are given, and half-way lies the
        // mean of 4 and 0.
        Assert.Equal([0, 2, 4, 2, 0], new[] { -1f, 1, 2, 2.5f, 9 }.Select(curve.At));
    }

    void Step(int frames)
    {
        for (var i = 0; i < frames; i++) world.StepFrame(draw: false);
    }

    sealed class Pool(World world) : ComponentPool<CharacterController>
    {
        public int Made { get; private set; }

        protected override CharacterController CreateInstance()
        {
            Made++;
            return world.AddObject("pooled").Add<CharacterController>();
        }
    }
}
