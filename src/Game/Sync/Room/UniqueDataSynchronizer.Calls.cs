using System.Collections.Frozen;
using static Velmor.Game.Sync.QuorlBehaviourExtensions;

namespace Velmor.Game.Sync;

// The kinds of calls, and their handlers. A request begins with the id of the member who wants the answer.
partial class UniqueDataSynchronizer
{
    static readonly FrozenDictionary<UniqueDataSynchronizerRpc, string> RpcMethods = RegisterRpcMethods<UniqueDataSynchronizerRpc>();

    public enum UniqueDataSynchronizerRpc
    {
        [HandledBy(nameof(OnRequestMonsterDropItemTables))] RequestMonsterDropItemTables,
        [HandledBy(nameof(OnSyncMonsterDropItemTables))] SendMonsterDropItemTables,
        [HandledBy(nameof(OnRequestCaravanWork))] RequestCaravanWork,
        [HandledBy(nameof(OnSetCaravanWork))] SendCaravanWork,
        [HandledBy(nameof(OnRequestOrvelParmanent))] RequestOrvelParmanent,
        [HandledBy(nameof(OnResponseOrvelParmanent))] SendOrvelParmanent,
        [HandledBy(nameof(OnCheckHostTime))] RequestGameTime,
        [HandledBy(nameof(OnSyncGameTime))] SendGameTime,
        [HandledBy(nameof(OnChangeUserStatus))] RequestUpdateUserStatus,
        [HandledBy(nameof(OnUpdateUserStatus))] SendUpdateUserStatus,
        [HandledBy(nameof(OnRequestDropItemTables))] RequestItemDropTable,
        [HandledBy(nameof(OnResponseDropItemTables))] SendItemDropTable,
        [HandledBy(nameof(OnGimmickFlag))] SendGimmickFlag,
        [HandledBy(nameof(OnHostFlag))] SendHostFlag,
        [HandledBy(nameof(OnGameOver))] SendGameOver,
        [HandledBy(nameof(OnJoinPartyMember))] SendJoinPartyMember,
        [HandledBy(nameof(OnUpdatePartyMember))] SendUpdatePartyMember,
        [HandledBy(nameof(OnNetworkWaitStep))] SendNetworkWaitStep,
        [HandledBy(nameof(OnSyncBossStartTime))] SendBossStartTime,
        [HandledBy(nameof(OnOrvelSyncMessage))] SendOrvelMessage,
        [HandledBy(nameof(OnOrvelSyncTimer))] SendOrvelTimer,
        [HandledBy(nameof(OnMemberHeartbeat))] SendMemberHeartbeat,
        [HandledBy(nameof(OnRequestSyncItemParam))] RequestSyncItemParam,
        [HandledBy(nameof(OnSendSyncItemParam))] SendSyncItemParam,
        [HandledBy(nameof(OnRttStart))] StartRtt,
    }

    public static string GetRpcMethod(UniqueDataSynchronizerRpc kind) => RpcMethods[kind];
}
