/*
 * Passes on one-way notices about an actor, such as chat, food, equipment and conditions, from the
 * client that drives it. Each sender is a thin call to ToOthers or ToAll; with ToAll the sender's
 * own client acts through the same handler as the rest. A handler first finds a mirror that the
 * caller drives, either this messenger's own or the one named by an id, and then tells the core or
 * a local manager. Nothing is kept for later: a notice that finds no such mirror is dropped.
 */
using Velmor.Game.CoreBridge;
using Velmor.Game.Net;
using Velmor.Game.Text;
using Kind = Velmor.Game.Sync.NetworkMessenger.NetworkMessengerRpc;

namespace Velmor.Game.Sync;

// What the one who drives an actor tells of it, without asking anybody.
partial class NetworkMessenger
{
    public void SendFixedFormChat(int messageId, int param1, int param2) => ToOthers(Kind.SendFixedFormChat, messageId, param1, param2);

    /// <summary>
    /// Goes to all, so the eater's own client shows the effect through OnFoodMessage; applying it
    /// at the call as well would do it twice.
    /// </summary>
    public void SendFoodMessage(ObjUID id, NotificationFoodMessageParam food) => ToAll(Kind.SendFoodMessage, id, food);

    public void SendBackpackDropItem(int itemId, int offset) => ToOthers(Kind.SendBackpackDropItem, itemId, offset);

    public void SendPlayerAlive(int alive) => ToOthers(Kind.SendChangePlayerAlive, alive);

    public void SendMbNekko(SyncStatMbNekkoParameters roots) => ToOthers(Kind.SendMbNekko, roots);

    public void SendTeleport(int stat, int nextId) => ToOthers(Kind.SendTeleport, stat, nextId);

    public void SendEquipMessage(ObjUID id, NotificationEquipMessageParam equip) => ToOthers(Kind.SendEquipMessage, id, equip);

    public void SendBadConditionFinishMessage(ObjUID id, int sta) => ToOthers(Kind.SendBadConditionFinishMessage, id, sta);

    public void SendBadConditionStartMessage(ObjUID id, int sta, int time) => ToOthers(Kind.SendBadConditionStartMessage, id, sta, time);

    /// <summary>
    /// Goes to all, so that the sender's own copy of the item also has its movement sync switched
    /// on.
    /// </summary>
    public void SendItemThrowActionMessage(ObjUID item) => ToAll(Kind.SendItemThrowActionMessage, item);

    public void SendInGameMenuChangeState(bool isOpen) => ToAll(Kind.SendInGameMenuChangeState, isOpen);

    public void SendChgEquipPosMessage(ObjUID id, int pos, int idx) => ToOthers(Kind.SendChgEquipPosMessage, id, pos, idx);

    [QuorlRpc]
    void OnFixedFormChat(int messageId, int param1, int param2, QuorlRpcContext caller)
    {
        // Ids 0 to 254 pass; negative ones and 255 upwards are refused before the text is looked
        // up.
        if (DrivenBy(caller) is not { OrvelObjId: var seat } || messageId is < 0 or >= byte.MaxValue) return;
        // The seat serves both as the speaker and as a bit in the second argument: seat 2 gives 1
        // << 2, which is 4.
        if (GameTextManager.GetText(GameTextType.Chat, messageId) is not "" and var phrase)
            MessageFactory.Instance?.OpenWindow(seat, 1 << seat, phrase, isChatMessage: true);
    }

    [QuorlRpc]
    void OnFoodMessage(ObjUID? id, NotificationFoodMessageParam? food, QuorlRpcContext caller)
    {
        if (food is null || caller.DrivenMirror(id) is not { } mirror) return;
        // The mirror hears of the message before the core does; only the core also gets the effect
        // and the sound.
        mirror.OnFoodMessage(food.messageId);
        Sync.OnFoodMessage.Send(mirror.orvelObjNo, food.messageId, food.effectId, food.soundId);
    }

    [QuorlRpc]
    void OnBackpackDropItem(int itemId, int offset, QuorlRpcContext caller)
    {
        // The message takes the offset before the item, the reverse of the order in which they
        // travel. Both are ints, so the compiler would not notice a swap.
        if (DrivenBy(caller) is { } mirror) OnBackpackDropMessage.Send(mirror.orvelObjNo, offset, itemId);
    }

    [QuorlRpc]
    void OnChangePlayerAlive(int alive, QuorlRpcContext caller)
    {
        // Only 0 means dead; any other value marks the player as alive. The stage knows him by
        // OrvelObjId, not by the core number used in the messages.
        if (DrivenBy(caller) is { } mirror) StageManager.SetPlayerDead(mirror.OrvelObjId, alive == 0);
    }

    [QuorlRpc]
    void OnStatMbNekko(SyncStatMbNekkoParameters? roots, QuorlRpcContext caller)
    {
        // The right to speak is checked against the id inside the message, not against this
        // messenger's own mirror, and the core number is read straight from that id.
        if (roots is not null && caller.Drives(roots.objId))
            SyncStatMbNekkoMessage.Send(roots.objId.orvelNo, roots.targetId, roots.posX2, roots.posZ2, roots.posX3, roots.posZ3);
    }

    [QuorlRpc]
    void OnStatTeleport(int stat, int nextId, QuorlRpcContext caller)
    {
        if (DrivenBy(caller) is { } mirror) SyncStatTeleportMessage.Send(mirror.orvelObjNo, stat, nextId);
    }

    [QuorlRpc]
    void OnEquipMessage(ObjUID? id, NotificationEquipMessageParam? equip, QuorlRpcContext caller)
    {
        if (equip is not null && caller.DrivenMirror(id) is { } mirror)
            Sync.OnEquipMessage.Send(mirror.orvelObjNo, equip.modelId, equip.texId, equip.typeId, equip.itemId, equip.cmdIdx);
    }

    [QuorlRpc]
    void OnBadConditionFinishMessage(ObjUID? id, int sta, QuorlRpcContext caller)
    {
        if (caller.DrivenMirror(id) is { } mirror) Sync.OnBadConditionFinishMessage.Send(mirror.orvelObjNo, sta);
    }

    [QuorlRpc]
    void OnBadConditionStartMessage(ObjUID? id, int sta, int time, QuorlRpcContext caller)
    {
        if (caller.DrivenMirror(id) is { } mirror) Sync.OnBadConditionStartMessage.Send(mirror.orvelObjNo, sta, time);
    }

    /// <summary>
    /// The assignment is skipped when the caller does not drive the item's mirror, or when that
    /// mirror has no item.
    /// </summary>
    [QuorlRpc]
    void OnItemThrowActionMessage(ObjUID? id, QuorlRpcContext caller) => caller.DrivenMirror(id)?.item?.MovementSyncEnable = true;

    [QuorlRpc]
    void OnInGameMenuChangeState(bool isOpen, QuorlRpcContext caller)
    {
        if (DrivenBy(caller) is not { OrvelObjId: var seat }) return;
        // The notice is only logged; it changes no state of the game here.
        World.Log.Warning(isOpen ? $"{seat}の人が、インゲームメニューを開きました。" : $"{seat}の人が、インゲームメニューを閉じました。");
    }

    [QuorlRpc]
    void OnChgEquipPosMessage(ObjUID? id, int pos, int idx, QuorlRpcContext caller)
    {
        // Needs a mirror with a player as well as a running engine; if either is missing, nothing
        // changes.
        if (caller.DrivenMirror(id)?.player is { } player) OrvelEngine.Instance?.ChangeEquipPos_withPlayer(player.PlayerId, pos, idx);
    }
}
