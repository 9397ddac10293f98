/*
 * Queues the start of a bad condition, with its time, for the OnPostScriptFrame layer; the pool of
 * four is its own.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="OnBadConditionStartRecord"/>
public sealed class OnBadConditionStartMessage()
    : RemoteMessage<OnBadConditionStartMessage, OnBadConditionStartRecord>(
        MessageType.OnBadConditionStartMessage, MessageLayer.OnPostScriptFrame)
{
    public static void Send(int objNo, int sta, int time) => Post(poolSize: 4, new()
    {
        m_objNo = objNo,
        m_sta = sta,
        m_time = time,
    });
}
