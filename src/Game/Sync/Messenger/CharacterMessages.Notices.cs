/*
 * Sends the room the changes in life, state, animation, place and equipment of an object, and
 * tells the core whether to go on. Methods that gate the core as a rule return LeftToRoom for an
 * object driven elsewhere, while the plain notices go through OfOwn, which yields a messenger only
 * for a local object, and let the core go on either way. SyncHp and the state changes share one
 * record type, SyncCharaParam, sent by SendUpdateParam, whose result becomes the answer.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.Session;

namespace Velmor.Game.Sync;

// What only the one who drives an object tells of it.
partial class CharacterMessages
{
    // More states, of monsters only.
    const int DropsItem = 27;
    const int Reappears = 41;

    public static int SyncHp(ObjectAdapter? mirror, int targetHandle, int diffHp, int currentHp, int param)
    {
        if (!IsReady(mirror, out var room)) return GoOn;
        // A distant object's life is the business of its driver, with one exception: a player held
        // for dead who is given life again, say currentHp 30, goes on, while at 0 he is refused.
        if (!mirror.isLocal)
            return mirror.player is { } fallen && StageManager.IsPlayerDead(fallen.PlayerId) && currentHp > 0 ? GoOn : LeftToRoom;
        var life = new SyncCharaParam
        {
            paramType = SyncCharaParam.ParamType.Hp, owner = new(mirror), other = new(Find(targetHandle)),
            param1 = diffHp, param2 = currentHp, param3 = param,
        };
        // An object without a player, such as a monster, is sent with hostOnly set.
        return room.SendUpdateParam(hostOnly: mirror.player is null, life) ? GoOn : LeftToRoom;
    }

    /// <summary>
    /// For a local player the four lasting states are kept as the trace stat, Dead sets it back to
    /// 0, and any other state leaves the earlier trace in place.
    /// </summary>
    public static int SyncOrvelStat(ObjectAdapter? mirror, int stat, int subStat, int statFlag)
    {
        if (!IsReady(mirror, out var room)) return GoOn;
        if (!mirror.isLocal) return LeftToRoom;

        // These states last until they are ended, so the others must hear of it when the core leaves them without a word.
        if (mirror.player is not null && (Stat)stat is Stat.Magic or Stat.Charge or Stat.Shield or Stat.Led) mirror.SetTraceStat(stat);
        else if (mirror.player is not null && (Stat)stat == Stat.Dead) mirror.SetTraceStat(0);
        return SendStat(room, mirror, stat, subStat, statFlag);
    }

    public static int NotificationMonsterItemDrop(ObjectAdapter? mirror) => SendAsHost(mirror, DropsItem);

    public static int NotificationMonsterRepop(ObjectAdapter? mirror) => SendAsHost(mirror, Reappears);

    /// <summary>
    /// A missing actor gives null, which counts as no, so nothing is sent; after that the mirror's
    /// Animation flag must also allow it.
    /// </summary>
    public static void SyncAnimation(ObjectAdapter mirror, in StartAnimationParam param)
    {
        if (!IsReady(mirror, out var room) || mirror.actor?.ShouldSyncAnimation(param) != true) return;
        if (mirror.IsSyncFlag(ObjectAdapter.NetSyncMask.Animation)) room.SendStartAnimation(param);
    }

    public static void SyncAlive(ObjectAdapter? mirror, bool isAlive)
    {
        if (mirror?.player is not { } player || OfOwn(mirror) is not { } room) return;
        // Both calls are skipped unless this client drives the player. The flag is turned round:
        // isAlive false stores true as dead and sends 0.
        StageManager.SetPlayerDead(player.PlayerId, !isAlive);
        room.SendPlayerAlive(isAlive ? 1 : 0);
    }

    public static int SyncStatTeleport(ObjectAdapter? mirror, int stat, int nextId)
    {
        if (!IsReady(mirror, out var room)) return GoOn;
        if (!mirror.isLocal) return LeftToRoom;
        room.SendTeleport(stat, nextId);
        return GoOn;
    }

    public static int SyncStatMbNekko(ObjectAdapter? mirror, in SyncStatMbNekkoParam param)
    {
        if (!IsReady(mirror, out var room)) return GoOn;
        if (!mirror.isLocal) return LeftToRoom;
        room.SendMbNekko(new()
        {
            objId = new(mirror), targetId = param.targetId, posX2 = param.posX2, posZ2 = param.posZ2, posX3 = param.posX3,
            posZ3 = param.posZ3,
        });
        return GoOn;
    }

    /// <summary>
    /// The answer is 1 even if nothing was sent, since the notice only informs the room and does
    /// not hold up the core.
    /// </summary>
    public static int SyncChgEquipPos(ObjectAdapter? mirror, int pos, int idx)
    {
        OfOwn(mirror)?.SendChgEquipPosMessage(new(mirror), pos, idx);
        return GoOn;
    }

    public static int NotificationFoodMessage(ObjectAdapter? mirror, int messageId, int effectId, int soundId)
    {
        OfOwn(mirror)?.SendFoodMessage(new(mirror), new() { messageId = messageId, effectId = effectId, soundId = soundId });
        return GoOn;
    }

    public static int NotificationEquipMessage(ObjectAdapter? mirror, int modelId, int texId, int itemId, int cmdIdx, int typeId)
    {
        OfOwn(mirror)?.SendEquipMessage(
            new(mirror), new() { modelId = modelId, texId = texId, itemId = itemId, cmdIdx = cmdIdx, typeId = typeId });
        return GoOn;
    }

    public static int NotificationBadConditionStartMessage(ObjectAdapter? mirror, int sta, int time)
    {
        OfOwn(mirror)?.SendBadConditionStartMessage(new(mirror), sta, time);
        return GoOn;
    }

    public static int NotificationBadConditionFinishMessage(ObjectAdapter? mirror, int sta)
    {
        OfOwn(mirror)?.SendBadConditionFinishMessage(new(mirror), sta);
        return GoOn;
    }

    public static void NotificationBackpackDropItem(ObjectAdapter? mirror, int itemId, int offset) =>
        OfOwn(mirror)?.SendBackpackDropItem(itemId, offset);

    public static void NotificationChatMessage(ObjectAdapter? mirror, int messageId, int param1, int param2) =>
        OfOwn(mirror)?.SendFixedFormChat(messageId, param1, param2);

    public static void NotificationInGameMenuStateChangeMessage(ObjectAdapter? mirror, bool isOpen) =>
        OfOwn(mirror)?.SendInGameMenuChangeState(isOpen);

    /// <summary>
    /// The host check comes first, so any other client is refused even with a null monster; the
    /// host with a monster that is not linked yet goes on without sending.
    /// </summary>
    static int SendAsHost(ObjectAdapter? monster, int stat)
    {
        if (!RoomManager.IsHost) return LeftToRoom;
        return IsReady(monster, out var room) ? SendStat(room, monster, stat, subStat: 0, statFlag: 0) : GoOn;
    }

    static int SendStat(NetworkMessenger room, ObjectAdapter mirror, int stat, int subStat, int statFlag)
    {
        var change = new SyncCharaParam
        {
            paramType = SyncCharaParam.ParamType.Stat, owner = new(mirror), param1 = stat, param2 = subStat, param3 = statFlag,
        };
        return room.SendUpdateParam(hostOnly: false, change) ? GoOn : LeftToRoom;
    }
}
