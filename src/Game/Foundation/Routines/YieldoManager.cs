using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>
/// The table of work that takes several frames. A job ends with its routine, with its owner, when it is stopped, or when one
/// of the events in its mask happens.
/// </summary>
public sealed class YieldoManager : SingletonSkribFast<YieldoManager>
{
    const int DEFAULT_JOB_COUNT = 64;

    readonly List<Job> jobs = [.. Enumerable.Range(0, DEFAULT_JOB_COUNT).Select(_ => new Job())];

    /// <summary>The events that end a job.</summary>
    [Flags]
    public enum DisposeMask
    {
        /// <summary>No event: the job ends with its routine.</summary>
        OnComplete = 1,
        OnLoadScript = 2,
        OnLoadWorldmap = 4,
        /// <summary>The title screen comes up.</summary>
        OnResetGame = 8,
        OnBreakPlaying = OnLoadScript | OnLoadWorldmap | OnResetGame,
        OnTimeoutNetwork = 16,
        /// <summary>No event.</summary>
        Infinity = 32,
    }

    /// <summary>Numbers the bits of <see cref="DisposeMask"/>.</summary>
    public enum DisposeFlag
    {
        OnComplete,
        OnLoadScript,
        OnLoadWorldmap,
        OnResetGame,
        OnTimeoutNetwork,
        Infinity,
    }

    /// <summary>
    /// Starts a job, whose first step runs inside this call. A full table complains, and grows.
    /// </summary>
    /// <param name="owner">The job ends with this object; without one, with the table.</param>
    public static Routine? RegisterYieldo(SceneObject? owner, IEnumerator? routine, DisposeMask mask) =>
        Instance?.Start(owner, routine, mask);

    /// <summary>Stops all jobs of an object.</summary>
    public static void StopAllYieldo(SceneObject? owner)
    {
        if (owner.Exists()) Instance?.Stop(job => ReferenceEquals(job.Owner, owner));
    }

    public static new void StopYieldo(IEnumerator? routine)
    {
        if (routine is not null) Instance?.Stop(job => ReferenceEquals(job.Steps, routine));
    }

    public static new void StopYieldo(Routine? handle)
    {
        if (handle is not null) Instance?.Stop(job => ReferenceEquals(job.Handle, handle));
    }

    /// <summary>The title screen has come up.</summary>
    public void OnResetGame() => KillYieldo(DisposeMask.OnResetGame);

    public void OnTimeoutNetwork() => KillYieldo(DisposeMask.OnTimeoutNetwork);

    /// <summary>"Jobs #" and how many there are.</summary>
    public string GetCurrentJobName() => $"Jobs #{jobs.Count(j => j.IsRunning)} : ";

    protected override void OnCreated()
    {
        base.OnCreated();
        var breaks = Run.Current.Get<PlayBreaks>();
        breaks.ScriptChanges += OnChangeScript;
        breaks.WorldMapLoads += OnLoadWorldmap;
        breaks.TitleCreated += OnResetGame;
    }

    protected override void OnDestroyed()
    {
        var breaks = Run.Current.Get<PlayBreaks>();
        breaks.ScriptChanges -= OnChangeScript;
        breaks.WorldMapLoads -= OnLoadWorldmap;
        breaks.TitleCreated -= OnResetGame;
        base.OnDestroyed();
    }

    void OnChangeScript() => KillYieldo(DisposeMask.OnLoadScript);

    void OnLoadWorldmap() => KillYieldo(DisposeMask.OnLoadWorldmap);

    void KillYieldo(DisposeMask mask) => Stop(job => (job.Mask & mask) != 0);

    Routine? Start(SceneObject? owner, IEnumerator? steps, DisposeMask mask)
    {
        var job = jobs.Find(static j => !j.IsRunning) ?? AddSlot();
        var living = owner.OrNull() ?? Owner;
        living.GetOrAdd<OnDestroyHandler>().AddOnDestroyCallback(StopAllYieldo);
        // The first step may already end the job, or raise the event that does: so the slot is filled before it.
        return World.Routines.Start(Wrap(job, steps), this, handle => job.Fill(living, steps, mask, handle));
    }

    /// <summary>Few who start a job could do without it: a core that has asked for a screen would wait for ever.</summary>
    Job AddSlot()
    {
        World.Log.Error($"Job配列不足. {GetCurrentJobName()}");
        var job = new Job();
        jobs.Add(job);
        return job;
    }

    /// <summary>
    /// Only this wrapper is stopped with its job. A routine that raises the event in its own mask thereby runs on to its end:
    /// the changes of the script and of the map rely on it.
    /// </summary>
    static IEnumerator Wrap(Job job, IEnumerator? steps)
    {
        yield return steps;
        job.Clear();
    }

    void Stop(Predicate<Job> which)
    {
        // What ends may start something else, which may add a slot.
        for (var slot = 0; slot < jobs.Count; slot++)
        {
            var job = jobs[slot];
            if (!job.IsRunning || !which(job)) continue;
            var handle = job.Handle;
            job.Clear();
            World.Routines.Stop(handle);
        }
    }

    sealed class Job
    {
        internal SceneObject? Owner { get; private set; }

        internal IEnumerator? Steps { get; private set; }

        internal DisposeMask Mask { get; private set; }

        internal Routine? Handle { get; private set; }

        /// <summary>A routine that failed has ended without clearing its slot.</summary>
        internal bool IsRunning => Handle is { IsDone: false };

        internal void Fill(SceneObject? owner, IEnumerator? steps, DisposeMask mask, Routine? handle)
        {
            Owner = owner;
            Steps = steps;
            Mask = mask;
            Handle = handle;
        }

        internal void Clear() => Fill(null, null, 0, null);
    }
}
