using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Search;

/// <summary>The field by which search results are sorted.</summary>
[QuorlClass(Wire.Filter + "Order")]
public sealed class Order
{
    [NeverAbsent]
    public string fieldName = "";
    public OrderType orderType;
}

/// <summary>The direction of sorting.</summary>
public enum OrderType
{
    Ascending,
    Descending,
}
