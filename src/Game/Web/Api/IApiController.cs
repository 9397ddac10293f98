namespace Velmor.Game.Web;

/// <summary>The client of the web service.</summary>
public interface IApiController
{
    string? AccountToken { get; }

    /// <summary>No answer is outstanding.</summary>
    bool IsDown { get; }

    bool IsLogined { get; }

    /// <summary>False once the service counts as closed: every request then fails at once, until a service check.</summary>
    bool NetworkService { get; }

    /// <summary>The service has demanded a newer client.</summary>
    bool ForcedUpdateClient { get; }

    /// <summary>False cancels all requests, and none is sent again.</summary>
    bool UserActivate { get; set; }

    /// <summary>The server's clock, run on from its last answer; before the first, the device's.</summary>
    long ServerUnixTime { get; }

    AuthApiController Auth { get; }

    BlockApiController Block { get; }

    DebugApiController Debug { get; }

    FriendApiController Friend { get; }

    RoomApiController Room { get; }

    SystemApiController System { get; }

    UserApiController User { get; }

    /// <param name="force">Also the requests that are on their way.</param>
    void AllCancelRequest(bool force);

    /// <summary>False when there is no such job, when it waits to be sent again, or when it is on its way and not forced.</summary>
    bool CancelRequest(int jobId, bool force);

    /// <summary>An id is used again once its job has ended.</summary>
    IWebApiResult? GetRequestJob(int jobId);
}
