using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>How a request to the web service has ended.</summary>
public interface IWebApiResult
{
    /// <summary>Only <see cref="ErrorCode.None"/> is a success.</summary>
    ErrorCode Code { get; }

    /// <summary>A listener sets it while it hears of a failure, to have the request sent again.</summary>
    bool Retried { get; set; }

    /// <summary>Real seconds; 0 or less waits for ever.</summary>
    float Timeout { get; set; }
}

/// <summary>A result to hand to a listener without sending anything.</summary>
public sealed class DummyWebResult(ErrorCode code) : IWebApiResult
{
    public ErrorCode Code => code;

    public bool Retried { get; set; }

    public float Timeout { get; set; }
}
