/*
 * Lets a new copy of an actor fetch the state it missed. A Request method sends this client's UID
 * to the object's owner or the room's owner; the OnRequest handler there checks that the caller is
 * that requester, and passes When a condition and an answer, which goes to the requester alone.
 * The handler of the answer checks who sent it, by IsHost, OwnerUID or DrivenBy, before it touches
 * the core or the actor. Conditions such as HasBody and IsSeated guard the values that the answers
 * read.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Map;
using Velmor.Game.Net;
using Velmor.Net.Client.Core;
using Kind = Velmor.Game.Sync.NetworkMessenger.NetworkMessengerRpc;

namespace Velmor.Game.Sync;

// What a new copy of an actor asks, and what it does with the answers. Each is given with the values of the moment it is sent.
partial class NetworkMessenger
{
    /// <summary>A placed actor falls the last bit, so that it never begins inside the ground.</summary>
    const float GroundClearance = 0.2f;

    const int ReadStorage = 0;
    const int WriteStorage = 1;

    /// <summary>
    /// This goes to the room's owner, not the object's, which is why OnInitializeStat takes the
    /// answer from the host only.
    /// </summary>
    public void RequestInitializeStat(ObjUID id) => RpcToRoomOwner(GetRpcMethod(Kind.RequestInitializeStat), this.MyUID(), id);

    public void RequestInitializeTransform(ObjUID id) => AskOwner(Kind.RequestTransform, id);

    public void RequestInitializeParameters(ObjUID id) => AskOwner(Kind.RequestParameters, id);

    public void RequestInitializeItemStorage(ObjUID id) => AskOwner(Kind.RequestItemStorage, id);

    public void RequestOilPotPos_toHost(ObjUID id) => AskOwner(Kind.RequestPotPos, id);

    public void RequestHp(ObjUID id) => AskOwner(Kind.RequestHp, id);

    public void SyncLastAnimation() => AskOwner(Kind.RequestLastAnimation);

    public void RequestCarryItemStatus() => AskOwner(Kind.RequestCarryItemStatus);

    static bool HasBody(ObjectAdapter mirror) => mirror.networkAdapter is not null;

    static bool IsPlaced(ObjectAdapter mirror) => mirror.IsPositionInitialized.CurrentValue;

    /// <summary>
    /// PlayerId serves as the seat number for the core's item storage, so a negative one must not
    /// pass.
    /// </summary>
    static bool IsSeated(ObjectAdapter mirror) => mirror.player is { PlayerId: >= 0 };

    static unsafe SyncItemStorages ReadItemStorage(int seat)
    {
        var storage = default(ItemStorageParam);
        QuendPluginIF.Orvel_SyncItemStorageParams(seat, &storage, ReadStorage);
        // The spreads copy the lists out of the local record, which ends with this method.
        return new()
        {
            items = [.. storage.m_item],
            equips = [.. storage.m_equip],
            comlist = [.. storage.m_comlist],
            currentWeaponItem = storage.currentWeaponItem,
            currentWeaponIdxComList = storage.currentWeaponIdxComList,
        };
    }

    static unsafe void WriteItemStorage(Player player, SyncItemStorages sent)
    {
        var storage = new ItemStorageParam
        {
            currentWeaponItem = (short)sent.currentWeaponItem,
            currentWeaponIdxComList = (short)sent.currentWeaponIdxComList,
        };
        CopyWhatFits(sent.items, storage.m_item);
        CopyWhatFits(sent.equips, storage.m_equip);
        CopyWhatFits(sent.comlist, storage.m_comlist);
        QuendPluginIF.Orvel_SyncItemStorageParams(player.PlayerId, &storage, WriteStorage);
        // Comes last, so that whoever hears it finds the storage already in the core.
        player.NotifyItemStorageInitialized();
    }

    /// <summary>
    /// With 3 values for 5 slots, 3 are copied and the last 2 stay as they were; with 8 values, the
    /// first 5 are taken. A list of another length can thus neither throw nor write past the
    /// record.
    /// </summary>
    static void CopyWhatFits(ReadOnlySpan<int> from, Span<int> to) => from[..Math.Min(from.Length, to.Length)].CopyTo(to);

    static Vector3 OnGround(Vector3 position)
    {
        const uint GroundGroups = 16;
        const int GroundLayers = 256;
        const float Above = 5, Reach = 50;
        CollisionGroups.SwitchTo(GroundGroups);
        // The ray starts 5 above and reaches 50 down, so from Y = 10 it searches 15 to -35. If it
        // meets nothing, the position is kept as sent.
        var isOverGround = MapLayers.Space.RayCast(position + Vector3.UnitY * Above, -Vector3.UnitY, Reach, GroundLayers, out var hit);
        return isOverGround ? position with { Y = hit.Point.Y } : position;
    }

    /// <summary>
    /// The handlers take the requester as their first argument, so this client's UID goes in front.
    /// </summary>
    void AskOwner(Kind kind, params ReadOnlySpan<object?> args) => Rpc(GetRpcMethod(kind), this.SetMessageBuffer(this.MyUID(), args));

    void Answer(UID requester, Kind kind, params object?[] args) => Rpc(requester, GetRpcMethod(kind), args);

    [QuorlRpc]
    void OnRequestInitializeStat(UID? requester, ObjUID? id, QuorlRpcContext caller)
    {
        // The UID in the message must match the sender that the server names, or an answer could
        // be directed at somebody else; a null one is refused too.
        if (!caller.Is(requester)) return;
        When(HasBody, mirror =>
            Answer(requester, Kind.SendInitializeStat, new SyncCharaParam { other = new(mirror), param1 = mirror.orvelStat }));
    }

    [QuorlRpc]
    void OnInitializeStat(SyncCharaParam? state, QuorlRpcContext caller)
    {
        if (state is not null && caller.IsHost()) Adapter?.InitializeSyncStat(state);
    }

    [QuorlRpc]
    void OnRequestTransform(UID? requester, ObjUID? id, QuorlRpcContext caller)
    {
        if (caller.Is(requester)) When(IsPlaced, _ => Answer(requester, Kind.SendTransform, Transform.Position, Transform.Rotation));
    }

    [QuorlRpc]
    void OnSyncTransform(Vector3 position, Quaternion rotation, QuorlRpcContext caller)
    {
        // The rotation's length must round to 1, and NaN fails both tests. A sent Y of 3 places
        // the actor at 3.2.
        if (Places.IsSound(position, rotation))
            DrivenBy(caller)?.actor?.ResetSyncTranslation(position + Vector3.UnitY * GroundClearance, Vector3.Zero, rotation);
    }

    [QuorlRpc]
    void OnRequestPotPos(UID? requester, ObjUID? id, QuorlRpcContext caller)
    {
        if (caller.Is(requester)) When(IsPlaced, _ => Answer(requester, Kind.SendPotPos, Transform.Position));
    }

    // The core takes this one place in the scene's coordinates.
    [QuorlRpc]
    void OnSendPotPos(Vector3 position, QuorlRpcContext caller)
    {
        if (DrivenBy(caller) is { item: not null } mirror && Places.IsSound(position))
            OrvelEngine.Instance?.CreateOilPotEffect(mirror.orvelObjNo, OnGround(position));
    }

    [QuorlRpc]
    void OnRequestHp(UID? requester, ObjUID? id, QuorlRpcContext caller)
    {
        if (!caller.Is(requester)) return;
        // The condition has to imply an actor, since actor! is read without a check. param1, which
        // SyncHp uses for the change, is not set.
        When(static mirror => mirror.IsHpSynchronizable.CurrentValue, mirror => Answer(
            requester, Kind.SendHp, new SyncCharaParam { owner = new(mirror), param2 = mirror.actor!.NowHp, param3 = mirror.actor.MaxHp }));
    }

    [QuorlRpc]
    void OnSyncHp(SyncCharaParam? life, QuorlRpcContext caller)
    {
        if (life is null || DrivenBy(caller) is not { } mirror) return;
        LifeStatusMessage.Send(mirror.orvelObjNo, 0, life.param1, life.param2, life.param3);
        mirror.player?.ResetHearts();
    }

    [QuorlRpc]
    void OnRequestItemStorage(UID? requester, ObjUID? id, QuorlRpcContext caller)
    {
        if (caller.Is(requester))
            When(IsSeated, mirror => Answer(requester, Kind.SendItemStorage, ReadItemStorage(mirror.player!.PlayerId)));
    }

    [QuorlRpc]
    void OnSyncItemStorage(SyncItemStorages? storage, QuorlRpcContext caller)
    {
        if (storage is null || !caller.Is(this.OwnerUID())) return;
        // IsSeated is part of the condition because WriteItemStorage needs the player and his
        // seat.
        When(
            static mirror => IsSeated(mirror) && mirror.IsItemStorageSynchronizable.CurrentValue,
            mirror => WriteItemStorage(mirror.player!, storage));
    }

    [QuorlRpc]
    void OnRequestParameters(UID? requester, ObjUID? id, QuorlRpcContext caller)
    {
        if (!caller.Is(requester)) return;
        When(HasBody, mirror =>
        {
            var isDead = mirror.player is { } player && StageManager.IsPlayerDead(player.PlayerId);
            Answer(requester, Kind.SendParameters, new SyncCharaParameters { isDead = isDead });
        });
    }

    [QuorlRpc]
    void OnSyncParameters(SyncCharaParameters? parameters, QuorlRpcContext caller)
    {
        // Only a death is taken over: isDead false changes nothing, so a late answer cannot revive
        // a player.
        if (parameters is { isDead: true } && DrivenBy(caller)?.player is { } player) StageManager.SetPlayerDead(player.PlayerId, true);
    }

    [QuorlRpc]
    void OnRequestLastAnimation(UID? requester, QuorlRpcContext caller)
    {
        if (caller.Is(requester))
            When(HasBody, mirror => Answer(requester, Kind.SendStartAnimation, mirror.networkAdapter!.LastAnimation));
    }

    [QuorlRpc]
    void OnRequestCarryItemStatus(UID? requester, QuorlRpcContext caller)
    {
        if (caller.Is(requester))
            When(HasBody, mirror => Answer(requester, Kind.SendCarryItemStatus, Item.GetInitializeParameter(mirror)));
    }

    [QuorlRpc]
    void OnResponseCarryItemStatus(SyncItemParameters? status, QuorlRpcContext caller)
    {
        // The answer is taken from the host alone, whoever else may send one.
        if (status is not null && caller.IsHost()) Item.OnInitialize(status);
    }
}
