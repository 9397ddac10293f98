using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Core;

/// <summary>Asks for the model with this key.</summary>
[QuorlClass(Wire.Core + "message.GetMessage")]
public class GetMessage<M> : DefaultRequestMessage
{
    public long primaryKey;
}

/// <summary>Carries the model, if there is one.</summary>
[QuorlClass(Wire.Core + "message.GetResponse")]
public class GetResponse<M> : DefaultResponseMessage
{
    public M? model;
}
