using Velmor.Net.Client.Core;

namespace Velmor.Net.Client.Login;

/// <summary>Takes up a session that was opened elsewhere, in place of a login.</summary>
public sealed class SessionClient(RequestDispatcher requests) : RequestClient(requests)
{
    /// <summary>The name under which the session was last taken up, or null.</summary>
    public UID? Uid { get; private set; }

    /// <summary>Asks for a nonce.</summary>
    public void Challenge(Action<string?> handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request<SessionChallengeResponse>(
            new SessionChallengeMessage(), response => handler(response.nonce), failureHandler, config);

    /// <summary>Shows the token of a session.</summary>
    public void RestoreSession(
        RestoreSessionMessage message, Action<UID?>? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request<RestoreSessionResponse>(
            message,
            response =>
            {
                Uid = response.uid;
                handler?.Invoke(Uid);
            },
            failureHandler,
            config);

    /// <summary>Forgets the session.</summary>
    public override void ResetData() => Uid = null;
}
