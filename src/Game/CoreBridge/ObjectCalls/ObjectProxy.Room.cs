/*
 * Decides, when something happens to an object, whether the core may go on by itself or the other
 * players must hear of it. Where the core waits for an answer, the usual path is Done at once in
 * single mode, and otherwise whatever CharacterMessages returns for the mirror. Calls without an
 * answer send their message or tell the mirror directly. The mode is read anew on each call, so
 * nothing here has to be reset when a room is entered or left.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Sync;

namespace Velmor.Game.CoreBridge;

// What the other players have to hear of an object. An answer of 1 lets the core act at once; with 0 it waits for the room.
unsafe partial class ObjectProxy
{
    const int Done = 1;

    static bool IsAlone => RoomManager.IsSingleMode;

    /// <summary>
    /// In a room the message is asked for even when the object has no mirror, so SyncOrvelStat has
    /// to take null.
    /// </summary>
    public static long OnChangeStat(int handle, int stat, int subStat, int statFlag) =>
        IsAlone ? Done : CharacterMessages.SyncOrvelStat(Database.Find(handle), stat, subStat, statFlag);

    public static long OnFoodMessage(int handle, nint record)
    {
        var food = (FoodMessageParam*)record;
        if (!IsAlone)
            return CharacterMessages.NotificationFoodMessage(Database.Find(handle), food->messageId, food->effectId, food->soundId);
        // In single mode the mirror is told directly. With bCalcOnly set it hears nothing, but the
        // answer is still Done.
        if (food->bCalcOnly == 0) Database.Find(handle)?.OnFoodMessage(food->messageId);
        return Done;
    }

    public static long GetNetworkInstanceId(int handle, nint _) => Database.Find(handle)?.NetworkInstanceId ?? -1;

    public static long OnPlayerDropItem(int handle, int itemId, int offset, int _)
    {
        if (!IsAlone) CharacterMessages.NotificationBackpackDropItem(Database.Find(handle), itemId, offset);
        return 0;
    }

    public static long UpdateScore(int handle, int bcalc, int upScore, int downScore)
    {
        // A score needs a room and a mirror that has a player; otherwise nothing is sent.
        if (!IsAlone && Database.Find(handle)?.player is { } player)
            ScoreSynchronizer.Instance?.UpdateScore(player.PlayerId, bcalc, upScore, downScore);
        return 0;
    }

    /// <summary>
    /// Done covers both being alone and having no mirror: with nothing to send, the core acts by
    /// itself.
    /// </summary>
    public static long SyncStatTeleport(int handle, int stat, int nextId, int _) =>
        InRoom(handle) is { } mirror ? CharacterMessages.SyncStatTeleport(mirror, stat, nextId) : Done;

    /// <summary>The host decides on actions that two players could want at once. The others only need their object to exist.</summary>
    public static long RequestAction(int ownerHandle, int targetHandle, int nearHandle, int actionType, int param1, int param2)
    {
        var owner = Database.Find(ownerHandle);
        var action = (OrvelActionType)actionType;
        // The order of the enum decides here: values below DelayActionTop are settled with the
        // room at once, the rest take the path below. A new action must therefore stand on the
        // right side of that value.
        if (action < OrvelActionType.DelayActionTop)
            return IsAlone ? Done : CharacterMessages.SyncActions(owner, targetHandle, nearHandle, action, param1, param2);
        // For these actions only the owner's mirror matters, whether alone or in a room. Without
        // it the action is queued and the core gets 0. Target and near object are queued by object
        // number, which a snapshot can supply too, and which is 0 for an unknown handle.
        if (owner is not null) return Done;
        ActionManager.PushDelay(action, ownerHandle, Database.GetOrvelObjNo(targetHandle), Database.GetOrvelObjNo(nearHandle),
            param1, param2);
        return 0;
    }

    public static long OnUpdateHp(int ownerHandle, int targetHandle, int _, int diffHp, int currentHp, int param) =>
        IsAlone ? Done : CharacterMessages.SyncHp(Database.Find(ownerHandle), targetHandle, diffHp, currentHp, param);

    public static int OnMonsterRepop(int handle) => IsAlone ? Done : CharacterMessages.NotificationMonsterRepop(Database.Find(handle));

    public static int OnMonsterItemDrop(int handle)
    {
        // Stands before the test for being alone, so a victory over a boss is saved in both modes,
        // and even when the handle has no mirror.
        if (OrvelEngine.Instance?.CheckBossStage() == true) Current.World.Routines.Start(ResumePoint.SaveVictory());
        return IsAlone ? Done : CharacterMessages.NotificationMonsterItemDrop(Database.Find(handle));
    }

    public static void SetAlive(int handle, int isAlive)
    {
        if (!IsAlone) CharacterMessages.SyncAlive(Database.Find(handle), isAlive != 0);
    }

    public static int OnCombiAction(int handle, nint record)
    {
        if (Database.Find(handle) is not { } mirror) return Done;
        ref var combination = ref *(OnCombiActionParam*)record;
        // The object's own voice hears of the combination in both modes, so this comes before the
        // test for being alone.
        mirror.NotifyBattleVoiceCombiAction(combination);
        return IsAlone ? Done : CharacterMessages.SyncCombiAction(mirror, combination);
    }

    public static int SyncStatMbNekko(int handle, nint record) =>
        InRoom(handle) is { } mirror ? CharacterMessages.SyncStatMbNekko(mirror, *(SyncStatMbNekkoParam*)record) : Done;

    public static int OnHit(int handle, nint record) =>
        IsAlone ? Done : CharacterMessages.SyncHit(Database.Find(handle), *(OnHitParam*)record);

    public static int OnHitParticle(int handle, nint record) =>
        IsAlone ? Done : CharacterMessages.SyncHitParticle(Database.Find(handle), *(OnHitParticleParam*)record);

    /// <summary>
    /// Handed to CharacterMessages in single mode too, as are the two bad condition calls below,
    /// and with null when there is no mirror.
    /// </summary>
    public static void OnChgEquipPos(int handle, int pos, int idx) => CharacterMessages.SyncChgEquipPos(Database.Find(handle), pos, idx);

    public static void OnBadConditionStarted(int handle, int sta, int time) =>
        CharacterMessages.NotificationBadConditionStartMessage(Database.Find(handle), sta, time);

    public static void OnBadConditionFinished(int handle, int sta) =>
        CharacterMessages.NotificationBadConditionFinishMessage(Database.Find(handle), sta);

    public static void NotifyBattleVoiceMagicPile(int handle, int itemNo) => InRoom(handle)?.NotifyBattleVoiceMagicPile(itemNo);

    public static void SetNetworkSynchronize(int handle, int enable)
    {
        // Written only when the state differs, so repeating a request doesn't run the setter
        // again. Any nonzero value means on: 2 for an object that is already synchronized changes
        // nothing.
        if (Database.Find(handle)?.Network is { } network && network.IsSynchronized != (enable != 0)) network.IsSynchronized = enable != 0;
    }

    /// <summary>
    /// InRoom gives null both when the player is alone and when there is no mirror, so this request
    /// and the two after it must accept null.
    /// </summary>
    public static void RequestPosition(int handle) => CharacterMessages.RequestPosition(InRoom(handle));

    public static void RequestHp(int handle) => CharacterMessages.RequestHp(InRoom(handle));

    public static void RequestCreateOilPotEffect(int handle) => CharacterMessages.RequestOilPotPos_toHost(InRoom(handle));

    /// <summary>
    /// This and the two notices below reach the mirror in single mode as well, since they don't go
    /// through InRoom.
    /// </summary>
    public static void NotifyPositionInitialized(int handle) => Database.Find(handle)?.OnPositionInitializedNotified();

    public static void NotifyHpSynchronizable(int handle) => Database.Find(handle)?.NotifyHpSynchronizable();

    public static void NotifyItemStorageSynchronizable(int handle) => Database.Find(handle)?.NotifyItemStorageSynchronizable();

    /// <summary>The object's mirror, unless the player is alone.</summary>
    static ObjectAdapter? InRoom(int handle) => IsAlone ? null : Database.Find(handle);
}
