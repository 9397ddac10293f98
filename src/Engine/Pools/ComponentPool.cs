using System.Collections;

namespace Velmor.Engine;

/// <summary>Keeps components, with their objects, for use again instead of making new ones. Idle objects are inactive.</summary>
public abstract class ComponentPool<T> : IDisposable where T : Component
{
    // The one that has rested longest goes first, so whoever still knows a returned one rarely meets its next use.
    readonly Queue<T> idle = new(256);

    /// <summary>How many wait for use.</summary>
    public int IdleCount => idle.Count;

    /// <summary>Gives an idle component, or a new one when there is none.</summary>
    public T Rent()
    {
        T? instance = null;
        while (instance is null && idle.TryDequeue(out var next)) instance = next.OrNull();
        instance ??= CreateInstance();
        OnBeforeRent(instance);
        return instance;
    }

    public void Return(T instance)
    {
        if (instance.IsDestroyed) return;
        if (idle.Contains(instance)) throw new InvalidOperationException($"{instance.Owner.Name} is in the pool already");
        OnBeforeReturn(instance);
        idle.Enqueue(instance);
    }

    /// <summary>The steps of a routine that fills the pool over several frames.</summary>
    public IEnumerator Preload(int count, int eachFrame)
    {
        while (idle.Count < count)
        {
            for (var i = 0; i < eachFrame && idle.Count < count; i++) Return(CreateInstance());
            yield return null;
        }
    }

    /// <summary>Destroys what is idle.</summary>
    public void Dispose()
    {
        while (idle.TryDequeue(out var instance))
            if (!instance.IsDestroyed) instance.Owner.Destroy();
    }

    protected abstract T CreateInstance();

    protected virtual void OnBeforeRent(T instance) => instance.Owner.Active = true;

    protected virtual void OnBeforeReturn(T instance) => instance.Owner.Active = false;
}
