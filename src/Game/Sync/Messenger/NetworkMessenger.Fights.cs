/*
 * Carries hits and combined actions from one member's messenger to the cores of the room. The Send
 * methods hand a parameter object to the network; the handlers check that the caller may speak for
 * the actor concerned, turn shared ids into core numbers and pass the result to the core. A hit
 * reaches its sender's core only by coming back over the network, whereas a combined action
 * reaches it by a direct call to Combine.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Net;
using Kind = Velmor.Game.Sync.NetworkMessenger.NetworkMessengerRpc;

namespace Velmor.Game.Sync;

// Hits and combined actions. A hit goes to all, so the sender's core applies it by the same message as the others.
partial class NetworkMessenger
{
    /// <summary>A ring's place travels in hundredths.</summary>
    internal const float RingPrecision = 100;

    const int RingShown = 1;
    const int RingOfCombination = 2;

    public void SendOnHit(SyncOnHitParam hit) => ToAll(Kind.SendHit, hit);

    public void SendOnHitParticle(SyncOnHitParticleParam hit) => ToAll(Kind.SendHitParticle, hit);

    /// <summary>
    /// With toAll the sender's core is served by the direct call, so the action takes effect here
    /// even when no room is connected and ToOthers sends nothing.
    /// </summary>
    public void SendCombiAction(NotificationCombiActionParam action, bool toAll)
    {
        ToOthers(Kind.SendCombiAction, action);
        if (toAll) Combine(action);
    }

    /// <summary>The core numbers of both, if the caller may speak of this hit: of a member's own blow, or of a monster's on his.</summary>
    static (short Attacker, short Defender)? Opponents(ObjUID attackerId, ObjUID defenderId, QuorlRpcContext caller)
    {
        if (ObjectAdapter.FindAdapter(attackerId) is not { } attacker || ObjectAdapter.FindAdapter(defenderId) is not { } defender)
            return null;
        // The witness is the side whose driver may report the hit: the defender's when a monster
        // strikes, the attacker's in every other case.
        var witness = attacker.GetObjType() == OrvelObjectType.PUBLIC_MONOBJ ? defender : attacker;
        return caller.Drives(witness) ? (attacker.orvelObjNo, defender.orvelObjNo) : null;
    }

    static void Combine(NotificationCombiActionParam action)
    {
        if (ObjectAdapter.FindAdapter(action.ownerId) is not { } mirror) return;
        if (mirror.player is { } player)
        {
            // Any action other than RequestCombiReady ends the charging. A single action places a
            // ring only when its attribute is not 0.
            var isReady = action.actionType == (short)OrvelActionType.RequestCombiReady;
            if (isReady || action is { actionType: (short)OrvelActionType.RequestSingleAction, attribute: not 0 })
                PlaceRing(player, action);
            player.IsChargeing = isReady;
        }
        CombiActionMessage.Send(mirror.orvelObjNo, action.actionType, action.itemIndex, action.attribute, action.combiCount);
    }

    static void PlaceRing(Player player, NotificationCombiActionParam action)
    {
        // Both values are hundredths: 250 and -130 give X 2.5 and Z -1.3, at the player's own
        // height. Two zeros count as no place, and the ring is left alone.
        if (action is { attribute: 0, otherParams: 0 }) return;
        var place = new Vector3(action.attribute / RingPrecision, player.Transform.Position.Y, action.otherParams / RingPrecision);
        if (player.TargetRing is { } ring)
        {
            // A ring that already stands is only moved. The correction below applies just to the
            // place sent to the core when there is none.
            ring.UnSyncPositions(place.X, place.Z);
            return;
        }
        place.CorrectPositionForOrvel();
        UpdateTargetRingMessage.Send(player.OrvelObjNo, RingShown, RingOfCombination, place);
    }

    [QuorlRpc]
    void OnHitMessage(SyncOnHitParam? hit, QuorlRpcContext caller)
    {
        // If either actor is unknown here, or the caller drives the wrong one, Opponents gives
        // null, the pattern fails and the hit is dropped.
        if (hit is null || Opponents(hit.attacker, hit.defender, caller) is not var (attacker, defender)) return;
        // The prefix Sync is needed, because the bare name would mean this method and not the
        // message type.
        Sync.OnHitMessage.Send(attacker, defender, hit.itemIndex, hit.attackId, hit.damageId, hit.hitResult, hit.randValue, hit.cross);
    }

    [QuorlRpc]
    void OnHitParticleMessage(SyncOnHitParticleParam? hit, QuorlRpcContext caller)
    {
        if (hit is null || Opponents(hit.attacker, hit.defender, caller) is not var (attacker, defender)) return;
        Sync.OnHitParticleMessage.Send(
            attacker, defender, hit.handle, hit.pdtId, hit.fpno, hit.context, hit.damageIndex, hit.randValue,
            hit.cross.X, hit.cross.Y, hit.cross.Z);
    }

    // The host joins the spells of several members, and speaks for the one who looses them.
    [QuorlRpc]
    void OnCombiAction(NotificationCombiActionParam? action, QuorlRpcContext caller)
    {
        if (action is null) return;
        // A member who is not the host may send just these two action types, and only for an owner
        // he drives.
        var isOffer = (OrvelActionType)action.actionType is OrvelActionType.RequestCombiReady or OrvelActionType.RequestSingleAction;
        if (caller.IsHost() || (isOffer && caller.Drives(action.ownerId))) Combine(action);
    }
}
