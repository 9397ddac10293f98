using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Login;

/// <summary>Names the client by a uid that it has already.</summary>
[QuorlClass(Wire.Core + "auth.UIDCredentials")]
public sealed class UIDCredentials
{
    public UID? uid;
}
