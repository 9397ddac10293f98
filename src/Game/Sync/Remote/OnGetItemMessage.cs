/*
 * Queues the getting of an item for the OnPostObjectFrame layer, from a pool of four; num too must
 * fit a short.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="OnGetItemRecord"/>
public sealed class OnGetItemMessage()
    : RemoteMessage<OnGetItemMessage, OnGetItemRecord>(MessageType.OnGetItem, MessageLayer.OnPostObjectFrame)
{
    public static void Send(int caravanNo, int itemNo, int num, int type) => Post(poolSize: 4, new()
    {
        m_caravanNo = (short)caravanNo,
        m_itemNo = (short)itemNo,
        m_num = (short)num,
        m_type = (short)type,
    });
}
