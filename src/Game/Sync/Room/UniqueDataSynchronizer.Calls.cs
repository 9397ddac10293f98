using System.Collections.Frozen;
using static Velmor.Game.Sync.QuorlBehaviourExtensions;

namespace Velmor.Game.Sync;

// The kinds of calls, and their handlers in the same order. A request begins with the id of the member who wants the answer.
partial class UniqueDataSynchronizer
{
    static readonly FrozenDictionary<UniqueDataSynchronizerRpc, string> RpcMethods = RegisterRpcMethods<UniqueDataSynchronizerRpc>(
        nameof(OnRequestMonsterDropItemTables),
        nameof(OnSyncMonsterDropItemTables),
        nameof(OnRequestCaravanWork),
        nameof(OnSetCaravanWork),
        nameof(OnRequestOrvelParmanent),
        nameof(OnResponseOrvelParmanent),
        nameof(OnCheckHostTime),
        nameof(OnSyncGameTime),
        nameof(OnChangeUserStatus),
        nameof(OnUpdateUserStatus),
        nameof(OnRequestDropItemTables),
        nameof(OnResponseDropItemTables),
        nameof(OnGimmickFlag),
        nameof(OnHostFlag),
        nameof(OnGameOver),
        nameof(OnJoinPartyMember),
        nameof(OnUpdatePartyMember),
        nameof(OnNetworkWaitStep),
        nameof(OnSyncBossStartTime),
        nameof(OnOrvelSyncMessage),
        nameof(OnOrvelSyncTimer),
        nameof(OnMemberHeartbeat),
        nameof(OnRequestSyncItemParam),
        nameof(OnSendSyncItemParam),
        nameof(OnRttStart));

    public enum UniqueDataSynchronizerRpc
    {
        RequestMonsterDropItemTables,
        SendMonsterDropItemTables,
        RequestCaravanWork,
        SendCaravanWork,
        RequestOrvelParmanent,
        SendOrvelParmanent,
        RequestGameTime,
        SendGameTime,
        RequestUpdateUserStatus,
        SendUpdateUserStatus,
        RequestItemDropTable,
        SendItemDropTable,
        SendGimmickFlag,
        SendHostFlag,
        SendGameOver,
        SendJoinPartyMember,
        SendUpdatePartyMember,
        SendNetworkWaitStep,
        SendBossStartTime,
        SendOrvelMessage,
        SendOrvelTimer,
        SendMemberHeartbeat,
        RequestSyncItemParam,
        SendSyncItemParam,
        StartRtt,
    }

    public static string GetRpcMethod(UniqueDataSynchronizerRpc kind) => RpcMethods[kind];
}
