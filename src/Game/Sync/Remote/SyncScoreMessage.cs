/*
 * Queues one object's score counts for the OnPostHit layer, from a pool of four messages.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="SyncScoreRecord"/>
public sealed class SyncScoreMessage() : RemoteMessage<SyncScoreMessage, SyncScoreRecord>(MessageType.SyncScore, MessageLayer.OnPostHit)
{
    /// <summary>
    /// Each count must fit 0 to 65535; the object's number comes last here, not first.
    /// </summary>
    public static void Send(
        int cntKillMonster, int cntGetItem, int cntDie, int cntBonusUp, int cntBonusDown, int orvelNo) => Post(poolSize: 4, new()
    {
        m_cntKillMonster = (ushort)cntKillMonster,
        m_cntGetItem = (ushort)cntGetItem,
        m_cntDie = (ushort)cntDie,
        m_cntBonusUp = (ushort)cntBonusUp,
        m_cntBonusDown = (ushort)cntBonusDown,
        m_orvelNo = (short)orvelNo,
    });
}
