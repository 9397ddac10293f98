/*
 * Carries new replica properties to the server and to other members, whose DefaultReplicaClient
 * merges them key by key, so keys left out keep their values.
 */
using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Replicas.Messages;

/// <summary>Changes properties of a replica.</summary>
[QuorlClass(Wire.Replica + "message.ReplicaSetMessage")]
public sealed class ReplicaSetMessage<R> : DefaultRequestMessage
{
    public long primaryKey;
    [NeverAbsent]
    public Dictionary<int, object?> properties = [];

    /// <summary>
    /// Copies the key, so the failure names the replica that was not changed.
    /// </summary>
    public override DefaultFailureMessage CreateFailure() => new SetFailedResponse<R> { primaryKey = primaryKey };
}

/// <summary>Tells the other members which properties changed.</summary>
[QuorlClass(Wire.Replica + "message.ReplicaSetNotification")]
public sealed class ReplicaSetNotification<R>
{
    [NeverAbsent]
    [Untrusted]
    public Dictionary<int, object?> properties = [];
    public long replicaId;
}
