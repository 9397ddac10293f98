namespace Velmor.Boundary;

/// <summary>
/// One client from start to quit. It owns everything that code reaches through a static, so nothing outlives it and several
/// runs can be stepped in turn in one process.
/// </summary>
public sealed class Run : IDisposable
{
    [ThreadStatic] static Run? current;
    static int slots;

    readonly Stack<object> made = new();
    object?[] parts = new object?[64];
    bool ended;

    /// <summary>The run that this thread works for.</summary>
    public static Run Current => current ?? throw new InvalidOperationException("No run is current on this thread.");

    /// <summary>Whether this thread works for a run.</summary>
    public static bool HasCurrent => current != null;

    /// <summary>Makes this run current until the answer is disposed; then the former one is current again.</summary>
    public Scope MakeCurrent()
    {
        var scope = new Scope(current);
        current = this;
        return scope;
    }

    /// <summary>The run's one T, made on first use if it has a plain constructor.</summary>
    public T Get<T>() where T : class
    {
        int slot = Slot<T>.Index;
        return slot < parts.Length && parts[slot] is { } part ? (T)part : Put(Make<T>());
    }

    /// <summary>Gives the run its one T, for parts whose constructor needs something.</summary>
    public T Put<T>(T part) where T : class
    {
        ObjectDisposedException.ThrowIf(ended, this);
        int slot = Slot<T>.Index;
        if (slot >= parts.Length)
            Array.Resize(ref parts, Math.Max(slot + 1, parts.Length * 2));
        if (parts[slot] != null)
            throw new InvalidOperationException($"The run already has its {typeof(T)}.");
        parts[slot] = part;
        made.Push(part);
        return part;
    }

    /// <summary>Disposes the parts, the youngest first; while that goes on the run is current.</summary>
    public void Dispose()
    {
        using var scope = MakeCurrent();
        try
        {
            while (made.TryPop(out object? part))
                (part as IDisposable)?.Dispose();
            ended = true;
            Array.Clear(parts);
        }
        finally
        {
            // A part that failed to end must not keep the others from it.
            if (!ended)
                Dispose();
        }
    }

    static T Make<T>() =>
        typeof(T).GetConstructor(Type.EmptyTypes) is { } constructor
            ? (T)constructor.Invoke(null)
            : throw new InvalidOperationException($"The run was not given its {typeof(T)}.");

    /// <summary>Restores the run that was current before.</summary>
    public readonly struct Scope : IDisposable
    {
        readonly Run? former;

        internal Scope(Run? former) => this.former = former;

        /// <inheritdoc/>
        public void Dispose() => current = former;
    }

    static class Slot<T>
    {
        public static readonly int Index = Interlocked.Increment(ref slots) - 1;
    }
}
