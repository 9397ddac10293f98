using R3;
using Velmor.Boundary.Core;
using Velmor.Game.Actors;

namespace Velmor.Game.Sync;

/// <summary>Tells the room what an object does.</summary>
public static class CharacterMessages
{
    // WAITS: CharacterMessages.SyncAnimation
    public static void SyncAnimation(ObjectAdapter mirror, in StartAnimationParam param) { }

    // WAITS: CharacterMessages.SyncOrvelStat
    public static int SyncOrvelStat(ObjectAdapter? mirror, int stat, int subStat, int statFlag) => 1;

    // WAITS: CharacterMessages.SyncHp
    public static int SyncHp(ObjectAdapter? mirror, int targetHandle, int diffHp, int currentHp, int param) => 1;

    // WAITS: CharacterMessages.SyncActions
    public static int SyncActions(
        ObjectAdapter? mirror, int targetHandle, int nearHandle, OrvelActionType actionType, int param1, int param2) => 1;

    // WAITS: CharacterMessages.SyncCombiAction
    public static int SyncCombiAction(ObjectAdapter? mirror, in OnCombiActionParam param) => 1;

    // WAITS: CharacterMessages.SyncHit
    public static int SyncHit(ObjectAdapter? mirror, in OnHitParam param) => 1;

    // WAITS: CharacterMessages.SyncHitParticle
    public static int SyncHitParticle(ObjectAdapter? mirror, in OnHitParticleParam param) => 1;

    // WAITS: CharacterMessages.SyncStatTeleport
    public static int SyncStatTeleport(ObjectAdapter? mirror, int stat, int nextId) => 1;

    // WAITS: CharacterMessages.SyncStatMbNekko
    public static int SyncStatMbNekko(ObjectAdapter? mirror, in SyncStatMbNekkoParam param) => 1;

    // WAITS: CharacterMessages.SyncChgEquipPos
    public static int SyncChgEquipPos(ObjectAdapter? mirror, int pos, int idx) => 1;

    // WAITS: CharacterMessages.SyncAlive
    public static void SyncAlive(ObjectAdapter? mirror, bool isAlive) { }

    // WAITS: CharacterMessages.NotificationFoodMessage
    public static int NotificationFoodMessage(ObjectAdapter? mirror, int messageId, int effectId, int soundId) => 1;

    // WAITS: CharacterMessages.NotificationEquipMessage
    public static int NotificationEquipMessage(ObjectAdapter? mirror, int modelId, int texId, int itemId, int cmdIdx, int typeId) => 1;

    // WAITS: CharacterMessages.NotificationBadConditionStartMessage
    public static int NotificationBadConditionStartMessage(ObjectAdapter? mirror, int sta, int time) => 1;

    // WAITS: CharacterMessages.NotificationBadConditionFinishMessage
    public static int NotificationBadConditionFinishMessage(ObjectAdapter? mirror, int sta) => 1;

    // WAITS: CharacterMessages.NotificationBackpackDropItem
    public static void NotificationBackpackDropItem(ObjectAdapter? mirror, int itemId, int offset) { }

    // WAITS: CharacterMessages.NotificationInGameMenuStateChangeMessage
    public static void NotificationInGameMenuStateChangeMessage(ObjectAdapter? mirror, bool isOpen) { }

    // WAITS: CharacterMessages.NotificationMonsterItemDrop
    public static int NotificationMonsterItemDrop(ObjectAdapter? mirror) => 1;

    // WAITS: CharacterMessages.NotificationMonsterRepop
    public static int NotificationMonsterRepop(ObjectAdapter? mirror) => 1;

    // WAITS: CharacterMessages.RequestPosition
    public static IDisposable RequestPosition(ObjectAdapter? mirror) => Disposable.Empty;

    // WAITS: CharacterMessages.RequestHp
    public static IDisposable RequestHp(ObjectAdapter? mirror) => Disposable.Empty;

    // WAITS: CharacterMessages.RequestOilPotPos_toHost
    public static bool RequestOilPotPos_toHost(ObjectAdapter? mirror) => false;
}
