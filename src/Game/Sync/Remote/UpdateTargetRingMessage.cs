/*
 * Queues a target ring's state and place for the OnPostScriptFrame layer, from a pool that starts
 * with eight.
 */
using System.Numerics;
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="UpdateTargetRingRecord"/>
public sealed class UpdateTargetRingMessage()
    : RemoteMessage<UpdateTargetRingMessage, UpdateTargetRingRecord>(MessageType.UpdateTargetRing, MessageLayer.OnPostScriptFrame)
{
    /// <summary>
    /// Both status and type must fit a byte.
    /// </summary>
    public static void Send(int no, int status, int type, Vector3 pos) => Post(poolSize: 8, new()
    {
        m_no = (short)no,
        m_status = (byte)status,
        m_type = (byte)type,
        m_pos = pos,
    });
}
