using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

/// <summary>What another player's core did to the shared world, on its way to this core.</summary>
public abstract class MessageBase
{
    /// <summary>The message as the core reads it, beginning with its header.</summary>
    public abstract Span<byte> Record { get; }

    public ref RemoteMessageHeader Header => ref MemoryMarshal.AsRef<RemoteMessageHeader>(Record);

    /// <summary>The message has done its work and may be used again.</summary>
    public virtual void Push() { }

    /// <summary>Whether the message means nothing to somebody who plays alone.</summary>
    public virtual bool NetworkOnly() => true;
}

/// <summary>A message of one kind: a record that begins with a <see cref="RemoteMessageHeader"/>.</summary>
public abstract class MessageBase<T> : MessageBase where T : unmanaged
{
    protected T record;

    public override Span<byte> Record => MemoryMarshal.AsBytes(new Span<T>(ref record));
}
