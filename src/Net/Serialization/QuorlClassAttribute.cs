namespace Velmor.Net.Serialization;

/// <summary>Gives a class the name under which it travels; without it that is the full name of the class.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class QuorlClassAttribute(string name) : Attribute
{
    /// <summary>The wire name.</summary>
    public string Name { get; } = name;
}
