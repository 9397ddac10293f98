using Velmor.Game.Foundation;
using Velmor.Game.Web;
using Velmor.Net.Client.Events;

namespace Velmor.Game.Session;

/// <summary>Short ways to the run's error handling.</summary>
static class SessionErrors
{
    public static ErrorCode Report(ErrorCode error, ErrorEventType type) => NetworkManager.Errors?.ErrorHandling(error, type) ?? error;

    public static ErrorCode Report(ErrorEventType type, FailureEventArgs args) =>
        NetworkManager.Errors?.ErrorHandling(type, args) ?? ErrorCode.GameUnknown;

    /// <summary>For a request whose failure is only reported.</summary>
    public static FailureEventHandler Reporter(ErrorEventType type) => args => Report(type, args);
}
