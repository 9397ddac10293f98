using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Login;

/// <summary>Asks for the server's time.</summary>
[QuorlClass(Wire.Core + "time.message.SyncTimeMessage")]
public sealed class SyncTimeMessage : DefaultRequestMessage;

/// <summary>Carries the server's time: milliseconds since the beginning of 1970, UTC.</summary>
[QuorlClass(Wire.Core + "time.message.SyncTimeResponse")]
public sealed class SyncTimeResponse : DefaultResponseMessage
{
    public long time;
}
