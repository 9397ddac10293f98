/*
 * Queues an item's state and place for the OnPreScriptFrame layer, in a message made for each
 * call.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="InitializeItemRecord"/>
public sealed class InitializeItemMessage()
    : RemoteMessage<InitializeItemMessage, InitializeItemRecord>(MessageType.InitializeItem, MessageLayer.OnPreScriptFrame)
{
    /// <summary>
    /// Both states must fit a byte, 0 to 255.
    /// </summary>
    public static void Send(int no, int stat, int subStat, float posX, float posY, float posZ) => Post(new()
    {
        m_no = (short)no,
        m_stat = (byte)stat,
        m_subStat = (byte)subStat,
        m_pos = new(posX, posY, posZ),
    });
}
