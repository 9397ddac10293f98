using Velmor.Game.CoreBridge;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Net.Client.Core;
using Kind = Velmor.Game.Sync.UniqueDataSynchronizer.UniqueDataSynchronizerRpc;

namespace Velmor.Game.Sync;

// What monsters, chests and switches drop, and what lies about already: the host's word counts.
partial class UniqueDataSynchronizer
{
    /// <summary>For chests and switches; null where no answer is awaited.</summary>
    readonly OpenQuestion?[] dropQuestions = new OpenQuestion?[2];

    public void RequestMonsterDropItemTables(string script)
    {
        if (!RoomManager.IsHost) RpcToRoomOwner(GetRpcMethod(Kind.RequestMonsterDropItemTables), this.MyUID(), script);
    }

    /// <param name="clientId">Null for all other members.</param>
    public void SendMonsterDropItemTables(UID? clientId, string script, SyncDropItemTables tables)
    {
        if (clientId is null) RpcToOtherMembers(GetRpcMethod(Kind.SendMonsterDropItemTables), script, tables);
        else Rpc(clientId, GetRpcMethod(Kind.SendMonsterDropItemTables), script, tables);
    }

    public void RequestDropItemTables(int kind)
    {
        dropQuestions[kind] = RoomManager.IsHost ? null : new(World.Clock.RealTime);
        if (!RoomManager.IsHost) RpcToRoomOwner(GetRpcMethod(Kind.RequestItemDropTable), this.MyUID(), kind);
    }

    /// <summary>Asks for the items that lie in the stage.</summary>
    public void RequestSyncItemParam() => Rpc(GetRpcMethod(Kind.RequestSyncItemParam), this.MyUID());

    [QuorlRpc]
    void OnRequestMonsterDropItemTables(UID requester, string? script, QuorlRpcContext caller)
    {
        if (caller.Is(requester) && script is not null) StageManager.GetDropManager()?.OnRequestHostTables(requester, script, this);
    }

    [QuorlRpc]
    void OnSyncMonsterDropItemTables(string? script, SyncDropItemTables? tables, QuorlRpcContext caller)
    {
        if (caller.IsHost() && script is not null && tables is not null) StageManager.GetDropManager()?.SetHostTables(script, tables);
    }

    [QuorlRpc]
    void OnRequestDropItemTables(UID requester, int kind, QuorlRpcContext caller)
    {
        if (caller.Is(requester)) Rpc(requester, GetRpcMethod(Kind.SendItemDropTable), kind, StageManager.GetItemDropTables(kind));
    }

    [QuorlRpc]
    void OnResponseDropItemTables(int kind, SyncItemDropTables? tables, QuorlRpcContext caller)
    {
        if (!caller.IsHost() || tables is null) return;
        if (kind >= 0 && kind < dropQuestions.Length) dropQuestions[kind] = null;
        StageManager.UpdateItemDropTables(kind, tables.tableIds);
    }

    [QuorlRpc]
    void OnRequestSyncItemParam(UID requester, QuorlRpcContext caller)
    {
        if (!caller.Is(requester)) return;
        var items = NativeObjDatabase.Instance.GetNativeItemObjects().ConvertAll(entry => entry.Adapter!.item!);
        if (items.Count == 0) return;
        Rpc(requester, GetRpcMethod(Kind.SendSyncItemParam), new ItemSyncRequestParam
        {
            num = items.Count,
            itemId = [.. items.Select(item => (int)item.ItemId)],
            uniqueId = [.. items.Select(item => item.UniqueId)],
        });
    }

    [QuorlRpc]
    void OnSendSyncItemParam(ItemSyncRequestParam? items, QuorlRpcContext caller)
    {
        if (!caller.Is(this.OwnerUID()) || items is not { itemId: { } ids, uniqueId: { } numbers }) return;
        if (items.num > ids.Length || items.num > numbers.Length) return;
        for (var i = 0; i < items.num; i++) QuendPluginIF.Orvel_SyncDropItemParams(ids[i], numbers[i]);
    }
}
