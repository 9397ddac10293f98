using Velmor.Net.Client.Core;

namespace Velmor.Net.Client.Login;

/// <summary>Hears how logins end, whoever has asked for them.</summary>
public interface AuthMessageListener
{
    /// <summary>The client was let in.</summary>
    void OnLoginResponse(LoginResponse response);

    /// <summary>The client was not let in.</summary>
    void OnLoginFailedResponse(LoginFailedResponse response);
}

/// <summary>Remembers what the server calls this client.</summary>
public class DefaultAuthMessageListener : AuthMessageListener
{
    /// <summary>The name that the server gave this client; null before a login and after one that failed.</summary>
    public UID? Uid { get; private set; }

    public virtual void OnLoginResponse(LoginResponse response) => Uid = response.uid;

    public virtual void OnLoginFailedResponse(LoginFailedResponse response) => Uid = null;
}

/// <summary>Lets a listener hear how logins end.</summary>
public static class AuthMessageListenerRegistration
{
    /// <summary>Makes the listener the handler of both answers.</summary>
    public static void RegisterHandlers(MessageDispatcher notifications, AuthMessageListener listener)
    {
        notifications.AddMessageHandler<LoginResponse>(listener.OnLoginResponse);
        notifications.AddMessageHandler<LoginFailedResponse>(listener.OnLoginFailedResponse);
    }
}
