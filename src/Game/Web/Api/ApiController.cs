using Velmor.Game.Foundation;
using Velmor.Game.Session;

namespace Velmor.Game.Web;

/// <summary>The client of the web service: who is signed in, whether the service can be reached, and what time it has.</summary>
public sealed partial class ApiController : SingletonSkrib<ApiController>, IApiController
{
    /// <summary>Real seconds between two looks at the network while the device is offline.</summary>
    public const float NetCheckInterval = 2f;

    const string FirstSeqId = "111111111111";

    bool networkCheck;

    /// <summary>When the device was found offline, until it is asked again.</summary>
    double? lastCheckTime;

    long serverTime;
    double lastPostTime;

    public ApiController()
    {
        Auth = new(this);
        Block = new(this);
        Debug = new(this);
        Friend = new(this);
        Room = new(this);
        System = new(this);
        User = new(this);
    }

    public AuthApiController Auth { get; }

    public BlockApiController Block { get; }

    public DebugApiController Debug { get; }

    public FriendApiController Friend { get; }

    public RoomApiController Room { get; }

    public SystemApiController System { get; }

    public UserApiController User { get; }

    public string? AccountToken { get; private set; } = "";

    public string? UserId { get; private set; } = "";

    public string SessionToken { get; private set; } = "";

    public string NextSeqId { get; private set; } = FirstSeqId;

    public bool IsLogined => SessionToken.Length > 0;

    public bool NetworkService { get; set; } = true;

    public bool ForcedUpdateClient { get; set; }

    public bool UserActivate
    {
        get;
        set
        {
            field = value;
            if (!value) AllCancelRequest(force: true);
        }
    } = true;

    /// <summary>Whether the device had a network when it was last asked.</summary>
    public bool NetworkEnable
    {
        get => networkCheck || (lastCheckTime is null && NetworkManager.CheckNetwork());
        set
        {
            networkCheck = value;
            if (!value) lastCheckTime ??= Now;
        }
    }

    public long ServerUnixTime =>
        serverTime == 0 ? DateTimeOffset.UtcNow.ToUnixTimeSeconds() : serverTime + (long)Math.Round(Now - lastPostTime);

    /// <summary>Empty while the program still looks for the services, and when it has found none.</summary>
    public static string BaseUrl => NetworkController.Instance?.WebApiBaseUrl ?? "";

    /// <summary>The search for the services has ended without any, so there is nothing to wait for.</summary>
    internal bool IsWithoutServices => ServiceSearch.Of(World) is { IsDone: true, Endpoints: null } && BaseUrl.Length == 0;

    double Now => World.Clock.RealTime;

    public void AccountRegister(string? accountToken) => AccountToken = accountToken;

    public void SetConnection(string? sessionToken, string? userId)
    {
        SessionToken = sessionToken ?? "";
        UserId = userId;
    }

    protected override void OnFrame()
    {
        if (Now - lastCheckTime >= NetCheckInterval)
        {
            lastCheckTime = null;
            NetworkManager.CheckNetwork();
        }
        ServeQueue();
        ServeTransfers();
    }

    protected override void OnDestroyed()
    {
        foreach (var (_, transfer) in transfers) transfer.Abort();
        base.OnDestroyed();
    }
}
