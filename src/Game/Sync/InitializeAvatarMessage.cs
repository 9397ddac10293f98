/*
 * Builds a fixed-size record that says who drives an object and hands it to the core's engine
 * through RegisterMessage; Send is the way in.
 */
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Sync;

/// <summary>Tells the core whether this client drives an object (0) or another member does (1).</summary>
public sealed class InitializeAvatarMessage : MessageBase<InitializeAvatarMessage.Fields>
{
    const ushort Kind = 1;

    public static unsafe void Send(int objNo, int remote) => OrvelEngine.RegisterMessage(new InitializeAvatarMessage
    {
        record = new() { header = new() { size = sizeof(Fields), messageType = Kind }, m_no = (short)objNo, m_remote = (short)remote },
    });

    public override bool NetworkOnly() => false;

    /// <summary>
    /// The header's size is taken from this whole struct, so it follows when a field is added.
    /// </summary>
    public struct Fields
    {
        public RemoteMessageHeader header;
        public short m_no;
        public short m_remote;
        public int dummy2;
    }
}
