/*
 * Queues the state with two ground places for the OnPreScriptFrame layer.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="SyncStatMbNekkoRecord"/>
public sealed class SyncStatMbNekkoMessage()
    : RemoteMessage<SyncStatMbNekkoMessage, SyncStatMbNekkoRecord>(MessageType.SyncStatMbNekko, MessageLayer.OnPreScriptFrame)
{
    /// <summary>
    /// One pooled message is enough while each returns before the next Send; otherwise the pool
    /// grows and logs a warning.
    /// </summary>
    public static void Send(int orvelNo, int targetNo, float posX2, float posZ2, float posX3, float posZ3) => Post(poolSize: 1, new()
    {
        m_orvelNo = (short)orvelNo,
        m_targetNo = (short)targetNo,
        m_posX2 = posX2,
        m_posZ2 = posZ2,
        m_posX3 = posX3,
        m_posZ3 = posZ3,
    });
}
