namespace Velmor.Game.Web;

public sealed class AuthCreateRequest : ApiRequestData
{
    public string platform_hash = "";
    public string app_version = WebConstValue.FirstVersion;
    public int region_code = SelectedRegion;
}

public sealed class AuthCreateResponse : ResponseHeader
{
    public string account_token = "";
    public RedirectHeader redirect = new();
}

public sealed class AuthLoginRequest : ApiRequestData
{
    public string account_token = "";
    public string account_name = "";
    public string platform_hash = "";
    public string app_version = WebConstValue.FirstVersion;
    public int region_code = SelectedRegion;
}

public sealed class AuthLoginResponse : ResponseHeader
{
    public string session_token = "";

    /// <summary>By how much a quick match widens its range of ratings.</summary>
    public int system_flag;

    public UserProfileData user = new();
    public RedirectHeader redirect = new();
    public List<ForcedUpdateParam> versions = [];
}

public sealed class AuthRefreshRequest : ApiRequestData;

/// <summary>The client doesn't act on it: a redirect comes as a refusal.</summary>
public sealed class RedirectHeader
{
    public int status;
    public string api_host = "";
    public string match_host = "";
}
