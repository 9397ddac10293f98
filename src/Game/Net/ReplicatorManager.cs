using Velmor.Net.Client.Replicas;

namespace Velmor.Game.Net;

/// <summary>Keeps the shared objects of this client in step with the replicas of the room.</summary>
public sealed class ReplicatorManager
{
    // WAITS: ReplicatorManager.NetworkInstances
    public Dictionary<long, QuorlReplicator> NetworkInstances { get; } = [];

    public QuorlReplicator? FindNetworkInstance(long instanceId) => NetworkInstances.GetValueOrDefault(instanceId);

    // WAITS: ReplicatorManager.AddReplicator
    public bool AddReplicator(QuorlReplicator replicator) => false;

    // WAITS: ReplicatorManager.CreateNetworkInstance
    public void CreateNetworkInstance(Replica replica)
    {
    }

    // WAITS: ReplicatorManager.ClearInstances
    public void ClearInstances()
    {
    }

    // WAITS: ReplicatorManager.Process
    public void Process()
    {
    }
}
