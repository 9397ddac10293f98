/*
 * Numbers the messages by their order, from 0 for LifeStatus to 22 for OnGetItem. A kind inserted
 * in the middle would renumber those after it, so both ends must share the same list.
 */
namespace Velmor.Boundary.Core;

/// <summary>The kinds of remote messages.</summary>
public enum MessageType : ushort
{
    LifeStatus,
    InitializeAvatar,
    InitializeDropItem,
    InitializeItem,
    CarryAction,
    PickupAction,
    CombiAction,
    OnHit,
    OnHitParticle,
    OnChangeStat,
    UpdateTargetRing,
    NetConnect,
    OnFoodMessage,
    OnBackpackDropItem,
    OnCommand,
    SyncScore,
    SyncStatMbNekko,
    SyncStatTeleport,
    SetNetworkDelayMode,
    OnEquipMessage,
    OnBadConditionFinishMessage,
    OnBadConditionStartMessage,
    OnGetItem,
}
