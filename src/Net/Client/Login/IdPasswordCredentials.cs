using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Login;

/// <summary>Proves who the client is by an account.</summary>
[QuorlClass(Wire.Core + "auth.IdPasswordCredentials")]
public sealed class IdPasswordCredentials
{
    public string? password;
    public string? userId;
}
