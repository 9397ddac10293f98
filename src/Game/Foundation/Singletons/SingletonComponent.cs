using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>
/// What both kinds of single components share: the first one of a class that is created stays the one, later ones remove
/// themselves, and routines go into the routine table.
/// </summary>
public abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>
{
    /// <summary>Ends all jobs of this component's object, also those that other components on it started.</summary>
    public void StopAllYieldos() => YieldoManager.StopAllYieldo(Owner);

    public Routine? StartYieldo(IEnumerator routine, YieldoManager.DisposeMask mask = YieldoManager.DisposeMask.OnComplete) =>
        YieldoManager.RegisterYieldo(Owner, routine, mask);

    public void StopYieldo(IEnumerator routine) => YieldoManager.StopYieldo(routine);

    public void StopYieldo(Routine? routine) => YieldoManager.StopYieldo(routine);

    /// <summary>True when this is the one component of its class; a later one removes itself.</summary>
    protected bool CheckInstance()
    {
        var state = Run.Current.Get<SingletonState<T>>();
        if (state.Instance == null) state.Instance = (T)this;
        if (state.Instance == this) return true;
        Destroy();
        return false;
    }

    protected override void OnCreated() => CheckInstance();

    protected override void OnDestroyed()
    {
        var state = Run.Current.Get<SingletonState<T>>();
        if (state.Instance != this) return;
        state.IsDestroyed = true;
        // Others may still ask for it while it ends. Afterwards it would only keep its whole scene in memory.
        World.Work.Post(state.ForgetTheDead);
    }

    /// <summary>False when it has to be looked for.</summary>
    private protected static bool Knows(out T? one)
    {
        var state = Run.Current.Get<SingletonState<T>>();
        one = state.Instance.OrNull();
        // Once it has ended nobody is looked for: only a new one that is created takes its place.
        return one is not null || state.IsDestroyed;
    }

    /// <summary>Keeps what was found, or tells once that there is none.</summary>
    /// <param name="complaint">Only made when it is told: a type makes its name anew after each collection of memory.</param>
    private protected static T? Note(T? found, Func<string> complaint)
    {
        var state = Run.Current.Get<SingletonState<T>>();
        state.Instance = found;
        if (found is not null || state.IsMissed) return found;
        state.IsMissed = true;
        Current.Log.Warning(complaint());
        return null;
    }
}

sealed class SingletonState<T> where T : Component
{
    internal T? Instance { get; set; }

    internal bool IsDestroyed { get; set; }

    internal void ForgetTheDead() => Instance = Instance.OrNull();

    /// <summary>It was looked for in vain, and that was told.</summary>
    internal bool IsMissed { get; set; }
}
