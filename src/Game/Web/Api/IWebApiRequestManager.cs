namespace Velmor.Game.Web;

/// <summary>Sends one action of the web service, and tells its answers.</summary>
// WAITS: IWebApiRequestManager
public interface IWebApiRequestManager
{
    event Action<IWebApiResult> OnResponse;

    /// <summary>The id of the job, or -1.</summary>
    long Send();
}
