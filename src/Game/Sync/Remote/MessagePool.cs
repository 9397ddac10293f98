using Velmor.Boundary;
using Velmor.Game.Foundation;

namespace Velmor.Game.Sync;

/// <summary>The idle messages of one kind. It grows when it runs empty, and never shrinks.</summary>
public sealed class MessagePool<T>(int max) where T : class, new()
{
    readonly Queue<T> pool = new(Enumerable.Range(0, max).Select(_ => new T()));
    int max = max;

    /// <summary>The run's pool of this kind, made with this size when it is first asked for.</summary>
    public static MessagePool<T> Shared(int size) => Run.Current.Get<Slot>().Pool ??= new(size);

    public T Pop()
    {
        if (pool.TryDequeue(out var idle)) return idle;
        max++;
        Current.Log.Warning($"Created new remote message MessagePool={max}, type={typeof(T).Name}");
        return new T();
    }

    public void Push(T? message)
    {
        if (message is not null) pool.Enqueue(message);
    }

    sealed class Slot
    {
        internal MessagePool<T>? Pool;
    }
}
