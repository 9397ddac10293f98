/*
 * Checks when routines advance, how they end, and how background results come back. Each test
 * starts iterators that note their progress in the shared list steps, moves the world on with
 * Frames, and compares the list. Its order is therefore the order in which the code ran.
 */
using System.Collections;

namespace Velmor.Engine.Tests;

public class RoutineTests
{
    readonly World world = new(new FrameTime());
    readonly List<string> steps = [];

    [Fact]
    public void The_first_step_runs_inside_the_start_call_and_the_next_a_frame_later()
    {
        IEnumerator Steps()
        {
            steps.Add("one");
            yield return null;
            steps.Add("two");
            // The nested part starts in this same frame and runs to its first yield. When it ends
            // a frame later, this part goes on at once, so "three" and "four" share a frame.
            yield return Nested();
            steps.Add("four");
        }
        IEnumerator Nested()
        {
            yield return null;
            steps.Add("three");
        }
        var routine = world.Routines.Start(Steps());
        Assert.Equal(["one"], steps);
        Frames(1);
        Assert.Equal(["one", "two"], steps);
        Frames(1);
        Assert.Equal(["one", "two", "three", "four"], steps);
        Assert.True(routine.IsDone);
    }

    [Fact]
    public void Game_time_waits_stand_still_in_a_pause_and_real_time_goes_on()
    {
        IEnumerator Steps(IWaitable wait, string name)
        {
            yield return wait;
            steps.Add(name);
        }
        // A scale of 0 stops game time only.
        world.Clock.Scale = 0;
        world.Routines.Start(Steps(Wait.Seconds(world.Clock, 0.5f), "game"));
        world.Routines.Start(Steps(Wait.RealSeconds(world.Clock, 0.5f), "real"));
        // Fourteen frames must fall short of half a second and the fifteenth must reach it.
        Frames(14);
        Assert.Empty(steps);
        Frames(1);
        Assert.Equal(["real"], steps);
        world.Clock.Scale = 1;
        // The game wait needs its full fifteen frames now, as nothing was counted during the
        // pause.
        Frames(15);
        Assert.Equal(["real", "game"], steps);
    }

    [Fact]
    public void Code_that_stops_its_own_routine_runs_on_but_the_outermost_part_ends()
    {
        Routine? handle = null;
        IEnumerator Outermost()
        {
            yield return Between();
            steps.Add("outermost");
        }
        IEnumerator Between()
        {
            yield return Innermost();
            steps.Add("between");
        }
        IEnumerator Innermost()
        {
            // Start runs the first step before it returns, so without this yield the handle would
            // still be null at the Stop below.
            yield return null;
            world.Routines.Stop(handle);
            yield return null;
            steps.Add("innermost");
        }
        handle = world.Routines.Start(Outermost());
        Frames(5);
        // The two inner parts run to their end after the stop, but the outermost is not resumed.
        Assert.Equal(["innermost", "between"], steps);
        Assert.True(handle.IsDone);
    }

    [Theory]
    [InlineData("stop")]
    [InlineData("deactivate")]
    [InlineData("destroy")]
    public void A_routine_ends_from_outside_with_all_that_is_nested(string how)
    {
        var owner = world.AddObject("owner").Add<Owner>();
        IEnumerator Endless()
        {
            try
            {
                while (true) yield return null;
            }
            finally
            {
                // Reached only when the iterator is disposed, as the loop has no end of its own.
                steps.Add("left");
            }
        }
        IEnumerator Outer()
        {
            yield return Endless();
        }
        var routine = owner.StartRoutine(Outer());
        Frames(2);
        Action end = how switch
        {
            "stop" => () => world.Routines.Stop(routine),
            "deactivate" => () => owner.Owner.Active = false,
            _ => () => owner.Owner.DestroyNow(),
        };
        end();
        Assert.True(routine.IsDone);
        // No frame is stepped after the end, so the nested finally block must have run within the
        // ending call itself.
        Assert.Equal(["left"], steps);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_waits_for_a_part_cleans_up_when_that_fails_or_ends_its_own_object(bool fails)
    {
        var owner = world.AddObject("owner").Add<Owner>();
        IEnumerator Outer()
        {
            try
            {
                yield return Inner();
            }
            finally
            {
                steps.Add("cleaned up");
            }
        }
        IEnumerator Inner()
        {
            yield return null;
            if (fails) throw new InvalidOperationException("broken");
            owner.Owner.DestroyNow();
            steps.Add("ended the object");
            // Destroying the object lets the running code get as far as this yield but not beyond
            // it, so "went on" must be missing from the list.
            yield return null;
            steps.Add("went on");
        }
        var routine = owner.StartRoutine(Outer());
        Frames(3);
        Assert.Equal(fails ? ["cleaned up"] : ["ended the object", "cleaned up"], steps);
        // Only an exception counts as a failure; a destroyed owner leaves the routine done but not
        // failed.
        Assert.Equal((true, fails), (routine.IsDone, routine.HasFailed));
    }

    [Fact]
    public void Results_of_background_work_arrive_in_order_before_the_frame()
    {
        var slow = world.Work.Run(() => 1, _ => steps.Add("first"));
        // An exception in the work does not escape from the frame but reaches the callback as
        // Error.
        world.Work.Run<int>(() => throw new IOException("gone"), r => steps.Add(r.Error!.Message));
        // The work takes an unknown time, so frames are stepped until both callbacks have run.
        // After 30 seconds the wait gives up and the assertion below fails.
        SpinWait.SpinUntil(
            () =>
            {
                Frames(1);
                return steps.Count == 2;
            },
            TimeSpan.FromSeconds(30));
        Assert.Equal(["first", "gone"], steps);
        Assert.Equal(1, slow.Value);
    }

    void Frames(int count)
    {
        for (var i = 0; i < count; i++) world.StepFrame(draw: false);
    }

    /// <summary>
    /// Ties a routine to a scene object, so that deactivating or destroying the object ends it.
    /// </summary>
    sealed class Owner : Component;
}
