using Velmor.Game.Actors;

namespace Velmor.Game.Sync;

/// <summary>What a mirror knows of its link to the room.</summary>
// WAITS: INetworkAdapterInterface (the other operations)
public interface INetworkAdapterInterface
{
    bool IsSynchronized { get; set; }

    void ObjectRegister(ObjectAdapter? mirror);
}
