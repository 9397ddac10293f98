using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Login;

/// <summary>Somebody has logged in.</summary>
[QuorlClass(Wire.Core + "auth.message.LoginNotification")]
public sealed class LoginNotification
{
    public UID? uid;
}

/// <summary>Somebody has logged out.</summary>
[QuorlClass(Wire.Core + "auth.message.LogoutNotification")]
public sealed class LogoutNotification
{
    public UID? uid;
}
