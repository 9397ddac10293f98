using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Search;

/// <summary>Compares a field of the model with a constant or with another field.</summary>
public abstract class Comparison : ICondition
{
    [NeverAbsent]
    public Field left = new();
    public IValueType? right;
}

/// <summary>Both sides are equal.</summary>
[QuorlClass(Wire.Filter + "Equals")]
public sealed class Equals : Comparison;

/// <summary>The sides differ.</summary>
[QuorlClass(Wire.Filter + "NotEquals")]
public sealed class NotEquals : Comparison;

/// <summary>The field is greater.</summary>
[QuorlClass(Wire.Filter + "GreaterThan")]
public sealed class GreaterThan : Comparison;

/// <summary>The field is greater, or both are equal.</summary>
[QuorlClass(Wire.Filter + "GreaterThanEquals")]
public sealed class GreaterThanEquals : Comparison;

/// <summary>The field is less.</summary>
[QuorlClass(Wire.Filter + "LessThan")]
public sealed class LessThan : Comparison;

/// <summary>The field is less, or both are equal.</summary>
[QuorlClass(Wire.Filter + "LessThanEquals")]
public sealed class LessThanEquals : Comparison;
