using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Search;

/// <summary>The field holds no value.</summary>
[QuorlClass(Wire.Filter + "IsNull")]
public sealed class IsNull : ICondition
{
    public Field field = new();
}

/// <summary>The field holds a value.</summary>
[QuorlClass(Wire.Filter + "IsNotNull")]
public sealed class IsNotNull : ICondition
{
    public Field field = new();
}
