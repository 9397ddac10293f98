using System.Collections;

namespace Velmor.Engine;

/// <summary>A started routine: the handle by which it is waited for and stopped.</summary>
public sealed class Routine : IWaitable
{
    // The routine itself lies at the bottom, the nested one that it waits for above it, and so on.
    readonly List<IEnumerator> nested = [];
    readonly List<IEnumerator> stoppedInStep = [];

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
            Advance();
        }
        catch
        {
            HasFailed = true;
            throw;
        }
        finally
        {
            IsStepping = false;
            if (HasFailed) Leave(nested);
            if (nested.Count == 0) WaitsFor = null;
            Leave(stoppedInStep);
        }
    }

    /// <summary>
    /// Ends the routine. One that is stopped from inside its own step loses only its outermost part: the code that is
    /// running, and whatever between it and the outermost part waits for it, still runs to its end.
    /// </summary>
    internal void Stop(bool completely)
    {
        if (!IsStepping)
        {
            Leave(nested);
            return;
        }
        // The running code finishes its step first, also where nothing resumes it.
        var count = completely ? nested.Count : Math.Min(nested.Count, 1);
        stoppedInStep.AddRange(nested[..count]);
        nested.RemoveRange(0, count);
    }

    void Advance()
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

    /// <summary>Ends parts of the routine, the innermost first. Each cleans up after itself in its finally blocks.</summary>
    static void Leave(List<IEnumerator> parts)
    {
        if (parts.Count == 0) return;
        var part = parts[^1];
        parts.RemoveAt(parts.Count - 1);
        try
        {
            (part as IDisposable)?.Dispose();
        }
        finally
        {
            Leave(parts);
        }
    }
}
