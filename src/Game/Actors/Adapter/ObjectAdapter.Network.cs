using R3;
using Velmor.Boundary.Core;
using Velmor.Game.Session;
using Velmor.Game.Sync;

namespace Velmor.Game.Actors;

// In a room every object exists on all devices, but only one of them owns it.
partial class ObjectAdapter
{
    /// <summary>A start that came from the owner and is still to be played; buffer -1 for none.</summary>
    public StartAnimationParam queAnime = new() { bufferId = -1 };

    readonly ReactiveProperty<short> rxOrvelStat = new();
    readonly Subject<StartAnimationParam> onLocalAnimationStarted = new();

    /// <summary>In the first moments in a room the object follows the core wherever it is.</summary>
    bool isInitialSynchronizing;

    /// <summary>Members belong to their players, monsters and items to the host, all else to everybody.</summary>
    public bool isLocal => !RoomManager.IsConnection || GetObjType() switch
    {
        OrvelObjectType.PUBLIC_PARTYOBJ => IsMyPlayer,
        OrvelObjectType.PUBLIC_MONOBJ or OrvelObjectType.PUBLIC_ITEMOBJ => RoomManager.IsHost,
        _ => true,
    };

    // WAITS: ObjectAdapter.Network (telling its listeners, and placing the voice)
    public INetworkAdapterInterface? Network { get; set; }

    public NetworkActorAdapter? networkAdapter { get; set; }

    /// <summary>The object that this one carries.</summary>
    public ObjUID? CarryObjId { get; set; }

    /// <summary>The id of its counterpart in the room; -1 for none.</summary>
    public long NetworkInstanceId { get; set; } = -1;

    public ReadOnlyReactiveProperty<short> RxOrvelStat => rxOrvelStat;

    /// <summary>The starts that this device's core asks of another player's member.</summary>
    public Observable<StartAnimationParam> OnLocalAnimationStarted => onLocalAnimationStarted;

    bool IsMyPlayer => player is not null && player == Player.GetMyPlayer();

    /// <summary>The actor itself decides between this core's motions and those of the owner.</summary>
    bool ArbitratesAnimations => !isLocal && actor is { CanWorkLocalAnimation: true };

    public bool IsSyncFlag(int flag) => Network?.IsSyncFlag(flag) ?? false;

    public void InitializeSyncStat(SyncCharaParam param) => actor?.InitializeSyncStat(param);

    // WAITS: ObjectAdapter.GetLastAnimation
    public bool GetLastAnimation(int slot, out StartAnimationParam param)
    {
        param = default;
        return false;
    }

    // WAITS: ObjectAdapter.OnPositionInitializedNotified
    public void OnPositionInitializedNotified() { }

    // WAITS: ObjectAdapter.NotifyHpSynchronizable
    public void NotifyHpSynchronizable() { }

    // WAITS: ObjectAdapter.NotifyItemStorageSynchronizable
    public void NotifyItemStorageSynchronizable() { }

    void CheckNetworkSync(bool enable)
    {
        if (!isInitialSynchronizing) Network?.CheckSyncMask(enable);
    }

    // WAITS: ObjectAdapter.IsPositionInitialized (60 frames after it and the script's load, isInitialSynchronizing ends)
    void CloseInitialWindowLater() { }

    // WAITS: ObjectAdapter.SetTraceStat
    void CheckTraceStat() { }

    /// <summary>What of an object follows its owner.</summary>
    public static class NetSyncMask
    {
        public const int Update = 1;
        public const int Movement = 2;
        public const int Animation = 4;
        public const int AutoRun = 32;
    }
}
