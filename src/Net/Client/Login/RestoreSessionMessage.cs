using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Login;

/// <summary>Takes up a session that was opened elsewhere.</summary>
[QuorlClass(Wire.Core + "session.message.RestoreSessionMessage")]
public sealed class RestoreSessionMessage : DefaultRequestMessage
{
    public string? sessionToken;

    public override DefaultFailureMessage CreateFailure() => new RestoreSessionFailedResponse();
}

/// <summary>The session goes on, under this uid.</summary>
[QuorlClass(Wire.Core + "session.message.RestoreSessionResponse")]
public sealed class RestoreSessionResponse : DefaultResponseMessage
{
    public UID? uid;
}

/// <summary>There is no such session.</summary>
[QuorlClass(Wire.Core + "session.message.RestoreSessionFailedResponse")]
public sealed class RestoreSessionFailedResponse : DefaultFailureMessage;
