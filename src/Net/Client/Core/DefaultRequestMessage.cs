using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Core;

/// <summary>Base of every request. The server answers each with one response or one failure that carries its id.</summary>
[QuorlClass(Wire.Core + "message.DefaultRequestMessage")]
public class DefaultRequestMessage
{
    /// <summary>Ties the answer to the request; 0 where nobody waits for one.</summary>
    public int requestId;

    /// <summary>The record with which a server refuses this request, still without id and code.</summary>
    public virtual DefaultFailureMessage CreateFailure() => new();
}
