/*
 * Queues a backpack drop for the OnPostScriptFrame layer, from a pool of four; objNo and offset
 * must fit a short, itemId needn't.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="OnBackpackDropRecord"/>
public sealed class OnBackpackDropMessage()
    : RemoteMessage<OnBackpackDropMessage, OnBackpackDropRecord>(MessageType.OnBackpackDropItem, MessageLayer.OnPostScriptFrame)
{
    public static void Send(int objNo, int offset, int itemId) => Post(poolSize: 4, new()
    {
        m_objNo = (short)objNo,
        m_offset = (short)offset,
        m_itemId = itemId,
    });
}
