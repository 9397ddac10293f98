using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Text;

namespace Velmor.Game.Web;

/// <summary>The one way from the rest of the client to the online services. It keeps nothing itself.</summary>
public static class NetworkManager
{
    public delegate void ConnectionSuccessEventHandler();

    public delegate void ConnectionFailureEventHandler(int errorCode);

    public static IApiController? WebApi => ApiController.Instance;

    public static IWebDataController? Database => WebDataController.Instance;

    public static IApiSequenceController? Sequencer => ApiSequenceController.Instance;

    /// <summary>Null in a run without online services.</summary>
    public static IGameConnectionManager? GameConnection => Current.World.FindFirst<IGameConnectionManager>();

    public static IErrorHandlingController? Errors => ErrorHandlingController.Instance;

    /// <summary>Null rather than empty.</summary>
    public static string? AccountToken => ApiController.Instance?.AccountToken is { Length: > 0 } token ? token : null;

    /// <summary>The id of the signed-in user, or else the one kept on this device, which is also the one that is set.</summary>
    public static string? UserId
    {
        get => WebApi is { IsLogined: true, NetworkService: true } ? Database?.User.MyData.user_id : Database?.User.LocalUserId;
        set => Database?.User.LocalUserId = value;
    }

    /// <summary>Empty before the first sign-in.</summary>
    public static string? UserName => Database?.User.MyData.name;

    /// <summary>In UTC, like every time that the service names.</summary>
    public static DateTime ServerTime => WebApi is { } client ? ServiceTime.FromUnix(client.ServerUnixTime) : DateTime.UtcNow;

    /// <summary>The web service is closed, until <see cref="ServiceCheck"/> reaches it.</summary>
    public static bool IsClosed => ApiController.Instance is { NetworkService: false };

    /// <summary>Web actions can be used.</summary>
    public static bool Enable => ApiController.Instance is { NetworkService: true, NetworkEnable: true, UserActivate: true };

    /// <summary>The server is another than the one that this game was told of, so no further try helps.</summary>
    public static bool IsOtherServer => Current.World.GetOrNull<HttpService>() is { IsOtherServer: true };

    /// <summary>What the player is told when the services can't be reached.</summary>
    public static TextId Unreachable => IsOtherServer ? SystemText.ServerIsNew : SystemText.A13;

    /// <summary>Asks the device whether it has a network that leads to the services, and lets the web client know.</summary>
    public static bool CheckNetwork()
    {
        var isElsewhere = ServiceSearch.Of(Current.World).IsElsewhere;
        var isReachable = Current.World.Get<Device>().GetReachability(isElsewhere) != Reachability.None;
        ApiController.Instance?.NetworkEnable = isReachable;
        return isReachable;
    }

    /// <summary>Reopens a closed service, if it answers.</summary>
    public static void ServiceCheck(Action<ErrorCode> onChecked) =>
        ApiSequenceController.Instance?.ServiceCheckStart(AccountToken, onChecked);
}
