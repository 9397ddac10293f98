/*
 * Queues a teleport state for the OnPreScriptFrame layer, from a pool of one; stat and nextId must
 * fit a short, orvelNo needn't.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="SyncStatTeleportRecord"/>
public sealed class SyncStatTeleportMessage()
    : RemoteMessage<SyncStatTeleportMessage, SyncStatTeleportRecord>(MessageType.SyncStatTeleport, MessageLayer.OnPreScriptFrame)
{
    public static void Send(int orvelNo, int stat, int nextId) => Post(poolSize: 1, new()
    {
        m_orvelNo = orvelNo,
        m_stat = (short)stat,
        m_nextId = (short)nextId,
    });
}
