using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Login;

/// <summary>Asks for a nonce with which to prove a session.</summary>
[QuorlClass(Wire.Core + "session.message.SessionChallengeMessage")]
public sealed class SessionChallengeMessage : DefaultRequestMessage
{
    public override DefaultFailureMessage CreateFailure() => new SessionChallengeFailedResponse();
}

/// <summary>Carries the nonce.</summary>
[QuorlClass(Wire.Core + "session.message.SessionChallengeResponse")]
public sealed class SessionChallengeResponse : DefaultResponseMessage
{
    public string? nonce;
}

/// <summary>There is no nonce.</summary>
[QuorlClass(Wire.Core + "session.message.SessionChallengeFailedResponse")]
public sealed class SessionChallengeFailedResponse : DefaultFailureMessage;
