/*
 * Queues a change of HP for the OnPostObjectUpdate layer; the pool starts with twenty messages.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="LifeStatusRecord"/>
public sealed class LifeStatusMessage()
    : RemoteMessage<LifeStatusMessage, LifeStatusRecord>(MessageType.LifeStatus, MessageLayer.OnPostObjectUpdate)
{
    /// <summary>
    /// The HP values stay ints, while both object numbers must fit a short.
    /// </summary>
    public static void Send(int objIndex, int otherIndex, int diffHp, int nowHp, int maxHp) => Post(poolSize: 20, new()
    {
        m_nowHp = nowHp,
        m_maxHp = maxHp,
        m_diffHp = diffHp,
        m_objIndex = (short)objIndex,
        m_otherIndex = (short)otherIndex,
    });
}
