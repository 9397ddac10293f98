using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Net.Services;

namespace Velmor.Game.Web;

/// <summary>Where the account service is and what it expects. Address, title code and keys are settings.</summary>
public static class VyxConfig
{
    public const int VYX_VERSION = 1;
    public const string VYX_CLIENT = "ANDROID";
    public const string GET_ENV_URL = "/admin/getenv";
    public const string GET_UUID_URL = "/uuid/get";
    public const string GET_NONCE_URL = "/user/getnonce";
    public const string REGISTER_URL = "/user/register";
    public const string LOGIN_URL = "/user/login";
    public const string RE_REGISTER_URL = "/user/re-register";
    public const string GET_CODE_URL = "/velmor/getcode";
    public const string GET_DATA_URL = "/velmor/getdata";
    public const string DELETE_CODE_URL = "/velmor/deletecode";
    public const string GET_FRIENDCODE_URL = "/velmor/getdispfriendcode";
    public const string ENV_PRO = "pro";
    public const string ENV_STG = "stg";
    public const int TIME_OUT_RETRY_COUNT = 3;

    /// <summary>Seconds for each attempt.</summary>
    public const int TIME_OUT = 30;

    /// <summary>The bytes against which the progress of a download is measured.</summary>
    public const int SAVE_FILE_SIZE = 579584;

    public static string VYX_TITLE_CODE => Keys.TitleCode;

    /// <summary>While the services are closed this names no host, and every request ends as a network error.</summary>
    public static string URL_BASE => $"{Search.Endpoints?.WebUrl}/{VYX_TITLE_CODE}";

    public static string PRO_AUTH => Keys.Production.Authorization;

    public static string STG_AUTH => Keys.Staging.Authorization;

    public static string PRO_SECRET_KEY => Keys.Production.DigestKey;

    public static string STG_SECRET_KEY => Keys.Staging.DigestKey;

    public static string REGEON => ApplicationController.Instance?.GetSelectServer().AsString() ?? "";

    static ServiceSearch Search => Current.World.Get<ServiceSearch>();

    static ServiceKeys Keys => Search.Keys;
}
