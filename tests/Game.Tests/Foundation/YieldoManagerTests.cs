/*
 * Checks how YieldoManager keeps its table of running jobs: when a job takes a slot, which events
 * stop it, and when the slot is free again. Jobs are registered with an optional owner and a
 * DisposeMask, and the number in GetCurrentJobName serves as the count of occupied slots. Most
 * jobs here are endless, so a job that is done must have been stopped.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using static Velmor.Game.Foundation.YieldoManager;

namespace Velmor.Game.Tests.Foundation;

public class YieldoManagerTests : TestRun
{
    static YieldoManager Table => YieldoManager.Instance!;
    readonly List<string> steps = [];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_job_that_raises_the_event_in_its_own_mask_runs_on_to_its_end(bool inItsFirstStep)
    {
        IEnumerator Change()
        {
            // Without this pause the event is raised while RegisterYieldo is still running the
            // first step; with it, the event comes in a later frame, when the job already has its
            // slot.
            if (!inItsFirstStep) yield return null;
            steps.Add("change");
            yield return Announce();
            steps.Add("changed");
            yield return null;
            steps.Add("end");
        }
        IEnumerator Announce()
        {
            OrvelEngine.AnnounceChangeScript();
            yield return null;
            steps.Add("announced");
        }
        IEnumerator WaitFor(Routine? job)
        {
            yield return job;
            steps.Add("waited");
        }
        // OnLoadScript is the flag that AnnounceChangeScript acts on, so the job raises the very
        // event that would stop it.
        const DisposeMask mask = DisposeMask.OnLoadScript | DisposeMask.OnResetGame | DisposeMask.OnTimeoutNetwork;
        World.Routines.Start(WaitFor(RegisterYieldo(null, Change(), mask)));
        // In the first case the job has already left the table when RegisterYieldo returns, though
        // it goes on running. In the second it still holds a slot.
        Assert.Equal("Jobs #" + (inItsFirstStep ? 0 : 1) + " : ", Table.GetCurrentJobName());
        Frames(5);
        // The inner routine, the job and the one waiting for it all reach their ends, so leaving
        // the table does not break the chain.
        Assert.Equal(["change", "announced", "changed", "end", "waited"], steps);
        Assert.Equal("Jobs #0 : ", Table.GetCurrentJobName());
    }

    [Theory]
    [InlineData("script", new[] { 2, 10, 14, 26 })]
    [InlineData("world map", new[] { 4, 12, 14 })]
    [InlineData("title", new[] { 8, 10, 12, 14, 26 })]
    public void An_event_stops_the_jobs_that_name_it(string what, int[] stopped)
    {
        // Masks add up flags: the script event stops those with 2, the world map those with 4 and
        // the title those with 8. For example 26 = 16 + 8 + 2 ends on script and title but not on
        // the world map, and 1, 16 and 32 end on none of the three.
        int[] masks = [1, 2, 4, 8, 10, 12, 14, 16, 26, 32];
        var jobs = masks.Select(mask => RegisterYieldo(null, Forever(), (DisposeMask)mask)!).ToList();
        Action raise = what switch
        {
            "script" => OrvelEngine.AnnounceChangeScript,
            "world map" => OrvelEngine.AnnounceLoadWorldmap,
            _ => Table.OnResetGame,
        };
        raise();
        Assert.Equal(stopped, masks.Where((_, i) => jobs[i].IsDone));
    }

    [Fact]
    public void The_65th_job_is_complained_of_but_runs()
    {
        var jobs = Enumerable.Range(0, 65).Select(_ => RegisterYieldo(null, Forever(), DisposeMask.OnComplete)).ToList();
        // There are 64 slots, numbered 0 to 63. The next job is reported with the count before it,
        // yet it is started and counted, hence #65 afterwards.
        Assert.Equal(["Job配列不足. Jobs #64 : "], Complaints);
        Assert.Equal("Jobs #65 : ", Table.GetCurrentJobName());
        StopYieldo(jobs[64]);
        // Together with the job beyond the limit this leaves 63, so the next registration brings
        // the count to 64 and causes no second complaint.
        StopYieldo(jobs[3]);
        Assert.Equal([3, 64], Enumerable.Range(0, 65).Where(i => jobs[i]!.IsDone));
        RegisterYieldo(null, Forever(), DisposeMask.OnComplete);
        Assert.Equal("Jobs #64 : ", Table.GetCurrentJobName());
        Assert.Single(Complaints);
    }

    [Fact]
    public void Jobs_end_with_their_owner_and_a_failed_one_frees_its_slot()
    {
        IEnumerator Fail()
        {
            yield return null;
            throw new InvalidOperationException("broken");
        }
        var owner = World.AddObject("owner");
        // Even a job marked Infinity ends with its owner.
        var owned = new[] { DisposeMask.Infinity, DisposeMask.OnComplete }.Select(m => RegisterYieldo(owner, Forever(), m)).ToList();
        var free = RegisterYieldo(null, Forever(), DisposeMask.OnComplete);
        RegisterYieldo(null, Fail(), DisposeMask.OnComplete);
        owner.DestroyNow();
        Frames(2);
        Assert.All(owned, job => Assert.True(job!.IsDone));
        Assert.False(free!.IsDone);
        // Two jobs went with the owner and one by its exception, so only the job without an owner
        // still counts.
        Assert.Equal("Jobs #1 : ", Table.GetCurrentJobName());
        Assert.Contains("broken", Complaints.Single());
    }

    [Fact]
    public void The_same_routine_can_stand_in_two_slots_and_stops_in_both()
    {
        // Both registrations share one enumerator object, so stopping by enumerator has to search
        // the whole table and not end at the first match.
        var routine = Forever();
        var jobs = new[] { RegisterYieldo(null, routine, DisposeMask.OnComplete), RegisterYieldo(null, routine, DisposeMask.OnComplete) };
        StopYieldo(routine);
        Assert.All(jobs, job => Assert.True(job!.IsDone));
    }

    /// <summary>
    /// Never ends by itself, so IsDone can only become true from outside.
    /// </summary>
    static IEnumerator Forever()
    {
        while (true) yield return null;
    }
}
