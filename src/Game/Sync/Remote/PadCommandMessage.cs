/*
 * Queues a command for the OnPostScriptFrame layer, in a new message each time; the command keeps
 * all its 32 bits.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="PadCommandRecord"/>
public sealed class PadCommandMessage()
    : RemoteMessage<PadCommandMessage, PadCommandRecord>(MessageType.OnCommand, MessageLayer.OnPostScriptFrame)
{
    public static void Send(int no, int target, int command) => Post(new()
    {
        m_no = (short)no,
        m_target = (short)target,
        m_command = command,
    });
}
