using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>The actions about the service itself.</summary>
// WAITS: SystemApiController
public sealed class SystemApiController
{
    // WAITS: WebApiRequestManager (until then every request fails at once)
    public IWebApiRequestManager Information { get; } = new Unanswered();

    sealed class Unanswered : IWebApiRequestManager, IWebApiResult
    {
        public event Action<IWebApiResult>? OnResponse;

        public ErrorCode Code => ErrorCode.NetworkError;

        public long Send()
        {
            OnResponse?.Invoke(this);
            return -1;
        }
    }
}
