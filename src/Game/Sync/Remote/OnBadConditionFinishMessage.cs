/*
 * Queues the end of a bad condition for the OnPostScriptFrame layer, from a pool of four; both
 * numbers pass as full ints.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="OnBadConditionFinishRecord"/>
public sealed class OnBadConditionFinishMessage()
    : RemoteMessage<OnBadConditionFinishMessage, OnBadConditionFinishRecord>(
        MessageType.OnBadConditionFinishMessage, MessageLayer.OnPostScriptFrame)
{
    public static void Send(int objNo, int sta) => Post(poolSize: 4, new()
    {
        m_objNo = objNo,
        m_sta = sta,
    });
}
