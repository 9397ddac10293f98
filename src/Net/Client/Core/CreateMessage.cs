using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Core;

/// <summary>Asks for a new model with these field values.</summary>
[QuorlClass(Wire.Core + "message.CreateMessage")]
public class CreateMessage<M> : DefaultRequestMessage
{
    [NeverAbsent]
    public Dictionary<string, object?> properties = [];

    public override DefaultFailureMessage CreateFailure() => new CreateFailedResponse<M>();
}

/// <summary>Carries the model that was made.</summary>
[QuorlClass(Wire.Core + "message.CreateResponse")]
public class CreateResponse<M> : DefaultResponseMessage
{
    [NeverAbsent]
    public M model = default!;
}

/// <summary>The model was not made.</summary>
[QuorlClass(Wire.Core + "message.CreateFailedResponse")]
public class CreateFailedResponse<M> : DefaultFailureMessage;
