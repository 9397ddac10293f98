using System.Runtime.ExceptionServices;

namespace Velmor.Engine;

/// <summary>Listeners that can be added, removed and replaced, also while they are being called.</summary>
public sealed class Signal
{
    Action[] listeners = [];

    public void Add(Action listener) => listeners = [.. listeners, listener];

    /// <summary>Removes the latest entry of this listener.</summary>
    public void Remove(Action listener)
    {
        var at = Array.LastIndexOf(listeners, listener);
        if (at >= 0) listeners = [.. listeners[..at], .. listeners[(at + 1)..]];
    }

    public void Clear() => listeners = [];

    /// <summary>Calls everybody who was listening when the call began. What one of them throws comes when all have been called.</summary>
    public void Raise() => CallAll(listeners, 0, static (listener, _) => listener());

    internal static void CallAll<TListener, T>(TListener[] listeners, T value, Action<TListener, T> call)
    {
        ExceptionDispatchInfo? error = null;
        foreach (var listener in listeners)
        {
            try
            {
                call(listener, value);
            }
            catch (Exception e)
            {
                error ??= ExceptionDispatchInfo.Capture(e);
            }
        }
        error?.Throw();
    }
}

/// <summary>Listeners that are told a value.</summary>
public sealed class Signal<T>
{
    Action<T>[] listeners = [];

    public void Add(Action<T> listener) => listeners = [.. listeners, listener];

    /// <summary>Removes the latest entry of this listener.</summary>
    public void Remove(Action<T> listener)
    {
        var at = Array.LastIndexOf(listeners, listener);
        if (at >= 0) listeners = [.. listeners[..at], .. listeners[(at + 1)..]];
    }

    public void Clear() => listeners = [];

    /// <summary>Tells everybody who was listening when the call began. What one of them throws comes when all have been told.</summary>
    public void Raise(T value) => Signal.CallAll(listeners, value, static (listener, told) => listener(told));
}
