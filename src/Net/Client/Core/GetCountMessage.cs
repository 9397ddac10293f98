using Velmor.Net.Client.Search;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Core;

/// <summary>Asks how many models meet a condition.</summary>
[QuorlClass(Wire.Core + "message.GetCountMessage")]
public class GetCountMessage<M> : DefaultRequestMessage
{
    public ICondition? condition;
}

/// <summary>Says how many there are.</summary>
[QuorlClass(Wire.Core + "message.GetCountResponse")]
public class GetCountResponse<M> : DefaultResponseMessage
{
    public long count;
}
