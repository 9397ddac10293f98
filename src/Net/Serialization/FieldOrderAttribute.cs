namespace Velmor.Net.Serialization;

/// <summary>Lists a class's own fields in the order in which they travel, where that is not the order of their names.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class FieldOrderAttribute(params string[] names) : Attribute
{
    /// <summary>The names of all own fields of the class.</summary>
    public string[] Names { get; } = names;
}
