using Velmor.Game.Foundation;

namespace Velmor.Game.Session;

/// <summary>Knows the addresses of the online services.</summary>
public sealed class NetworkController : SingletonSkrib<NetworkController>
{
    public enum Environments
    {
        Production = 0,
        Development = 1,

        /// <summary>The one that is in use.</summary>
        None = 2,
    }

    /// <summary>Takes the addresses of the selected server region.</summary>
    public void DefaultSet(Environments environments)
    {
        // WAITS: NetworkController.DefaultSet (World.Get<ServiceSearch>() has the endpoints and keys; without endpoints all is closed)
    }
}
