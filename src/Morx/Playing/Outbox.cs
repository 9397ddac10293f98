namespace Velmor.Morx;

/// <summary>Records that wait for the client, which takes one at a time. When nobody takes them the newest are dropped.</summary>
sealed class Outbox<T> where T : struct
{
    const int Capacity = 512;

    readonly Queue<T> waiting = new(Capacity);
    nint first = 1;

    public bool IsOpen
    {
        get;
        set
        {
            field = value;
            if (!value) waiting.Clear();
        }
    }

    /// <summary>A record stays first until it is ended. The token is 0 when none waits.</summary>
    public (nint Token, T Record) First => waiting.TryPeek(out var record) ? (first, record) : default;

    public void Post(in T record)
    {
        if (IsOpen && waiting.Count < Capacity) waiting.Enqueue(record);
    }

    /// <summary>Null for any other token than the first record's.</summary>
    public T? End(nint token)
    {
        if (token != first || !waiting.TryDequeue(out var record)) return null;
        first++;
        return record;
    }
}
