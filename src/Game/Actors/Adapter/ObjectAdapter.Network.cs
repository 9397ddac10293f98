using R3;
using Velmor.Boundary.Core;
using Velmor.Game.Session;
using Velmor.Game.Sync;

namespace Velmor.Game.Actors;

// In a room every object exists on all devices, but only one of them owns it.
partial class ObjectAdapter
{
    /// <summary>Real seconds that the core has to reach a state that was announced to the room.</summary>
    const double TraceStatGrace = 0.05;

    /// <summary>A start that came from the owner and is still to be played; buffer -1 for none.</summary>
    public StartAnimationParam queAnime = new() { bufferId = -1 };

    readonly ReactiveProperty<short> rxOrvelStat = new();
    readonly Subject<StartAnimationParam> onLocalAnimationStarted = new();
    readonly Subject<StartAnimationParam> onAnimationReceived = new();
    readonly ReactiveProperty<INetworkAdapterInterface?> network = new();

    /// <summary>The state that the room was last told of; 0 for none.</summary>
    int reqOrvelStat;

    double reqOrvelStatTime;

    /// <summary>Members belong to their players, monsters and items to the host, all else to everybody.</summary>
    public bool isLocal => !RoomManager.IsConnection || GetObjType() switch
    {
        OrvelObjectType.PUBLIC_PARTYOBJ => IsMyPlayer,
        OrvelObjectType.PUBLIC_MONOBJ or OrvelObjectType.PUBLIC_ITEMOBJ => RoomManager.IsHost,
        _ => true,
    };

    /// <summary>The link to the room. The voice of what another device owns is heard from where it stands.</summary>
    public INetworkAdapterInterface? Network
    {
        get => network.Value;
        set
        {
            network.Value = value;
            if (value is null || string.IsNullOrEmpty(battleVoice.voiceFileName)) return;
            battleVoice.is3dPositioning = !value.IsLocal();
            Thunk?.is3dPositioning = battleVoice.is3dPositioning;
        }
    }

    public NetworkActorAdapter? networkAdapter { get; set; }

    /// <summary>The object that this one carries.</summary>
    public ObjUID? CarryObjId { get; set; }

    /// <summary>The id of its counterpart in the room; -1 for none.</summary>
    public long NetworkInstanceId { get; set; } = -1;

    public ReadOnlyReactiveProperty<short> RxOrvelStat => rxOrvelStat;

    /// <summary>The starts that this device's core asks of another player's member.</summary>
    public Observable<StartAnimationParam> OnLocalAnimationStarted => onLocalAnimationStarted;

    /// <summary>The starts that the owner has sent.</summary>
    public Observable<StartAnimationParam> OnAnimationReceived => onAnimationReceived;

    bool IsMyPlayer => player is not null && player == Player.GetMyPlayer();

    /// <summary>The actor itself decides between this core's motions and those of the owner.</summary>
    bool ArbitratesAnimations => !isLocal && actor is { CanWorkLocalAnimation: true };

    public bool IsSyncFlag(int flag) => Network?.IsSyncFlag(flag) ?? false;

    public void InitializeSyncStat(SyncCharaParam param) => actor?.InitializeSyncStat(param);

    public void ReceiveAnimation(in StartAnimationParam param) => onAnimationReceived.OnNext(param);

    /// <summary>The start that was last received, as a forced one, if it was for this slot.</summary>
    public bool GetLastAnimation(int slot, out StartAnimationParam param)
    {
        param = default;
        if (networkAdapter?.LastAnimation is not { slotId: not -1 } last || last.slotId != slot) return false;
        last.CopyToOrvelParam(ref param);
        param.isForce = 1;
        return true;
    }

    /// <summary>The room was told of a state. When the core doesn't reach it, or leaves it, the room is told state 0.</summary>
    public void SetTraceStat(int stat)
    {
        reqOrvelStat = stat;
        reqOrvelStatTime = World.Clock.RealTime;
    }

    void CheckNetworkSync(bool enable)
    {
        if (!isInitialSynchronizing) Network?.CheckSyncMask(enable);
    }

    void CheckTraceStat()
    {
        if (reqOrvelStat == 0 || reqOrvelStat == orvelStat || World.Clock.RealTime - reqOrvelStatTime < TraceStatGrace) return;
        CharacterMessages.SyncOrvelStat(this, (int)Stat.Free, subStat: 0, statFlag: 0);
        reqOrvelStat = 0;
    }

    /// <summary>What of an object follows its owner.</summary>
    public static class NetSyncMask
    {
        public const int Update = 1;
        public const int Movement = 2;
        public const int Animation = 4;
        public const int AutoRun = 32;
    }
}
