/*
 * Queues a pickup for the OnPostScriptFrame layer; it has the fields of PadCommandMessage, but
 * reuses messages from a pool of four.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="PickupActionRecord"/>
public sealed class PickupActionMessage()
    : RemoteMessage<PickupActionMessage, PickupActionRecord>(MessageType.PickupAction, MessageLayer.OnPostScriptFrame)
{
    public static void Send(int no, int target, int command) => Post(poolSize: 4, new()
    {
        m_no = (short)no,
        m_target = (short)target,
        m_command = command,
    });
}
