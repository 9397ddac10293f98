using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Login;

/// <summary>Asks for a new account.</summary>
[QuorlClass(Wire.Core + "auth.message.RegisterMessage")]
public sealed class RegisterMessage : DefaultRequestMessage
{
    public object? registrationDetails;

    public override DefaultFailureMessage CreateFailure() => new RegisterFailedResponse();
}

/// <summary>The account was made, under this uid.</summary>
[QuorlClass(Wire.Core + "auth.message.RegisterResponse")]
public sealed class RegisterResponse : DefaultResponseMessage
{
    public UID? uid;
}

/// <summary>The account was not made.</summary>
[QuorlClass(Wire.Core + "auth.message.RegisterFailedResponse")]
public sealed class RegisterFailedResponse : DefaultFailureMessage;
