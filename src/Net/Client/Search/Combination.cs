using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Search;

/// <summary>Joins several conditions into one.</summary>
public abstract class Combination : ICondition
{
    [NeverAbsent]
    public List<ICondition> conditions = [];
}

/// <summary>All of them hold.</summary>
[QuorlClass(Wire.Filter + "And")]
public sealed class And : Combination;

/// <summary>At least one of them holds; without any, none does.</summary>
[QuorlClass(Wire.Filter + "Or")]
public sealed class Or : Combination;
