namespace Velmor.Game.Net;

/// <summary>Runs methods of shared objects at other members of the room.</summary>
public sealed class RpcManager
{
    // WAITS: RpcManager.RegisterRpc
    public void RegisterRpc(QuorlReplicator replicator)
    {
    }
}
