namespace Velmor.Game.Web;

/// <summary>Why a request to the account service has failed.</summary>
public sealed record VyxResponseError(VyxResponseError.VyxErrorCode ErrorCode, string Message)
{
    /// <summary>With the code's name as its message.</summary>
    public VyxResponseError(VyxErrorCode code) : this(code, code.ToString())
    {
    }

    /// <summary>The service answers with these names, spelled as they are here.</summary>
    public enum VyxErrorCode
    {
        OK = 0,
        MAINTENANCE_MODE = 1,
        INTERNAL_ERROR = 2,
        INVALID_DATA = 3,
        UNSUPPORTED_VERSION = 4,
        USER_EXISTS = 5,
        INVAILD_TOKEN = 6,
        TOKEN_EXPIRED = 7,
        INVAILD_DATA = 8,
        USER_NOT_EXIST = 9,
        OTHER_CLIENT = 10,
        INVALID_PASSWORD = 11,
        VERSION_ERROR = 12,
        FILE_NOT_EXIST = 13,
        NETWORK_ERROR = 14,
        HTTP_ERROR = 15,
        FAILED_WRITE_SAVE = 16,
        FAILED_LOAD_SAVE = 17,
        ALREADY_RUNNING = 18,
        INVALID_ERROR_CODE = 19,
        OVER_RATE_LIMIT = 20,
        REGION_ERROR = 21,
        PSNID_ERROR = 22,
    }
}
