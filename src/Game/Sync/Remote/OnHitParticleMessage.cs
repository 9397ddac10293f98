/*
 * Queues an effect's hit for the OnPostHit layer, from a pool of twenty apart from that of
 * OnHitMessage.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="OnHitParticleRecord"/>
public sealed class OnHitParticleMessage()
    : RemoteMessage<OnHitParticleMessage, OnHitParticleRecord>(MessageType.OnHitParticle, MessageLayer.OnPostHit)
{
    /// <summary>
    /// Unlike there, damageIndex and randValue stay ints, and the contact point comes as three
    /// floats.
    /// </summary>
    public static void Send(
        int attacker, int defender, int handle, int pdtId, int fpno, int context, int damageIndex, int randValue,
        float crossX, float crossY, float crossZ) => Post(poolSize: 20, new()
    {
        m_attacker = (short)attacker,
        m_defender = (short)defender,
        m_handle = handle,
        m_pdtId = pdtId,
        m_fpno = fpno,
        m_context = context,
        m_damageIndex = damageIndex,
        m_randValue = randValue,
        m_cross = new(crossX, crossY, crossZ),
    });
}
