namespace Velmor.Boundary;

/// <summary>
/// One client from start to quit. It owns everything that code reaches through a static, so nothing outlives it and several
/// runs can be stepped in turn in one process.
/// </summary>
public sealed class Run : IDisposable
{
    [ThreadStatic] static Run? s_current;
    static int s_slots;

    readonly Stack<object> _made = new();
    object?[] _parts = new object?[64];
    bool _ended;

    /// <summary>The run that this thread works for.</summary>
    public static Run Current => s_current ?? throw new InvalidOperationException("No run is current on this thread.");

    /// <summary>Makes this run current until the answer is disposed; then the former one is current again.</summary>
    public Scope MakeCurrent()
    {
        var scope = new Scope(s_current);
        s_current = this;
        return scope;
    }

    /// <summary>The run's one T, made on first use.</summary>
    public T Get<T>() where T : class, new()
    {
        int slot = Slot<T>.Index;
        return slot < _parts.Length && _parts[slot] is { } part ? (T)part : Put(new T());
    }

    /// <summary>Gives the run its one T, for parts that need more than a plain constructor.</summary>
    public T Put<T>(T part) where T : class
    {
        ObjectDisposedException.ThrowIf(_ended, this);
        int slot = Slot<T>.Index;
        if (slot >= _parts.Length)
            Array.Resize(ref _parts, Math.Max(slot + 1, _parts.Length * 2));
        if (_parts[slot] != null)
            throw new InvalidOperationException($"The run already has its {typeof(T)}.");
        _parts[slot] = part;
        _made.Push(part);
        return part;
    }

    /// <summary>Disposes the parts, the youngest first; while that goes on the run is current.</summary>
    public void Dispose()
    {
        using var scope = MakeCurrent();
        try
        {
            while (_made.TryPop(out object? part))
                (part as IDisposable)?.Dispose();
            _ended = true;
            Array.Clear(_parts);
        }
        finally
        {
            // A part that failed to end must not keep the others from it.
            if (!_ended)
                Dispose();
        }
    }

    /// <summary>Restores the run that was current before.</summary>
    public readonly struct Scope : IDisposable
    {
        readonly Run? _former;

        internal Scope(Run? former) => _former = former;

        /// <inheritdoc/>
        public void Dispose() => s_current = _former;
    }

    static class Slot<T>
    {
        public static readonly int Index = Interlocked.Increment(ref s_slots) - 1;
    }
}
