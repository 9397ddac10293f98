/*
 * Turns a stored account token into a session. Create hands a new account token to the client;
 * Login sends the one in NetworkManager.AccountToken and gives its answer to BeginSession, which
 * sets the connection, the user's cached profile, the matching range and the platform instance.
 * The debug login uses BeginSession too, but neither prepares the body of the user's Set action
 * nor starts the account's auto-save.
 */
using Velmor.Game.Session;

namespace Velmor.Game.Web;

/// <summary>The actions that make an account and a session. They don't wait for other requests.</summary>
public sealed class AuthApiController(ApiController client)
{
    public IWebApiRequestManager<AuthCreateRequest, AuthCreateResponse> Create { get; } =
        new WebApiRequestManager<AuthCreateRequest, AuthCreateResponse>(client, "/auth/create")
        {
            IsSequential = false,
            NotNeedSessionToken = true,
            SingleRequest = SingleRequestType.LockNoneError,
            Fill = FillCreate,
            Take = answer => client.AccountRegister(answer.account_token),
        };

    public IWebApiRequestManager<ApiSimpleRequest, ResponseHeader> Heartbeat { get; } =
        new WebApiRequestManager<ApiSimpleRequest, ResponseHeader>(client, "/auth/heartbeat")
        {
            IsSequential = false,
            NotNeedSessionToken = true,
        };

    public IWebApiRequestManager<AuthLoginRequest, AuthLoginResponse> Login { get; } =
        new WebApiRequestManager<AuthLoginRequest, AuthLoginResponse>(client, "/auth/login")
        {
            IsSequential = false,
            NotNeedSessionToken = true,
            SingleRequest = SingleRequestType.LockNoneError,
            Fill = FillLogin,
            Take = answer =>
            {
                // Must come first: it throws when the answer has no user, so the next step only
                // ever copies from a checked profile.
                BeginSession(client, answer);
                client.User.InitUserSetMessage(answer.user);
            },
            AfterSuccess = () =>
            {
                if (client.IsLogined) NetworkManager.Sequencer?.SetAccountAutoSave();
            },
        };

    /// <summary>
    /// Unlike the other actions here, this one leaves NotNeedSessionToken unset.
    /// </summary>
    public IWebApiRequestManager<AuthRefreshRequest, ResponseHeader> Refresh { get; } =
        new WebApiRequestManager<AuthRefreshRequest, ResponseHeader>(client, "/auth/refresh") { IsSequential = false, IsSilent = true };

    /// <exception cref="InvalidDataException">The answer names no session or no user.</exception>
    internal static void BeginSession(ApiController client, AuthLoginResponse answer)
    {
        // The pattern fails on null as well as on empty ids. It is tested before anything is
        // stored, so a rejected answer leaves the connection and the caches as they were.
        if (answer is not { session_token.Length: > 0, user: { user_id.Length: > 0 } user })
            throw new InvalidDataException("The login was answered without a session or a user");
        client.SetConnection(answer.session_token, user.user_id);
        NetworkManager.Database?.User.MyData = user;
        NetworkManager.Database?.User.UpdatePenaltyTime();
        QuickMatchingSequencer.MoralrateRange = answer.system_flag;
        PlatformManager.instance = new PlatformManager.PlatformType(UserManager.IdNumber(user.user_id), user.platform_hash);
    }

    static void FillCreate(AuthCreateRequest body)
    {
        body.platform_hash = PlatformManager.GetHash();
        // The version is filled in only while no account token is held; otherwise the field is
        // empty.
        body.app_version = NetworkManager.AccountToken is null ? WebConstValue.ApplicationVersion : "";
        body.region_code = ApiRequestData.SelectedRegion;
    }

    static void FillLogin(AuthLoginRequest body)
    {
        // Without a stored token the field becomes empty, not null.
        body.account_token = NetworkManager.AccountToken ?? "";
        body.platform_hash = PlatformManager.GetHash();
        body.app_version = WebConstValue.ApplicationVersion;
        body.region_code = ApiRequestData.SelectedRegion;
    }
}
