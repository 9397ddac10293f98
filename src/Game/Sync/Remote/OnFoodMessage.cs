/*
 * Queues the message, effect and sound of a meal for the OnPostScriptFrame layer, from a pool of
 * four, as full ints.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="OnFoodRecord"/>
public sealed class OnFoodMessage() : RemoteMessage<OnFoodMessage, OnFoodRecord>(MessageType.OnFoodMessage, MessageLayer.OnPostScriptFrame)
{
    public static void Send(int objNo, int messageId, int effectId, int soundId) => Post(poolSize: 4, new()
    {
        m_objNo = objNo,
        m_messageId = messageId,
        m_effectId = effectId,
        m_soundId = soundId,
    });
}
