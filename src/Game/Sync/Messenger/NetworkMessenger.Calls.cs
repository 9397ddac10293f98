/*
 * Ties each kind of call to the method that handles it. The table is made from the HandledBy
 * attributes, and senders get the name of the remote method through GetRpcMethod, so no name is
 * written out by hand.
 */
using System.Collections.Frozen;
using static Velmor.Game.Sync.QuorlBehaviourExtensions;

namespace Velmor.Game.Sync;

// The kinds of calls, and their handlers.
partial class NetworkMessenger
{
    /// <summary>
    /// Filled once, when the class is initialised. A kind without HandledBy throws here and not at
    /// its first call, while two kinds with one handler only log a warning.
    /// </summary>
    static readonly FrozenDictionary<NetworkMessengerRpc, string> RpcMethods = RegisterRpcMethods<NetworkMessengerRpc>();

    /// <summary>
    /// The position and number of a kind do not travel, so kinds may be reordered; renaming a
    /// handler changes the name that is sent.
    /// </summary>
    public enum NetworkMessengerRpc
    {
        [HandledBy(nameof(OnRequestInitializeStat))] RequestInitializeStat,
        [HandledBy(nameof(OnInitializeStat))] SendInitializeStat,
        [HandledBy(nameof(OnRequestTransform))] RequestTransform,
        [HandledBy(nameof(OnSyncTransform))] SendTransform,
        [HandledBy(nameof(OnRequestParameters))] RequestParameters,
        [HandledBy(nameof(OnSyncParameters))] SendParameters,
        [HandledBy(nameof(OnRequestItemStorage))] RequestItemStorage,
        [HandledBy(nameof(OnSyncItemStorage))] SendItemStorage,
        [HandledBy(nameof(OnRequestUpdateParam))] RequestUpdateParam,
        [HandledBy(nameof(OnUpdateParam))] SendUpdateParam,
        [HandledBy(nameof(OnHitMessage))] SendHit,
        [HandledBy(nameof(OnHitParticleMessage))] SendHitParticle,
        /// <summary>
        /// Goes from a member to the host, which answers by SendAction to all if Arbitration allows
        /// it, and with nothing if not.
        /// </summary>
        [HandledBy(nameof(OnRequestActions))] RequestAction,
        [HandledBy(nameof(OnStartActions))] SendAction,
        /// <summary>
        /// Answered with SendStartAnimation, so the reply is handled like an animation that has
        /// just begun.
        /// </summary>
        [HandledBy(nameof(OnRequestLastAnimation))] RequestLastAnimation,
        [HandledBy(nameof(OnStartAnimation))] SendStartAnimation,
        [HandledBy(nameof(OnRequestCarryItemStatus))] RequestCarryItemStatus,
        [HandledBy(nameof(OnResponseCarryItemStatus))] SendCarryItemStatus,
        [HandledBy(nameof(OnCombiAction))] SendCombiAction,
        [HandledBy(nameof(OnFixedFormChat))] SendFixedFormChat,
        [HandledBy(nameof(OnFoodMessage))] SendFoodMessage,
        [HandledBy(nameof(OnBackpackDropItem))] SendBackpackDropItem,
        [HandledBy(nameof(OnChangePlayerAlive))] SendChangePlayerAlive,
        [HandledBy(nameof(OnStatMbNekko))] SendMbNekko,
        [HandledBy(nameof(OnStatTeleport))] SendTeleport,
        [HandledBy(nameof(OnEquipMessage))] SendEquipMessage,
        [HandledBy(nameof(OnBadConditionFinishMessage))] SendBadConditionFinishMessage,
        [HandledBy(nameof(OnBadConditionStartMessage))] SendBadConditionStartMessage,
        [HandledBy(nameof(OnItemThrowActionMessage))] SendItemThrowActionMessage,
        [HandledBy(nameof(OnInGameMenuChangeState))] SendInGameMenuChangeState,
        [HandledBy(nameof(OnChgEquipPosMessage))] SendChgEquipPosMessage,
        [HandledBy(nameof(OnRequestPotPos))] RequestPotPos,
        [HandledBy(nameof(OnSendPotPos))] SendPotPos,
        [HandledBy(nameof(OnRequestHp))] RequestHp,
        [HandledBy(nameof(OnSyncHp))] SendHp,
    }

    public static string GetRpcMethod(NetworkMessengerRpc kind) => RpcMethods[kind];
}
