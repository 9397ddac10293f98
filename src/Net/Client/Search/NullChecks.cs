using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Search;

/// <summary>The field holds no value.</summary>
[QuorlClass(Wire.Filter + "IsNull")]
public sealed class IsNull : ICondition
{
    [NeverAbsent]
    public Field field = new();
}

/// <summary>The field holds a value.</summary>
[QuorlClass(Wire.Filter + "IsNotNull")]
public sealed class IsNotNull : ICondition
{
    [NeverAbsent]
    public Field field = new();
}
