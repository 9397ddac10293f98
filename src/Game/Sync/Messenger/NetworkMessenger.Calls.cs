using System.Collections.Frozen;
using static Velmor.Game.Sync.QuorlBehaviourExtensions;

namespace Velmor.Game.Sync;

// The kinds of calls, and their handlers in the same order.
partial class NetworkMessenger
{
    static readonly FrozenDictionary<NetworkMessengerRpc, string> RpcMethods = RegisterRpcMethods<NetworkMessengerRpc>(
        nameof(OnRequestInitializeStat),
        nameof(OnInitializeStat),
        nameof(OnRequestTransform),
        nameof(OnSyncTransform),
        nameof(OnRequestParameters),
        nameof(OnSyncParameters),
        nameof(OnRequestItemStorage),
        nameof(OnSyncItemStorage),
        nameof(OnRequestUpdateParam),
        nameof(OnUpdateParam),
        nameof(OnHitMessage),
        nameof(OnHitParticleMessage),
        nameof(OnRequestActions),
        nameof(OnStartActions),
        nameof(OnRequestLastAnimation),
        nameof(OnStartAnimation),
        nameof(OnRequestCarryItemStatus),
        nameof(OnResponseCarryItemStatus),
        nameof(OnCombiAction),
        nameof(OnFixedFormChat),
        nameof(OnFoodMessage),
        nameof(OnBackpackDropItem),
        nameof(OnChangePlayerAlive),
        nameof(OnStatMbNekko),
        nameof(OnStatTeleport),
        nameof(OnEquipMessage),
        nameof(OnBadConditionFinishMessage),
        nameof(OnBadConditionStartMessage),
        nameof(OnItemThrowActionMessage),
        nameof(OnInGameMenuChangeState),
        nameof(OnChgEquipPosMessage),
        nameof(OnRequestPotPos),
        nameof(OnSendPotPos),
        nameof(OnRequestHp),
        nameof(OnSyncHp));

    public enum NetworkMessengerRpc
    {
        RequestInitializeStat,
        SendInitializeStat,
        RequestTransform,
        SendTransform,
        RequestParameters,
        SendParameters,
        RequestItemStorage,
        SendItemStorage,
        RequestUpdateParam,
        SendUpdateParam,
        SendHit,
        SendHitParticle,
        RequestAction,
        SendAction,
        RequestLastAnimation,
        SendStartAnimation,
        RequestCarryItemStatus,
        SendCarryItemStatus,
        SendCombiAction,
        SendFixedFormChat,
        SendFoodMessage,
        SendBackpackDropItem,
        SendChangePlayerAlive,
        SendMbNekko,
        SendTeleport,
        SendEquipMessage,
        SendBadConditionFinishMessage,
        SendBadConditionStartMessage,
        SendItemThrowActionMessage,
        SendInGameMenuChangeState,
        SendChgEquipPosMessage,
        RequestPotPos,
        SendPotPos,
        RequestHp,
        SendHp,
    }

    public static string GetRpcMethod(NetworkMessengerRpc kind) => RpcMethods[kind];
}
