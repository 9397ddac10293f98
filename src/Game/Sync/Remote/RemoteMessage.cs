using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Sync;

/// <summary>
/// One kind of message to the core. Objects are named by their core numbers, 0 for none; places are in the core's coordinates.
/// </summary>
public abstract class RemoteMessage<TSelf, TRecord>(MessageType type, MessageLayer layer) : MessageBase<TRecord>
    where TSelf : RemoteMessage<TSelf, TRecord>, new()
    where TRecord : unmanaged
{
    MessagePool<TSelf>? pool;

    public override void Push() => pool?.Push((TSelf)this);

    /// <summary>For the rare kinds: the message is made for this once.</summary>
    protected static void Post(in TRecord fields) => new TSelf().Register(fields);

    protected static void Post(int poolSize, in TRecord fields)
    {
        var pool = MessagePool<TSelf>.Shared(poolSize);
        var message = pool.Pop();
        message.pool = pool;
        message.Register(fields);
    }

    void Register(in TRecord fields)
    {
        record = fields;
        Header = new() { size = Record.Length, messageType = (ushort)type, layer = (byte)layer };
        OrvelEngine.RegisterMessage(this);
    }
}
