using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Login;

/// <summary>The client may not ask for this. Servers can send it in place of the failure that belongs to the request.</summary>
[QuorlClass(Wire.Core + "auth.message.PermissionDeniedMessage")]
public sealed class PermissionDeniedMessage : DefaultFailureMessage
{
    public Type? messageType;
    public UID? uid;
}
