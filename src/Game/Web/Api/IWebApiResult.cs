using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>How a request to the web service has ended.</summary>
// WAITS: IWebApiResult
public interface IWebApiResult
{
    ErrorCode Code { get; }
}
