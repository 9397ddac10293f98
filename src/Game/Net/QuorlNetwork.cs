using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Events;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Sessions;
using Velmor.Net.Client.Strategies;

namespace Velmor.Game.Net;

/// <summary>
/// The game's only door to the realtime service. Each operation ends in exactly one of its handlers. What a server says is heard
/// late in a frame, never in between.
/// </summary>
public sealed partial class QuorlNetwork
{
    const int MasterServerPort = 9122;

    readonly ScalableNetworkStrategy networkStrategy = new();
    readonly World world = Current.World;
    readonly Holder holder;
    readonly QuorlNetworkBehaviour quorlNetworkBehaviour;
    bool isSceneNew;

    QuorlNetwork(Holder holder)
    {
        this.holder = holder;
        QuendLogHandler.Install(world.Log);
        SharedValues.Register();
        quorlNetworkBehaviour = world.PersistentScene.Add("QuorlNetworkManager").Add<QuorlNetworkBehaviour>();
        quorlNetworkBehaviour.Network = this;
        replicatorManager = new ReplicatorManager(this);
        rpcManager = new RpcManager(this);
        roomSession.Closed += _ => replicatorManager.ClearInstances();
        roomSession.Closed += _ => rpcManager.ForgetMissing();
        roomSession.roomClient.RoomRelayNotified += relay => rpcManager.Receive(relay.messageToRelay, relay.fromUid);
        roomSession.roomClient.RoomDirectRelayNotified += relay => rpcManager.Receive(relay.messageToRelay, relay.fromUid);
        world.ActiveSceneChanged += OnSceneChanged;
    }

    public event QuorlNetworkCloseEventHandler? roomSessionClosed
    {
        add => roomSession.Closed += value;
        remove => roomSession.Closed -= value;
    }

    /// <summary>The run's front end, made when it is first asked for and again after <see cref="Destroy"/>.</summary>
    public static QuorlNetwork instance
    {
        get
        {
            var holder = Run.Current.Get<Holder>();
            return holder.Network ??= new QuorlNetwork(holder);
        }
    }

    public static bool isInitialized => Run.Current.Get<Holder>().Network != null;

    /// <summary>Identifies the game to the servers. To be set before the first connection.</summary>
    public string applicationId
    {
        get => masterSession.applicationId;
        set => masterSession.applicationId = roomSession.applicationId = value;
    }

    /// <summary>Who plays, as the game names him. Members of a room see the name in his member properties instead.</summary>
    public string playerName
    {
        get;
        set
        {
            field = value;
            isPlayerNameUpdated = true;
        }
    } = "";

    public bool isPlayerNameUpdated { get; private set; }

    /// <summary>Whether the objects of other members are made as soon as they are heard of.</summary>
    public bool autoInstantiateReplica { get; set; } = true;

    /// <summary>Proves who the player is, for room servers that ask.</summary>
    public string authorizationAccessToken
    {
        get => roomSession.authorizationAccessToken;
        set => roomSession.authorizationAccessToken = value;
    }

    public MasterSession masterSession => networkStrategy.masterSession;

    public RoomSession roomSession => networkStrategy.roomSession;

    public ReplicatorManager replicatorManager { get; }

    public RpcManager rpcManager { get; }

    public IReadOnlyDictionary<long, QuorlReplicator> NetworkInstances => replicatorManager.NetworkInstances;

    /// <summary>The joined room, or null.</summary>
    public CustomizableMatchRoom? room => roomSession.room;

    /// <summary>The members of the joined room, in the order in which they joined.</summary>
    public IReadOnlyList<CustomizableMatchRoomMember> sortedRoomMembers => roomSession.roomClient.SortedRoomMembers;

    public IReadOnlyDictionary<UID, CustomizableMatchRoomMember> roomMembers => roomSession.roomMembers;

    /// <summary>The player's own member record, or null.</summary>
    public CustomizableMatchRoomMember? selfRoomMember => roomSession.selfRoomMember;

    public bool isRoomOwner => roomSession.uid is { } uid && uid.Equals(room?.ownerUid);

    public void ConnectMasterServer(
        string host, QuorlNetworkConnectEventHandler? connected, QuorlNetworkConnectFailedEventHandler? failed) =>
        ConnectMasterServer(host, MasterServerPort, connected, failed);

    public void ConnectMasterServer(
        string host, int port, QuorlNetworkConnectEventHandler? connected, QuorlNetworkConnectFailedEventHandler? failed) =>
        networkStrategy.ConnectMasterServer(
            host, port, () => connected?.Invoke(new(masterSession)), cause => failed?.Invoke(new(masterSession, cause)));

    public void DisconnectMasterServer() => networkStrategy.DisconnectMasterServer();

    /// <summary>Makes the objects of those replicas of the room that have none yet.</summary>
    public void RespawnReplicas()
    {
        foreach (var replica in roomSession.replicaData.Values.ToArray())
            if (replicatorManager.FindNetworkInstance(replica.primaryKey) == null) replicatorManager.CreateNetworkInstance(replica);
    }

    /// <summary>Makes a kind of shared object known, with the calls it answers; false when it wasn't taken.</summary>
    public bool RegisterReplicator(QuorlReplicator replicator)
    {
        if (!replicatorManager.AddReplicator(replicator)) return false;
        rpcManager.RegisterRpc(replicator);
        return true;
    }

    /// <summary>Registers the shared objects that stand in the loaded scenes.</summary>
    public void RegisterStaticReplicators()
    {
        List<QuorlReplicator> replicators = [];
        world.FindAll(replicators);
        foreach (var replicator in replicators) RegisterReplicator(replicator);
    }

    /// <summary>Runs a routine that lasts through changes of scene, and ends with this front end.</summary>
    public Routine StartYieldo(IEnumerator steps) => quorlNetworkBehaviour.StartRoutine(steps);

    /// <summary>Sends what shared objects have to say, and delivers what the servers said. Runs by itself late in each frame.</summary>
    public void Process()
    {
        if (isSceneNew) PopulateScene();
        replicatorManager.Process();
        networkStrategy.Process();
    }

    /// <summary>Ends all connections and this front end.</summary>
    public void Destroy()
    {
        if (TryEnd()) quorlNetworkBehaviour.Owner.Destroy();
    }

    internal CustomizableMatchRoomMember? FindMember(UID? uid) => uid is null ? null : roomMembers.GetValueOrDefault(uid);

    /// <summary>False when it has ended before.</summary>
    internal bool TryEnd()
    {
        if (holder.Network != this) return false;
        holder.Network = null;
        quorlNetworkBehaviour.Network = null;
        world.ActiveSceneChanged -= OnSceneChanged;
        networkStrategy.Destroy();
        return true;
    }

    // The scene gets its objects only after it has become the active one: they are looked for late in the frame.
    void OnSceneChanged() => isSceneNew = true;

    void PopulateScene()
    {
        isSceneNew = false;
        RegisterStaticReplicators();
        if (autoInstantiateReplica) RespawnReplicas();
    }

    sealed class Holder : IDisposable
    {
        public QuorlNetwork? Network { get; set; }

        public void Dispose() => Network?.TryEnd();
    }
}
