using Velmor.Net.Client.Core;

namespace Velmor.Net.Client.Login;

/// <summary>Logs a connection in, and remembers what the server calls it.</summary>
public sealed class AuthClient(RequestDispatcher requests) : RequestClient(requests)
{
    LoginMessage? lastLogin;

    /// <summary>The name that the server gave this client; null before a login and after one that failed.</summary>
    public UID? Uid { get; internal set; }

    /// <summary>Logs in with any credentials.</summary>
    public void Login(LoginMessage message, Action<UID?>? handler, Action<Exception>? failureHandler, RequestConfig? config = null)
    {
        lastLogin = message;
        Request<LoginResponse>(
            message,
            response =>
            {
                Uid = response.uid;
                handler?.Invoke(Uid);
            },
            cause =>
            {
                // The time-out of an earlier login says nothing about the last.
                if (message == lastLogin) ResetData();
                failureHandler?.Invoke(cause);
            },
            config);
    }

    /// <summary>Asks for a new account.</summary>
    public void Register(RegisterMessage message, Action<UID?>? handler, Action<Exception>? failureHandler, RequestConfig? config = null) =>
        Request<RegisterResponse>(message, response => handler?.Invoke(response.uid), failureHandler, config);

    /// <summary>Forgets the login.</summary>
    public override void ResetData() => Uid = null;
}
