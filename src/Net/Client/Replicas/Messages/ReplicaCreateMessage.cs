using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Replicas.Messages;

/// <summary>Asks for a new replica, owned by the sender.</summary>
[QuorlClass(Wire.Replica + "message.ReplicaCreateMessage")]
public sealed class ReplicaCreateMessage<R> : DefaultRequestMessage
{
    public int objectType;
    [NeverAbsent]
    public Dictionary<int, object?> properties = [];
    public long roomId;

    public override DefaultFailureMessage CreateFailure() => new CreateFailedResponse<R>();
}

/// <summary>Carries the replica that was made.</summary>
[QuorlClass(Wire.Replica + "message.ReplicaCreateResponse")]
public sealed class ReplicaCreateResponse<R> : CreateResponse<R>;

/// <summary>Tells the other members of a replica.</summary>
[QuorlClass(Wire.Replica + "message.ReplicaCreateNotification")]
public sealed class ReplicaCreateNotification<R>
{
    [NeverAbsent]
    public R replica = default!;
}
