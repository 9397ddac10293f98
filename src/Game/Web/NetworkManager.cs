using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Session;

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

    /// <summary>Null rather than empty.</summary>
    public static string? AccountToken => ApiController.Instance?.AccountToken is { Length: > 0 } token ? token : null;

    /// <summary>The id of the signed-in user, or else the one kept on this device, which is also the one that is set.</summary>
    public static string? UserId
    {
        // WAITS: UserProfileManager.MyData
        get => Database?.User.LocalUserId;
        set => Database?.User.LocalUserId = value;
    }

    // WAITS: UserProfileManager.MyData
    public static string? UserName => null;

    // WAITS: NetworkManager.ServerTime
    public static DateTime ServerTime => DateTime.UtcNow;

    /// <summary>The web service is closed for this run.</summary>
    public static bool IsClosed => ApiController.Instance is { NetworkService: false };

    // WAITS: NetworkManager.CheckNetwork (it also stores the answer as ApiController.NetworkEnable)
    public static bool CheckNetwork() => Current.World.Get<Device>().Reachability != Reachability.None;

    // WAITS: NetworkManager.ServiceCheck
    public static void ServiceCheck(Action<ErrorCode> onChecked) => onChecked(ErrorCode.NetworkError);
}
