using System.Collections;

namespace Velmor.Engine;

/// <summary>Steps all started routines once a frame, in the order in which they were started.</summary>
public sealed class RoutineScheduler(Clock clock, Log log)
{
    readonly List<Routine> running = [];

    /// <summary>Starts a routine; its first step runs inside this call. Without an owner it lives as long as the run.</summary>
    public Routine Start(IEnumerator steps, Component? owner = null) => Start(steps, owner, null);

    /// <summary>The same, but hands the handle over before the first step runs.</summary>
    public Routine Start(IEnumerator steps, Component? owner, Action<Routine>? beforeFirstStep)
    {
        var routine = new Routine(steps, owner);
        running.Add(routine);
        beforeFirstStep?.Invoke(routine);
        Step(routine);
        return routine;
    }

    /// <summary>
    /// Stops a routine with everything nested in it. Code that stops its own routine runs on to its end, and so does
    /// whatever waits for it inside the routine, except the routine's outermost part.
    /// </summary>
    public void Stop(Routine? routine)
    {
        if (routine is not null) Stop(routine, completely: false);
    }

    /// <summary>Stops all routines of a component; even running code isn't resumed.</summary>
    public void StopAll(Component owner)
    {
        for (var i = 0; i < running.Count; i++)
            if (ReferenceEquals(running[i].Owner, owner)) Stop(running[i], completely: true);
    }

    internal void StepAll()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = running[i];
            if (routine.SteppedInFrame == clock.Frame) continue;
            if (routine.WaitsFor == Wait.FrameEnd || routine.WaitsFor is IWaitable { IsDone: false }) continue;
            Step(routine);
        }
        running.RemoveAll(static r => r.IsDone);
    }

    internal void StepFrameEnd()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
            if (running[i].WaitsFor == Wait.FrameEnd) Step(running[i]);
    }

    void Step(Routine routine)
    {
        if (routine.IsDone || routine.IsStepping) return;
        try
        {
            routine.Step(clock.Frame);
        }
        catch (Exception e)
        {
            Report(routine, e);
        }
    }

    void Stop(Routine routine, bool completely)
    {
        try
        {
            routine.Stop(completely);
        }
        catch (Exception e)
        {
            // Whoever stops several routines has to reach them all.
            Report(routine, e);
        }
    }

    void Report(Routine routine, Exception e) =>
        log.Error($"A routine of {routine.Owner?.Name ?? "the run"} ended with an error: {e}");
}
