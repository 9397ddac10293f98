/*
 * Queues a combined action for the core's OnPreUpdate layer, using a shared pool of four messages.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="CombiActionRecord"/>
public sealed class CombiActionMessage()
    : RemoteMessage<CombiActionMessage, CombiActionRecord>(MessageType.CombiAction, MessageLayer.OnPreUpdate)
{
    /// <summary>
    /// Only no and type are narrowed to short; the rest stay whole.
    /// </summary>
    public static void Send(int no, int type, int itemIndex, int attribute, int combiCount) => Post(poolSize: 4, new()
    {
        m_no = (short)no,
        m_type = (short)type,
        m_itemIndex = itemIndex,
        m_attribute = attribute,
        m_combiCount = combiCount,
    });
}
