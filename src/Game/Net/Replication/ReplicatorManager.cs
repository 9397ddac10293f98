using Velmor.Engine;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Replicas;
using Velmor.Net.Client.Replicas.Messages;
using Velmor.Net.Logging;

namespace Velmor.Game.Net;

/// <summary>Keeps the shared objects of this client in step with the replicas of the room.</summary>
public sealed class ReplicatorManager
{
    static readonly Logger Logger = Logger.GetLogger(nameof(ReplicatorManager));

    readonly QuorlNetwork network;
    readonly DefaultReplicaClient replicas;
    readonly Dictionary<int, QuorlReplicator> templates = [];
    readonly Queue<QuorlReplicator> replicateQueue = [];

    /// <summary>The ids of objects that have ended here. Who has yet to hear of that still calls them.</summary>
    readonly HashSet<long> ended = [];

    internal ReplicatorManager(QuorlNetwork network)
    {
        this.network = network;
        replicas = network.roomSession.replicaClient;
        replicas.ReplicaCreateNotified += OnReplicaCreated;
        replicas.ReplicaSetNotified += OnReplicaSet;
        replicas.ReplicaDeleteNotified += OnReplicaDeleted;
        replicas.ReplicaChangeOwnerNotified += OnOwnerChanged;
    }

    /// <summary>The objects that have a replica, by its id.</summary>
    public Dictionary<long, QuorlReplicator> NetworkInstances { get; } = [];

    /// <summary>The objects that have started here and that this client would be allowed to create.</summary>
    public List<QuorlReplicator> LocalInstances { get; } = [];

    public QuorlReplicator? FindNetworkInstance(long instanceId) => NetworkInstances.GetValueOrDefault(instanceId);

    /// <summary>Makes an object the template of its type; false when the type has one already.</summary>
    public bool AddReplicator(QuorlReplicator replicator)
    {
        Logger.Debug(() => $"AddReplicator {replicator.Owner.Name} {replicator.objectType}");
        if (replicator.objectType == QuorlReplicator.Unassigned)
        {
            Logger.Warning("QuorlReplicator.objectType is not assigned.");
            return false;
        }
        if (templates.GetValueOrDefault(replicator.objectType).Exists()) return false;
        templates[replicator.objectType] = replicator;
        return true;
    }

    /// <summary>An object of this client's own gets its replica in the next frame in which there is a room.</summary>
    public void AddLocalInstance(QuorlReplicator replicator)
    {
        LocalInstances.Add(replicator);
        if (!replicator.isSync && replicator.isLocal) replicateQueue.Enqueue(replicator);
    }

    public void DeleteLocalInstance(QuorlReplicator replicator) => LocalInstances.Remove(replicator);

    public bool HasEnded(long instanceId) => ended.Contains(instanceId);

    public void AddNetworkInstance(long id, QuorlReplicator replicator)
    {
        replicator.networkInstanceId = id;
        NetworkInstances[id] = replicator;
    }

    /// <summary>Makes the object of a replica that was created elsewhere.</summary>
    public void CreateNetworkInstance(Replica replica)
    {
        if (templates.GetValueOrDefault(replica.objectType).OrNull() is not { } template)
        {
            Logger.Warning($"Replicator not found for object type {replica.objectType}");
            return;
        }
        if (template.InstantiableBy == QuorlReplicatorInstantiableBy.RoomOwner && replica.ownerUid?.Equals(network.room?.ownerUid) != true)
        {
            // The server asks the creator himself who may create it.
            Logger.Info($"Refused a replica of type {replica.objectType} that is not the room owner's");
            return;
        }
        // What only the room's owner may create exists once: where it stands in the scene already, that is it.
        var isItself = template.Owner.Scene is not null && template.InstantiableBy != QuorlReplicatorInstantiableBy.Anyone;
        var replicator = isItself ? template : template.World.Copy(template.Owner).Get<QuorlReplicator>()!;
        Logger.Debug(() => $"Replica creation notified {replicator.Owner.Name} networkInstanceId: {replica.primaryKey} "
            + $"objectType: {replica.objectType} owner: {replica.ownerUid} instanceId: {replicator.Id}");
        Join(replicator, replica);
        replicator.DeserializeProperties(new(replica.properties));
    }

    /// <summary>Forgets an object, and deletes its replica if this client keeps it.</summary>
    public void DeleteNetworkInstance(QuorlReplicator replicator)
    {
        var id = replicator.networkInstanceId;
        if (ReferenceEquals(FindNetworkInstance(id), replicator) && NetworkInstances.Remove(id)) ended.Add(id);
        if (!replicator.isSync || id == QuorlReplicator.Unassigned || !network.roomSession.IsConnected) return;
        Logger.Debug(() =>
            $"Delete replica {replicator} networkInstanceId: {id} objectType: {replicator.objectType} instanceId: {replicator.Id}");
        replicas.Delete(id, null, null);
    }

    /// <summary>Asks for the replicas of all objects that wait for one. Outside a room they go on waiting.</summary>
    public void Process()
    {
        if (network.room is null) return;
        while (replicateQueue.TryDequeue(out var replicator))
            if (replicator.Exists() && replicator.replica is null && replicator.CheckCreationPossibility()) SendCreateReplica(replicator);
    }

    public void SendCreateReplica(QuorlReplicator replicator)
    {
        if (!replicator.Exists() || network.room is not { } room) return;
        Logger.Debug(() => $"SendCreateReplica {replicator} objectType:{replicator.objectType} instanceId: {replicator.Id}");
        var message = new ReplicaCreateMessage<Replica>
        {
            objectType = replicator.objectType,
            roomId = room.primaryKey,
            properties = replicator.FirstProperties(),
        };
        replicas.Create(message, replica => OnCreateAnswered(replicator, replica), null);
    }

    /// <summary>Forgets all objects; none is destroyed.</summary>
    public void ClearInstances()
    {
        // Their ids mean something else on the next server.
        foreach (var replicator in NetworkInstances.Values) replicator.isSync = false;
        NetworkInstances.Clear();
        ended.Clear();
        LocalInstances.Clear();
        replicateQueue.Clear();
    }

    void Join(QuorlReplicator replicator, Replica replica)
    {
        replicator.replica = replica;
        replicator.roomMember = network.FindMember(replica.ownerUid);
        replicator.isSync = IsOwn(replica.ownerUid);
        AddNetworkInstance(replica.primaryKey, replicator);
    }

    bool IsOwn(UID? uid) => uid is not null && uid.Equals(network.roomSession.uid);

    void OnCreateAnswered(QuorlReplicator replicator, Replica replica)
    {
        var lives = replicator.Exists();
        Logger.Debug(() => $"{(lives ? "Created" : "Delete")} replica {replicator.Owner.Name} "
            + $"networkInstanceId: {replica.primaryKey} objectType: {replica.objectType}");
        if (lives) Join(replicator, replica);
        else replicas.Delete(replica.primaryKey, null, null);
    }

    void OnReplicaCreated(Replica replica)
    {
        if (network.autoInstantiateReplica && FindNetworkInstance(replica.primaryKey) is null) CreateNetworkInstance(replica);
    }

    void OnReplicaSet(long id, IReadOnlyDictionary<int, object?> properties) =>
        FindNetworkInstance(id)?.DeserializeProperties(new(properties as Dictionary<int, object?> ?? new(properties)));

    void OnReplicaDeleted(long id)
    {
        ended.Add(id);
        if (FindNetworkInstance(id) is not { } replicator) return;
        replicator.isSync = false;
        if (replicator.syncDestroy) replicator.Owner.Destroy();
    }

    // Who loses an object stays in sync, but sends nothing, since it is no longer local.
    void OnOwnerChanged(long id, UID? owner)
    {
        if (FindNetworkInstance(id) is not { } replicator)
        {
            // It may have been refused only because the news of the room's new owner came first.
            if (replicas.ReplicaById.TryGetValue(id, out var replica)) OnReplicaCreated(replica);
            return;
        }
        replicator.roomMember = network.FindMember(owner);
        replicator.isSync |= IsOwn(owner);

        // The server goes by what the former owner has told of it.
        var endsWithOwner = replicator.ConnectionClosedBehaviour == QuorlReplicatorConnectionClosedBehaviour.Delete;
        if (endsWithOwner && IsOwn(owner)) replicator.Owner.Destroy();
    }
}
