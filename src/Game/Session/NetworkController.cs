using Velmor.Game.Foundation;
using Velmor.Game.Web;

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

    public string? WebApiBaseUrl
    {
        get => field ?? ServiceSearch.Of(World).Endpoints?.WebUrl;
        set;
    }

    // WAITS: NetworkController.RedirectSet (the master server)
    public void RedirectSet(RedirectExceptionResponse record)
    {
        if (!string.IsNullOrEmpty(record.api_url)) WebApiBaseUrl = record.api_url;
    }

    /// <summary>Takes the addresses of the selected server region.</summary>
    public void DefaultSet(Environments environments)
    {
        // WAITS: NetworkController.DefaultSet (World.Get<ServiceSearch>() has the endpoints and keys; without endpoints all is closed)
    }
}
