namespace Velmor.Game.Web;

/// <summary>What becomes of a request while another of its action still waits. One that is on its way blocks nothing.</summary>
public enum SingleRequestType
{
    None = 0,

    /// <summary>The waiting one is reported as cancelled, and goes out with the new body.</summary>
    Override = 1,
    OverrideNoneError = 2,

    /// <summary>The new one is reported as cancelled.</summary>
    Lock = 3,
    LockNoneError = 4,
}

/// <summary>Whether a job may go on, or else which failure it is reported with.</summary>
public enum RequestStatus
{
    NoError = 0,

    /// <summary>With the code that the job holds.</summary>
    AbortToError = 1,
    AbortToCancel = 2,
    AbortToTimeout = 3,
    AbortToClosedNetwork = 4,
}

/// <summary>One action of the web service, as the client needs to know it.</summary>
public sealed class WebApiRequest(IApiRequestData? body)
{
    public const float DEFAULT_TIMEOUT = 10f;

    /// <summary>The path below the base address.</summary>
    public string Action { get; init; } = "";

    public IApiRequestData? Body => body;

    /// <summary>It waits for the answer to the request before it, whose sequence id it has to carry.</summary>
    public bool IsSequential { get; init; }

    public SingleRequestType SingleRequest { get; init; }

    public float Timeout { get; set; } = DEFAULT_TIMEOUT;

    /// <summary>Sent in place of the session token.</summary>
    public string? DebugToken { get; init; }

    /// <summary>Completes a job's body, also before each resend.</summary>
    public Func<WebRequestJobContainer, RequestStatus>? OnRequest { get; set; }

    /// <summary>Takes the text of a successful answer. False when it can't be read: the job then fails.</summary>
    public Func<WebRequestJobContainer, string, bool>? OnDownEvent { get; init; }

    public Action<WebRequestJobContainer, ApiExceptionResponse>? OnFailedEvent { get; init; }

    public Action<WebRequestJobContainer>? OnTimeoutEvent { get; init; }
}
