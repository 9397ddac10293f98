/*
 * Changes named fields of one model, which is chosen by its key; grant and refusal have a field
 * for that key too.
 */
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Core;

/// <summary>Changes fields of a model.</summary>
[QuorlClass(Wire.Core + "message.SetMessage")]
public class SetMessage<M> : DefaultRequestMessage
{
    public long primaryKey;
    [NeverAbsent]
    public Dictionary<string, object?> properties = [];

    /// <summary>
    /// Copies only the key, not the properties; id and code are left for the caller to set.
    /// </summary>
    public override DefaultFailureMessage CreateFailure() => new SetFailedResponse<M> { primaryKey = primaryKey };
}

/// <summary>The fields were changed.</summary>
[QuorlClass(Wire.Core + "message.SetResponse")]
public class SetResponse<M> : DefaultResponseMessage
{
    public long primaryKey;
}

/// <summary>The fields were not changed.</summary>
[QuorlClass(Wire.Core + "message.SetFailedResponse")]
public class SetFailedResponse<M> : DefaultFailureMessage
{
    public long primaryKey;
}
