using Velmor.Net.Client.Search;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Core;

/// <summary>Asks for one page of the models that meet a condition.</summary>
[QuorlClass(Wire.Core + "message.SearchMessage")]
public class SearchMessage<M> : DefaultRequestMessage
{
    public ICondition? condition;
    public int limit;
    public int offset;
    public Order? order;

    public override DefaultFailureMessage CreateFailure() => new SearchFailedResponse<M>();
}

/// <summary>Carries the models found.</summary>
[QuorlClass(Wire.Core + "message.SearchResponse")]
public class SearchResponse<M> : DefaultResponseMessage
{
    [NeverAbsent]
    public List<M> modelCollection = [];
}

/// <summary>The search was not made.</summary>
[QuorlClass(Wire.Core + "message.SearchFailedResponse")]
public class SearchFailedResponse<M> : DefaultFailureMessage;
