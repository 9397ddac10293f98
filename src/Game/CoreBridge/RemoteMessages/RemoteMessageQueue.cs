namespace Velmor.Game.CoreBridge;

/// <summary>
/// Brings remote messages to the core, each until the core has taken it. Two buffers take turns, so that the marks that the core
/// made in one can still be read while the other is filled.
/// </summary>
sealed unsafe class RemoteMessageQueue : IDisposable
{
    readonly List<MessageBase> untaken = [];
    RemoteMessageBuffer current = new();
    RemoteMessageBuffer former = new();

    public void Add(MessageBase message) => current.Messages.Add(message);

    /// <summary>Packs all that waits: what the core did not take last time first. Answers the number of messages.</summary>
    public int Pack(out byte* buffer)
    {
        former.TakeBack(untaken);
        current.Messages.InsertRange(0, untaken);
        untaken.Clear();
        buffer = current.Pack();
        int count = current.Messages.Count;
        // From here on new messages go to the other buffer, even those that the core's reading of this one brings.
        (current, former) = (former, current);
        return count;
    }

    /// <summary>Ends all messages that wait.</summary>
    public void Clear()
    {
        former.Clear();
        current.Clear();
    }

    public void Dispose()
    {
        former.Dispose();
        current.Dispose();
    }
}
