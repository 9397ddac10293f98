namespace Velmor.Net.Transport;

/// <summary>The bytes that many connections may hold together. When they hold more, the one that holds most is dropped.</summary>
public sealed class BacklogBudget(long limit)
{
    readonly HashSet<Backlog> backlogs = [];
    readonly Lock thisLock = new();
    long total;

    internal void Add(Backlog backlog)
    {
        lock (thisLock)
        {
            backlogs.Add(backlog);
        }
    }

    internal void Remove(Backlog backlog)
    {
        lock (thisLock)
        {
            backlogs.Remove(backlog);
        }
    }

    internal void Change(long bytes)
    {
        if (Interlocked.Add(ref total, bytes) <= limit || bytes <= 0) return;
        Backlog? largest;
        lock (thisLock)
        {
            largest = backlogs.MaxBy(backlog => backlog.Size);
        }
        largest?.Overflow();
    }
}
