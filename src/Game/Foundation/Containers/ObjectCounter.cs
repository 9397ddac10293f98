/*
 * Keeps a count for each T in the current run, raised on enabling and lowered on disabling.
 */
using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Counts the working components of a class.</summary>
public abstract class ObjectCounter<T> : Component where T : ObjectCounter<T>
{
    public static int CurrentCount => Run.Current.Get<Counter>().Count;

    /// <summary>
    /// A subclass that overrides this or OnDisabled must call the base, or the count drifts.
    /// </summary>
    protected override void OnEnabled() => Run.Current.Get<Counter>().Count++;

    protected override void OnDisabled() => Run.Current.Get<Counter>().Count--;

    sealed class Counter
    {
        internal int Count;
    }
}
