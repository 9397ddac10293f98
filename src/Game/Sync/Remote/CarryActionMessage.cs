/*
 * Queues a carry action for the core's OnPostScriptFrame layer, from a pool that starts with four
 * messages.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="CarryActionRecord"/>
public sealed class CarryActionMessage()
    : RemoteMessage<CarryActionMessage, CarryActionRecord>(MessageType.CarryAction, MessageLayer.OnPostScriptFrame)
{
    /// <summary>
    /// Object numbers must fit a short, mode and isFast a byte.
    /// </summary>
    public static void Send(int no, int target, int near, int mode, int isFast) => Post(poolSize: 4, new()
    {
        m_no = (short)no,
        m_target = (short)target,
        m_near = (short)near,
        m_mode = (byte)mode,
        m_isFast = (byte)isFast,
    });
}
