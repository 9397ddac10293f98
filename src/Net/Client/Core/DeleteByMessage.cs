using Velmor.Net.Client.Search;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Core;

/// <summary>Removes all models that meet a condition.</summary>
[QuorlClass(Wire.Core + "message.DeleteByMessage")]
public class DeleteByMessage<M> : DefaultRequestMessage
{
    public ICondition? condition;

    public override DefaultFailureMessage CreateFailure() => new DeleteByFailedResponse<M>();
}

/// <summary>Names the models that are gone.</summary>
[QuorlClass(Wire.Core + "message.DeleteByResponse")]
public class DeleteByResponse<M> : DefaultResponseMessage
{
    [NeverAbsent]
    public List<long> primaryKeys = [];
}

/// <summary>All models stay.</summary>
[QuorlClass(Wire.Core + "message.DeleteByFailedResponse")]
public class DeleteByFailedResponse<M> : DefaultFailureMessage;
