namespace Velmor.Engine;

/// <summary>
/// The running components that have one frame hook, in frame order. A component that starts to run in mid-frame joins
/// the next pass; one that stops is skipped at once.
/// </summary>
sealed class HookList(FramePhase phase, FrameOrder order, Action<Component> hook)
{
    readonly List<Entry> entries = new(256);
    readonly List<Component> joining = new(256);
    int removed;

    internal void Add(Component component) => joining.Add(component);

    internal void Remove(Component component)
    {
        if (joining.Remove(component)) return;
        for (var i = 0; i < entries.Count; i++)
        {
            if (!ReferenceEquals(entries[i].Component, component)) continue;
            entries[i] = entries[i] with { Component = null };
            removed++;
            return;
        }
    }

    internal void Run()
    {
        Settle();
        for (var i = 0; i < entries.Count; i++)
            if (entries[i].Component is { } component) Lifecycle.Guard(component, hook);
    }

    void Settle()
    {
        if (removed > 0)
        {
            entries.RemoveAll(static e => e.Component is null);
            removed = 0;
        }
        foreach (var component in joining)
        {
            var place = order.Of(phase, component.GetType());
            var at = entries.Count;
            while (at > 0 && entries[at - 1].Place > place) at--;
            entries.Insert(at, new Entry(place, component));
        }
        joining.Clear();
    }

    readonly record struct Entry(int Place, Component? Component);
}
