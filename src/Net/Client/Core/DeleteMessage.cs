/*
 * Removes one model by its key: the request, its grant and its refusal each have a field for that
 * key.
 */
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Core;

/// <summary>Removes a model.</summary>
[QuorlClass(Wire.Core + "message.DeleteMessage")]
public class DeleteMessage<M> : DefaultRequestMessage
{
    public long primaryKey;

    /// <summary>
    /// Copies the key into the refusal; the caller still has to set id and code.
    /// </summary>
    public override DefaultFailureMessage CreateFailure() => new DeleteFailedResponse<M> { primaryKey = primaryKey };
}

/// <summary>The model is gone.</summary>
[QuorlClass(Wire.Core + "message.DeleteResponse")]
public class DeleteResponse<M> : DefaultResponseMessage
{
    public long primaryKey;
}

/// <summary>The model stays.</summary>
[QuorlClass(Wire.Core + "message.DeleteFailedResponse")]
public class DeleteFailedResponse<M> : DefaultFailureMessage
{
    public long primaryKey;
}
