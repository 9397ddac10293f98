using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>Why a request has failed. The service sends it with HTTP 400; for other failures the client makes one.</summary>
public class ApiExceptionResponse
{
    public int code = (int)ErrorCode.Unknown;
    public string message = "";
    public bool isHttpError;
}

public sealed class ApiExceptionResponse<T> : ApiExceptionResponse where T : class
{
    public T? data;
}

/// <summary>Where the services are to be reached from now on. What is empty stays as it is.</summary>
public sealed class RedirectExceptionResponse
{
    public int status = 1;
    public string api_url = "";

    /// <summary>The master server, as "host" or "host:port".</summary>
    public string match_url = "";
}

public sealed class ForcedUpdateExceptionResponse
{
    public string app_version = WebConstValue.FirstVersion;
    public int status = 1;
    public int flag;
    public List<ForcedUpdateParam> versions = [];
}

public sealed class ForcedUpdateParam
{
    public string app_version = WebConstValue.FirstVersion;
    public int status;
    public int flag;
}
