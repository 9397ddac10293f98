using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Replicas.Messages;

/// <summary>Tells the members who keeps a replica from now on.</summary>
[QuorlClass(Wire.Replica + "message.ReplicaChangeOwnerNotification")]
public sealed class ReplicaChangeOwnerNotification<R>
{
    public UID? ownerUid;
    public long replicaId;
}
