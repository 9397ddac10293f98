using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.CoreBridge;

/// <summary>
/// The core's requests that take several frames. It gets the number of a task at once and asks later whether the task is complete.
/// </summary>
public sealed class OrvelAsyncTaskController : SingletonSkribFast<OrvelAsyncTaskController>
{
    readonly List<LoadQueue> usingQueue = [];
    long asyncId;

    /// <summary>Some task is under way.</summary>
    public static bool IsBusy => Instance is { usingQueue.Count: > 0 };

    /// <summary>Starts a routine as a task and answers its number: 1, 2, 3 and so on.</summary>
    public static long RegisterOperation(IEnumerator routine) => Instance?.Start(routine) ?? 0;

    /// <summary>Whether no such task is under way. One that has just ended or was cancelled counts until the end of the frame.</summary>
    public static bool IsCompleted(long id) => Instance?.Find(id) == null;

    public static void Cancel(long id)
    {
        if (Instance is { } tasks && tasks.Find(id) is { } task)
            tasks.Stop(task);
    }

    // A task that failed, could not even start or was stopped with its script is over, too: the core would wait for it for ever.
    protected override void OnLateFrame() => usingQueue.RemoveAll(static task => task.IsOver || task.Handle is null or { IsDone: true });

    long Start(IEnumerator routine)
    {
        var task = new LoadQueue(++asyncId);
        usingQueue.Add(task);
        task.Steps = RunToEnd(task, routine);
        task.Handle = StartYieldo(task.Steps, YieldoManager.DisposeMask.OnBreakPlaying);
        return task.Id;
    }

    void Stop(LoadQueue task)
    {
        StopYieldo(task.Steps!);
        task.IsOver = true;
    }

    LoadQueue? Find(long id)
    {
        foreach (var task in usingQueue)
            if (task.Id == id)
                return task;
        return null;
    }

    static IEnumerator RunToEnd(LoadQueue task, IEnumerator routine)
    {
        yield return routine;
        task.IsOver = true;
    }

    sealed class LoadQueue(long id)
    {
        public long Id => id;

        public IEnumerator? Steps { get; set; }

        public Routine? Handle { get; set; }

        public bool IsOver { get; set; }
    }
}
