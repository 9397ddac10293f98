using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Login;

/// <summary>Carries a message together with the token of the login.</summary>
[QuorlClass(Wire.Core + "auth.token.TokenSecuredMessage")]
public sealed class TokenSecuredMessage
{
    public object? message;
    public byte[]? token;
}

/// <summary>The client is let in, and is to show this token from now on.</summary>
[QuorlClass(Wire.Core + "auth.token.TokenSecuredLoginResponse")]
public sealed class TokenSecuredLoginResponse : LoginResponse
{
    public byte[]? token;
}
