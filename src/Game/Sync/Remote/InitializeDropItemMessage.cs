/*
 * Queues a monster's four drops for the OnPreScriptFrame layer, in a message made for each call.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="InitializeDropItemRecord"/>
public sealed class InitializeDropItemMessage()
    : RemoteMessage<InitializeDropItemMessage, InitializeDropItemRecord>(MessageType.InitializeDropItem, MessageLayer.OnPreScriptFrame)
{
    /// <summary>
    /// Fewer than four items throw; further ones are ignored.
    /// </summary>
    public static void Send(int no, ReadOnlySpan<int> items) => Post(new()
    {
        m_no = (short)no,
        m_item1 = (short)items[0],
        m_item2 = (short)items[1],
        m_item3 = (short)items[2],
        m_item4 = (short)items[3],
    });
}
