using Velmor.Net.Client.Search;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Core;

/// <summary>Changes fields of all models that meet a condition.</summary>
[QuorlClass(Wire.Core + "message.SetByMessage")]
public class SetByMessage<M> : DefaultRequestMessage
{
    public ICondition? filter;
    [NeverAbsent]
    public Dictionary<string, object?> properties = [];

    public override DefaultFailureMessage CreateFailure() => new SetByFailedResponse<M>();
}

/// <summary>Carries the models that were changed.</summary>
[QuorlClass(Wire.Core + "message.SetByResponse")]
public class SetByResponse<M> : DefaultResponseMessage
{
    [NeverAbsent]
    public List<M> models = [];
}

/// <summary>No model was changed.</summary>
[QuorlClass(Wire.Core + "message.SetByFailedResponse")]
public class SetByFailedResponse<M> : DefaultFailureMessage;
