namespace Velmor.Game.Web;

/// <summary>The client of the web service.</summary>
public interface IApiController
{
    bool IsLogined { get; }

    /// <summary>The service has demanded a newer client.</summary>
    bool ForcedUpdateClient { get; }

    SystemApiController System { get; }
}
