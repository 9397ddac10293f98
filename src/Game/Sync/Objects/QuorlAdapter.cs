using R3;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Net;
using Velmor.Game.Session;

namespace Velmor.Game.Sync;

/// <summary>Links an object that all members of a room have to its mirror in this client.</summary>
public sealed partial class QuorlAdapter : QuorlBehaviour, INetworkAdapterInterface
{
    [Setting] public AdapterType adapterType;

    readonly ReactiveProperty<ObjectAdapter?> reactiveAdapter = new();
    IQuorlCharacterAdapter quorlAdapter = null!;
    (int Frame, bool IsLocal) isLocalCache = (-1, false);

    public enum AdapterType
    {
        Player,
        Enemy,
        Item,
    }

    /// <summary>The id of the object that it serves, or waits for.</summary>
    public ObjUID OrvelUID { get; } = new();

    public ObjectAdapter? Adapter => reactiveAdapter.Value;

    public ReadOnlyReactiveProperty<ObjectAdapter?> ReactiveAdapter => reactiveAdapter;

    public bool IsAttached => Adapter is not null;

    public NetworkMessenger Message { get; private set; } = null!;

    public MovementSynchronizeAdapter MovementSync { get; } = new QuorlMovementAdapter();

    public bool IsReady => QuorlBehaviourExtensions.IsReady(this);

    /// <summary>The core's wish that the object follow the room; it counts as one hold on the movement.</summary>
    public bool IsSynchronized
    {
        get;
        set => MovementSync.IsNetworkSynchronized = field = value;
    } = true;

    public OrvelObjectType OrvelObjType =>
        (OrvelObjectType)(OrvelUID.orvelNo >> 8) is > OrvelObjectType.PUBLIC_BASEOBJ and < OrvelObjectType.OBJECT_TYPE_MAX and var kind
            ? kind
            : OrvelObjectType.OBJECT_TYPE_MAX;

    /// <summary>A member is its player's, all else the host's. The answer holds for a whole frame.</summary>
    public bool IsLocal()
    {
        var frame = World.Clock.Frame;
        if (isLocalCache.Frame != frame) isLocalCache = (frame, adapterType == AdapterType.Player ? isLocal : RoomManager.IsHost);
        return isLocalCache.IsLocal;
    }

    public void ObjectRegister(ObjectAdapter? mirror)
    {
        if (!this.Exists() || !quorlReplicator.Exists()) return;
        if (mirror is not null)
        {
            Attach(mirror);
            if (IsLocal()) Announce(mirror);
            return;
        }
        Detach();
        quorlAdapter.OnReset(this);
        initStatus.Clear();
        initFinished = false;
    }

    public bool IsSyncFlag(int flag) => quorlAdapter.IsSyncFlag(this, flag);

    public int GetSyncFlag() => quorlAdapter.GetSyncFlag(this);

    public int UpdateSyncFlag(int flag) => quorlAdapter.UpdateSyncFlag(this, flag);

    public void CheckSyncMask(bool enable) => quorlAdapter.CheckUpdateSync(this, enable);

    public unsafe void UpdateTransform(SharedParam* record) => quorlAdapter.UpdateTransform(this, record);

    public unsafe void OverwritePosition(SharedParam* record) => quorlAdapter.OverwritePosition(this, record);

    protected override void OnCreated()
    {
        Message = Get<NetworkMessenger>()!;
        MovementSync.InitializeComponents(Owner);
        quorlAdapter = adapterType switch
        {
            AdapterType.Player => new QuorlPlayerAdapter(),
            AdapterType.Enemy => new QuorlEnemyAdapter(),
            _ => new QuorlItemAdapter(),
        };

        // It ends with its replica, which may be here before the scene of its object is.
        Owner.KeepAcrossScenes();
    }

    protected override void OnFrame()
    {
        // A lost link takes no replica away.
        if (IsReady && QuorlNetwork.instance.room is null)
        {
            Owner.Destroy();
            return;
        }
        if (!initFinished) initFinished = CheckParameters() & CheckTargetCreation() & CheckAttachment();
        quorlAdapter.Update(this);
    }

    protected override void OnDestroyed()
    {
        if (Adapter is { } mirror)
        {
            quorlAdapter.OnDestroy(mirror);
            Release(mirror);
            if (quorlAdapter.IsTargetDeleteable(initStatus.Get(Step.Attach))) mirror.Owner.Destroy();
        }
        Detach();
        MovementSync.InitializeComponents(null);
    }

    void Attach(ObjectAdapter mirror)
    {
        // Whoever is replaced ends later, and must not undo the new link then.
        if (Adapter is { } former && former != mirror) Release(former);
        reactiveAdapter.Value = mirror;
        Owner.Name = $"{mirror.Owner.Name}_net";
        initStatus.Reset(Step.TargetRemoval);
        mirror.Network = this;
        quorlAdapter.OnInitialize(this, mirror);
    }

    void Release(ObjectAdapter mirror)
    {
        if (ReferenceEquals(mirror.Network, this)) mirror.Network = null;
    }

    void Detach()
    {
        reactiveAdapter.Value = null;
        CheckTargetRemoval();
    }
}
