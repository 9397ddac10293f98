using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Core;

/// <summary>Base of every answer that grants a request.</summary>
[QuorlClass(Wire.Core + "message.DefaultResponseMessage")]
public class DefaultResponseMessage
{
    public int requestId;
}
