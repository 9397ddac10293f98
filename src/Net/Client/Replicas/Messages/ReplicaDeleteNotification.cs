using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Replicas.Messages;

/// <summary>Tells the other members that a replica is gone.</summary>
[QuorlClass(Wire.Replica + "message.ReplicaDeleteNotification")]
public sealed class ReplicaDeleteNotification<R>
{
    public long replicaId;
}
