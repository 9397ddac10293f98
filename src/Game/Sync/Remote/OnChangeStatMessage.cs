/*
 * Queues an object's new state for the OnPostScriptFrame layer, from a pool of twenty; all four
 * values must fit a short.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="OnChangeStatRecord"/>
public sealed class OnChangeStatMessage()
    : RemoteMessage<OnChangeStatMessage, OnChangeStatRecord>(MessageType.OnChangeStat, MessageLayer.OnPostScriptFrame)
{
    public static void Send(int objNo, int stat, int subStat, int statFlag) => Post(poolSize: 20, new()
    {
        m_objNo = (short)objNo,
        m_stat = (short)stat,
        m_subStat = (short)subStat,
        m_statFlag = (short)statFlag,
    });
}
