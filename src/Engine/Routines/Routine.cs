using System.Collections;

namespace Velmor.Engine;

/// <summary>A started routine: the handle by which it is waited for and stopped.</summary>
public sealed class Routine : IWaitable
{
    // The routine itself lies at the bottom, the nested one that it waits for above it, and so on.
    readonly List<IEnumerator> nested = [];

    internal Routine(IEnumerator steps, Component? owner)
    {
        nested.Add(steps);
        Owner = owner;
    }

    /// <summary>True when nothing more will run. What runs on after a routine has stopped itself is waited for too.</summary>
    public bool IsDone => nested.Count == 0;

    /// <summary>True when a step ended with an error, and the routine with it.</summary>
    public bool HasFailed { get; private set; }

    internal Component? Owner { get; }

    internal object? WaitsFor { get; private set; }

    internal bool IsStepping { get; private set; }

    /// <summary>The frame of the latest step: a wait for the next frame is a wait for another one than this.</summary>
    internal int SteppedInFrame { get; private set; }

    /// <summary>Runs the innermost routine up to its next wait; ended ones hand over to whoever waited for them.</summary>
    internal void Step(int frame)
    {
        IsStepping = true;
        SteppedInFrame = frame;
        try
        {
            while (nested.Count > 0)
            {
                var current = nested[^1];
                if (!current.MoveNext())
                {
                    nested.Remove(current);
                    // Whoever waited goes on in the same frame.
                    continue;
                }
                if (nested.Count == 0) break;
                WaitsFor = current.Current;
                if (WaitsFor is not IEnumerator inner) break;
                nested.Add(inner);
            }
        }
        catch
        {
            HasFailed = true;
            nested.Clear();
            throw;
        }
        finally
        {
            IsStepping = false;
            if (nested.Count == 0) WaitsFor = null;
        }
    }

    /// <summary>
    /// Ends the routine. One that is stopped from inside its own step loses only its outermost part: the code that is
    /// running, and whatever between it and the outermost part waits for it, still runs to its end.
    /// </summary>
    internal void Stop(bool completely)
    {
        if (IsStepping && !completely)
        {
            if (nested.Count > 1) nested.RemoveAt(0);
            else nested.Clear();
            return;
        }
        if (IsStepping)
        {
            // The running code finishes its step; nothing resumes it.
            nested.Clear();
            return;
        }
        for (var i = nested.Count - 1; i >= 0; i--) (nested[i] as IDisposable)?.Dispose();
        nested.Clear();
    }
}
