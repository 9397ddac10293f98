using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Login;

/// <summary>Says who the client is.</summary>
[QuorlClass(Wire.Core + "auth.message.LoginMessage")]
public sealed class LoginMessage : DefaultRequestMessage
{
    public object? credentials;

    public override DefaultFailureMessage CreateFailure() => new LoginFailedResponse();
}

/// <summary>The client is let in, and called so.</summary>
[QuorlClass(Wire.Core + "auth.message.LoginResponse")]
public class LoginResponse : DefaultResponseMessage
{
    public UID? uid;
}

/// <summary>The client is not let in.</summary>
[QuorlClass(Wire.Core + "auth.message.LoginFailedResponse")]
public sealed class LoginFailedResponse : DefaultFailureMessage;
