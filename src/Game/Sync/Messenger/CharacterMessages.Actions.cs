/*
 * Decides for each wish of the core whether it may carry it out itself (GoOn) or must leave it to
 * the room (LeftToRoom), and sends the room a record where one is due. The Sync methods first ask
 * IsReady, and without a ready link they let the core go on alone. Item actions go out as
 * requests, combinations follow the host, and for hits HitRouting picks who tells.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.Session;
using Velmor.Game.Ui;
using static Velmor.Game.Sync.HitRouting;
using static Velmor.Game.Sync.OrvelActionType;

namespace Velmor.Game.Sync;

// What the core wants to do and may have to leave to the room: actions on items, combinations and hits.
partial class CharacterMessages
{
    const int Landed = 1;

    public static int SyncActions(
        ObjectAdapter? mirror, int targetHandle, int nearHandle, OrvelActionType actionType, int param1, int param2)
    {
        if (!IsReady(mirror, out var room) || mirror.GetObjType() != OrvelObjectType.PUBLIC_PARTYOBJ) return GoOn;
        if (!mirror.isLocal) return LeftToRoom;
        var target = Find(targetHandle);
        var takesUp = actionType == RequestCarry && param1 == (int)CarryMode.TakeUp;
        if (actionType == RequestJunbi) return SayReady(mirror, param1);
        if (takesUp && target is null) return LeftToRoom;
        if (target?.item is { } item && (takesUp || actionType == RequestPickup))
        {
            // Of what is not reserved every member gets his own.
            if (!takesUp && param2 == 0 && item.CarryId != CarryItemType.CARRY_MSTONE) return GoOn;
            if (item.IsReserved) return LeftToRoom;
            // The host marks its item here because its own wish is sent to all without
            // Arbitration; on another client the mark stays false, as the line above has just
            // found it.
            item.IsReserved = RoomManager.IsHost;
        }
        room.RequestActions(new()
        {
            actionType = (short)actionType, ownerId = new(mirror), targetId = new(target), nearId = new(Find(nearHandle)),
            param1 = (byte)param1, param2 = (byte)param2,
        });
        return LeftToRoom;
    }

    public static int SyncCombiAction(ObjectAdapter? mirror, in OnCombiActionParam param)
    {
        if (!IsReady(mirror, out var room)) return GoOn;
        var isReady = param.actionType == (int)RequestCombiReady;
        if (!isReady && !RoomManager.IsHost) return LeftToRoom;
        var action = new NotificationCombiActionParam
        {
            ownerId = new(mirror), actionType = (short)param.actionType, itemIndex = param.combiItem, attribute = param.attribute,
            combiCount = (short)param.combiCount,
        };
        // Aim changes this same record, so it must run before the send.
        if (isReady) Aim(action, mirror);
        room.SendCombiAction(action, toAll: isReady);
        return isReady ? LeftToRoom : GoOn;
    }

    public static int SyncHit(ObjectAdapter? mirror, in OnHitParam param)
    {
        if (!IsReady(mirror, out var room) || Find(param.targetHandle) is not { } target) return GoOn;
        // A monster's blow on a local member is sent if hitResult is 1 and dropped otherwise, with
        // 0 to the core both times; a host member's blow on a monster is applied, with 1.
        var route = Between(mirror, target).OfBlow(param.hitResult == Landed);
        if (route != Route.Send) return route == Route.Apply ? GoOn : LeftToRoom;
        room.SendOnHit(new()
        {
            attacker = new(mirror), defender = new(target), attackId = param.attackIndex, damageId = param.damageIndex,
            itemIndex = param.itemNo, hitResult = param.hitResult, randValue = param.randValue, cross = param.cross,
        });
        return LeftToRoom;
    }

    public static int SyncHitParticle(ObjectAdapter? mirror, in OnHitParticleParam param)
    {
        if (!IsReady(mirror, out var room) || Find(param.targetHandle) is not { } target) return GoOn;
        var route = Between(mirror, target).OfEffect();
        if (route != Route.Send) return route == Route.Apply ? GoOn : LeftToRoom;
        room.SendOnHitParticle(new()
        {
            attacker = new(mirror), defender = new(target), handle = param.handle, pdtId = param.pdtId, fpno = param.fpno,
            context = param.context, damageIndex = param.damageIndex, randValue = param.randValue, cross = param.cross,
        });
        return LeftToRoom;
    }

    /// <summary>
    /// A distant attacker's role is read from the seat that OrvelObjId names; no seat there counts
    /// as not the host.
    /// </summary>
    static HitRouting Between(ObjectAdapter attacker, ObjectAdapter target) => new(attacker.GetObjType(), target.GetObjType())
    {
        IsAttackerLocal = attacker.isLocal,
        IsAttackerHost = attacker.isLocal ? RoomManager.IsHost : Seats.At(attacker.OrvelObjId) is { isHost: true },
        IsTargetLocal = target.isLocal,
    };

    static int SayReady(ObjectAdapter member, int command)
    {
        var maySetOut = !RoomManager.IsHost || RoomManager.IsAllReady;
        // A host with members not yet ready passes isAll false and answers 0. If all are ready, or
        // on another member's client, Manual mode sends the pad command, passes isAll false and
        // answers 1, while other modes pass isAll true and answer 0.
        var isUnderWay = maySetOut && RoomManager.GameStartMode == RoomManager.JoinMode.Manual;
        if (isUnderWay) PadCommandMessage.Send(member.orvelObjNo, target: 0, command);
        StageManager.GameStart(isAll: maySetOut && !isUnderWay);
        return isUnderWay ? GoOn : LeftToRoom;
    }

    /// <summary>Adds where the member's ring stands, and whose spell this one is to join.</summary>
    static void Aim(NotificationCombiActionParam action, ObjectAdapter member)
    {
        var ring = member.player?.TargetRing?.Transform.Position ?? default;
        action.attribute = (int)MathF.Round(ring.X * NetworkMessenger.RingPrecision);
        action.otherParams = (int)MathF.Round(ring.Z * NetworkMessenger.RingPrecision);
        // With an item it becomes a single action that joins no spell, so combiCount stays as the
        // core gave it.
        if (action.itemIndex != 0)
        {
            action.actionType = (short)RequestSingleAction;
            action.itemIndex = 0;
            return;
        }
        // The target's party id takes the low two bits and the chart's frame the bits above: party
        // 2 at frame 5 gives 2 | 20 = 22. The id must stay below 4, or it would run into the
        // frame.
        action.combiCount =
            (short)(UIController.HintChart is { TargetPartyId: >= 0 } chart
                ? chart.TargetPartyId | chart.CurrentFrame << 2
                : member.OrvelObjId);
    }
}
