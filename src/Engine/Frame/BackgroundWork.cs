using System.Collections.Concurrent;

namespace Velmor.Engine;

/// <summary>
/// Work that other threads do for the run, above all files. Results come back on the main thread at the beginning of a
/// frame, in the order in which the work was asked for.
/// </summary>
/// <param name="log">Where work that fails without a handler is told.</param>
/// <param name="framesWait">True lets each frame wait for all work under way, so that the same run gives the same result.</param>
public sealed class BackgroundWork(Log log, bool framesWait)
{
    readonly Queue<Job> jobs = [];
    readonly ConcurrentQueue<Action> posted = [];

    /// <summary>Each frame waits for all work under way, so that the same run gives the same result.</summary>
    public bool FramesWait => framesWait;

    /// <summary>Runs work on another thread and hands its result, or its error, to the main thread.</summary>
    public WorkResult<T> Run<T>(Func<T> work, Action<WorkResult<T>>? done = null)
    {
        var result = new WorkResult<T>();
        var task = Task.Run(work);

        // Or the rest of this frame would find an asset read in one run, and not yet in the next.
        if (framesWait) ((IAsyncResult)task).AsyncWaitHandle.WaitOne();
        jobs.Enqueue(new Job(task, () =>
        {
            result.Finish(task);
            if (result.Error is { } error && done is null) log.Error(error.ToString());
            done?.Invoke(result);
        }));
        return result;
    }

    /// <summary>Runs work without a result on another thread; a routine can wait for it.</summary>
    public IWaitable Run(Action work) => Run(() =>
    {
        work();
        return true;
    });

    /// <summary>Lets another thread run something on the main thread at the beginning of the next frame.</summary>
    public void Post(Action action) => posted.Enqueue(action);

    /// <summary>Holds the main thread until the next result is there, or none is due. False when the time has run out first.</summary>
    public bool WaitForNext(TimeSpan most) => !jobs.TryPeek(out var job) || ((IAsyncResult)job.Task).AsyncWaitHandle.WaitOne(most);

    internal void DeliverResults()
    {
        while (posted.TryDequeue(out var action)) Guard(action);
        while (jobs.TryPeek(out var job))
        {
            if (!job.Task.IsCompleted) return;
            jobs.Dequeue();
            Guard(job.Deliver);
        }
    }

    void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            log.Error(e.ToString());
        }
    }

    readonly record struct Job(Task Task, Action Deliver);
}

/// <summary>What background work will give; a routine can wait for it.</summary>
public sealed class WorkResult<T> : IWaitable
{
    public bool IsDone { get; private set; }

    /// <summary>Why the work failed; null while it runs and when it succeeded.</summary>
    public Exception? Error { get; private set; }

    /// <summary>The result; the type's default until the work is done or when it failed.</summary>
    public T? Value { get; private set; }

    internal void Finish(Task<T> task)
    {
        IsDone = true;
        if (task.IsCompletedSuccessfully) Value = task.Result;
        else Error = task.Exception?.InnerException ?? new OperationCanceledException();
    }
}
