using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Core;

/// <summary>Base of every answer that refuses a request.</summary>
/// <remarks>The doubled last letter of the name is what servers and clients have agreed on.</remarks>
[QuorlClass(Wire.Core + "message.DefaultFailureMessagee")]
public class DefaultFailureMessage
{
    public int errorCode;
    public int requestId;
}
