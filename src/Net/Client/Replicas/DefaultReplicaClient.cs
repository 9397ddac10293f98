using Velmor.Net.Client.Core;
using Velmor.Net.Client.Replicas.Messages;
using Velmor.Net.Client.Rooms;

namespace Velmor.Net.Client.Replicas;

/// <summary>Creates, changes and deletes replicas on the room server, and keeps a likeness of all in the joined room.</summary>
public sealed class DefaultReplicaClient : CRUDClient<Replica>
{
    readonly Dictionary<long, Replica> replicaById = [];

    /// <summary>Makes the client of one connection.</summary>
    public DefaultReplicaClient(RequestDispatcher requests, MessageDispatcher notifications)
        : base(requests)
    {
        notifications.AddMessageHandler<ReplicaCreateNotification<Replica>>(OnReplicaCreateNotification);
        notifications.AddMessageHandler<ReplicaSetNotification<Replica>>(OnReplicaSetNotification);
        notifications.AddMessageHandler<ReplicaDeleteNotification<Replica>>(notification => Remove(notification.replicaId));
        notifications.AddMessageHandler<ReplicaChangeOwnerNotification<Replica>>(OnReplicaChangeOwnerNotification);
    }

    /// <summary>Another member created a replica.</summary>
    public event Action<Replica>? ReplicaCreateNotified;

    /// <summary>Another member changed these properties of the replica with this id.</summary>
    public event Action<long, IReadOnlyDictionary<int, object?>>? ReplicaSetNotified;

    /// <summary>The replica with this id is gone, or its room is left.</summary>
    public event Action<long>? ReplicaDeleteNotified;

    /// <summary>The replica with this id has a new owner.</summary>
    public event Action<long, UID?>? ReplicaChangeOwnerNotified;

    /// <summary>All replicas of the joined room.</summary>
    public IReadOnlyDictionary<long, Replica> ReplicaById => replicaById;

    /// <summary>Creates a replica; the answer tells its id.</summary>
    public void Create(
        ReplicaCreateMessage<Replica> message, Action<Replica>? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request<ReplicaCreateResponse<Replica>>(
            message,
            response =>
            {
                replicaById[response.model.primaryKey] = response.model;
                handler?.Invoke(response.model);
            },
            failureHandler,
            config);

    /// <summary>Changes properties of a replica of this member.</summary>
    public void Set(ReplicaSetMessage<Replica> message, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request<SetResponse<Replica>>(
            message,
            response =>
            {
                Merge(response.primaryKey, message.properties);
                handler?.Invoke();
            },
            failureHandler,
            config);

    /// <summary>Deletes a replica of this member. Here it is gone at once.</summary>
    public override void Delete(long replicaId, Action? handler, Action<Exception>? failureHandler, RequestConfig? config = null)
    {
        replicaById.Remove(replicaId);
        base.Delete(replicaId, handler, failureHandler, config);
    }

    /// <summary>From now on replicas go with their room: when it is left or deleted, and when this member is turned out.</summary>
    public void SetRoomEventHandlers<R, M>(MatchRoomClient<R, M> roomClient)
        where R : MatchRoom
        where M : MatchRoomMember
    {
        roomClient.RoomLeft += (room, _) => RemoveReplicasByRoomId(room.primaryKey);
        roomClient.RoomDeleted += room => RemoveReplicasByRoomId(room.primaryKey);
        roomClient.MatchRoomKickNotified += RemoveReplicasByRoomId;
    }

    /// <summary>Takes the replicas of a room away, as if the server had said of each that it is gone.</summary>
    public void RemoveReplicasByRoomId(long roomId)
    {
        foreach (var replica in replicaById.Values.Where(replica => replica.roomId == roomId).ToArray()) Remove(replica.primaryKey);
    }

    /// <summary>Forgets all replicas.</summary>
    public override void ResetData() => replicaById.Clear();

    private protected override void OnSetByResponse(List<Replica> models) =>
        models.ForEach(replica => replicaById[replica.primaryKey] = replica);

    private protected override void OnDeleteByResponse(List<long> primaryKeys) => primaryKeys.ForEach(id => replicaById.Remove(id));

    void OnReplicaCreateNotification(ReplicaCreateNotification<Replica> notification)
    {
        replicaById[notification.replica.primaryKey] = notification.replica;
        ReplicaCreateNotified?.Invoke(notification.replica);
    }

    void OnReplicaSetNotification(ReplicaSetNotification<Replica> notification)
    {
        Merge(notification.replicaId, notification.properties);
        ReplicaSetNotified?.Invoke(notification.replicaId, notification.properties);
    }

    void OnReplicaChangeOwnerNotification(ReplicaChangeOwnerNotification<Replica> notification)
    {
        if (replicaById.TryGetValue(notification.replicaId, out var replica)) replica.ownerUid = notification.ownerUid;
        ReplicaChangeOwnerNotified?.Invoke(notification.replicaId, notification.ownerUid);
    }

    void Merge(long replicaId, Dictionary<int, object?> properties)
    {
        if (replicaById.TryGetValue(replicaId, out var replica))
        {
            foreach (var (key, value) in properties) replica.properties[key] = value;
        }
    }

    void Remove(long replicaId)
    {
        replicaById.Remove(replicaId);
        ReplicaDeleteNotified?.Invoke(replicaId);
    }
}
