/*
 * Queues a blow's hit for the OnPostHit layer, where effect hits go too, from a pool of twenty
 * messages.
 */
using System.Numerics;
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="OnHitRecord"/>
public sealed class OnHitMessage() : RemoteMessage<OnHitMessage, OnHitRecord>(MessageType.OnHit, MessageLayer.OnPostHit)
{
    /// <summary>
    /// Both indices, hitResult and randValue must fit 0 to 255; itemIndex stays an int.
    /// </summary>
    public static void Send(
        int attacker, int defender, int itemIndex, int attackIndex, int damageIndex,
        int hitResult, int randValue, Vector3 cross) => Post(poolSize: 20, new()
    {
        m_attacker = (short)attacker,
        m_defender = (short)defender,
        m_itemIndex = itemIndex,
        m_attackIndex = (byte)attackIndex,
        m_damageIndex = (byte)damageIndex,
        m_hitResult = (byte)hitResult,
        m_randValue = (byte)randValue,
        m_cross = cross,
    });
}
