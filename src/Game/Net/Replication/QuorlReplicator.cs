using Velmor.Engine;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Replicas;
using Velmor.Net.Client.Replicas.Messages;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Logging;

namespace Velmor.Game.Net;

public enum QuorlReplicatorInstantiableBy
{
    RoomOwner = 0,
    Anyone = 1,
}

/// <summary>What the server does with a shared object when its owner is gone.</summary>
public enum QuorlReplicatorConnectionClosedBehaviour
{
    ChangeOwnership = 0,
    Delete = 1,
}

/// <summary>
/// Makes its object one that all members of a room share. Started here, it asks the server for a replica and from then on
/// sends what its behaviours change; at the others it is made from the template of its type, and follows.
/// </summary>
public sealed class QuorlReplicator : Component
{
    /// <summary>An object type or instance id that is not known.</summary>
    public const int Unassigned = -1;

    public const int InsantiableByRoomOwnerBitValue = 8;
    public const int InsantiableByAnyoneBitValue = 4;
    public const int ConnectionClosedBehaviourChangeOwnershipBitValue = 2;
    public const int ConnectionClosedBehaviourDeleteBitValue = 1;

    /// <summary>Sums of 1/30 fall a hair short of the period that they should fill.</summary>
    const double Tolerance = 1e-4;

    static readonly Logger Logger = Logger.GetLogger(nameof(QuorlReplicator));

    /// <summary>Those that write and read properties, in this order.</summary>
    [Setting] public List<QuorlBehaviour> quorlBehaviours = [];

    /// <summary>Tells the others which template to copy.</summary>
    [Setting] public int objectType = Unassigned;

    /// <summary>How often in a second all behaviours are asked for changes, at most.</summary>
    [Setting] public int sendRate = 5;

    /// <summary>Whether the object ends with its replica.</summary>
    [Setting] public bool syncDestroy = true;

    [Setting] public QuorlReplicatorInstantiableBy InstantiableBy = QuorlReplicatorInstantiableBy.Anyone;

    [Setting] public QuorlReplicatorConnectionClosedBehaviour ConnectionClosedBehaviour = QuorlReplicatorConnectionClosedBehaviour.Delete;

    readonly QuorlSerializationProperties serializationProperties = new();
    readonly Dictionary<int, object?> updatedProperties = [];
    double lastSentTime;
    int previousMask = -1;

    public Replica? replica { get; internal set; }

    /// <summary>The owner, as far as he is known as a member.</summary>
    public CustomizableMatchRoomMember? roomMember { get; internal set; }

    public long networkInstanceId { get; internal set; } = Unassigned;

    /// <summary>This client keeps the replica up to date: it has created it, or was given it.</summary>
    public bool isSync { get; set; }

    public UID? ownerUid => replica?.ownerUid;

    /// <summary>Whether the object is this client's; one that nobody owns is.</summary>
    public bool isLocal => !QuorlNetwork.isInitialized || CheckEditPossibility();

    /// <summary>Outside a room anybody may; the question is asked again when the replica is about to be created.</summary>
    public bool CheckCreationPossibility() =>
        InstantiableBy == QuorlReplicatorInstantiableBy.Anyone
        || QuorlNetwork.instance is { room: null } or { roomSession.uid: null } or { isRoomOwner: true };

    public bool CheckEditPossibility() => ownerUid is not { } owner || owner.Equals(QuorlNetwork.instance.roomSession.uid);

    /// <summary>Tells the server who may create the object and what becomes of it without its owner.</summary>
    public int CalculateBitMask()
    {
        var creator = InstantiableBy switch
        {
            QuorlReplicatorInstantiableBy.RoomOwner => InsantiableByRoomOwnerBitValue,
            QuorlReplicatorInstantiableBy.Anyone => InsantiableByAnyoneBitValue,
            _ => 0,
        };
        var fate = ConnectionClosedBehaviour switch
        {
            QuorlReplicatorConnectionClosedBehaviour.ChangeOwnership => ConnectionClosedBehaviourChangeOwnershipBitValue,
            QuorlReplicatorConnectionClosedBehaviour.Delete => ConnectionClosedBehaviourDeleteBitValue,
            _ => 0,
        };
        return creator | fate;
    }

    public void WriteBitMask(QuorlSerializationProperties properties) =>
        properties.Set(QuorlReplicatorIndexCache.Replica_BitMask, CalculateBitMask());

    /// <summary>Sends what has changed, if this client keeps the replica.</summary>
    /// <param name="sync">Asks all behaviours, not only those that want every step.</param>
    public void SerializeProperties(bool sync)
    {
        if (!isSync || !isLocal || replica is null) return;
        foreach (var behaviour in quorlBehaviours)
            if (behaviour.Enabled && (sync || behaviour.customSync)) behaviour.OnQuorlSerialize(serializationProperties);
        if (previousMask != CalculateBitMask())
        {
            previousMask = CalculateBitMask();
            WriteBitMask(serializationProperties);
        }
        if (serializationProperties.GetProperties().Count == 0) return;

        CollectChanges(replica.properties);
        if (updatedProperties.Count == 0) return;
        var message = new ReplicaSetMessage<Replica> { primaryKey = networkInstanceId, properties = updatedProperties };
        QuorlNetwork.instance.roomSession.replicaClient.Set(message, null, null);
        if (sync) lastSentTime = World.Clock.Now;
    }

    /// <summary>Hands properties to all behaviours, also to those that are switched off.</summary>
    public void DeserializeProperties(QuorlSerializationProperties properties)
    {
        foreach (var behaviour in quorlBehaviours) behaviour.OnQuorlDeserialize(properties);
    }

    /// <summary>All that a new replica starts with.</summary>
    internal Dictionary<int, object?> FirstProperties()
    {
        var properties = new QuorlSerializationProperties();
        WriteBitMask(properties);
        foreach (var behaviour in quorlBehaviours) behaviour.OnQuorlSerialize(properties);
        return properties.GetProperties();
    }

    protected override void OnCreated() => roomMember = QuorlNetwork.isInitialized ? QuorlNetwork.instance.selfRoomMember : null;

    protected override void OnStarted()
    {
        var network = QuorlNetwork.instance;
        if (CheckCreationPossibility()) network.replicatorManager.AddLocalInstance(this);
        else Logger.Debug(() => $"Failed to create {this} {objectType} False {network.roomSession.uid is null} {network.room is null}");
    }

    protected override void OnFixedStep() => SerializeProperties((World.Clock.Now - lastSentTime) * sendRate >= 1 - Tolerance);

    protected override void OnDestroyed()
    {
        // Quitting deletes nothing: the server deals with the objects of a closed connection as each has asked.
        if (World.IsEnding || !QuorlNetwork.isInitialized) return;
        var manager = QuorlNetwork.instance.replicatorManager;
        manager.DeleteNetworkInstance(this);
        manager.DeleteLocalInstance(this);
    }

    void CollectChanges(Dictionary<int, object?> known)
    {
        updatedProperties.Clear();
        foreach (var (key, value) in serializationProperties.GetProperties())
        {
            if (!known.TryGetValue(key, out var former) || !Equals(former, value)) updatedProperties[key] = value;
            known[key] = value;
        }
        serializationProperties.Clear();
    }
}
