using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Search;

/// <summary>What a field is compared with.</summary>
public interface IValueType;

/// <summary>A field of the model, by its name.</summary>
[QuorlClass(Wire.Filter + "Field")]
public sealed class Field : IValueType
{
    [NeverAbsent]
    public string fieldName = "";

    /// <summary>Names no field yet.</summary>
    public Field()
    {
    }

    /// <summary>Names a field.</summary>
    public Field(string fieldName) => this.fieldName = fieldName;
}

/// <summary>A constant.</summary>
[QuorlClass(Wire.Filter + "Value")]
public sealed class Value : IValueType
{
    public object? value;
}
