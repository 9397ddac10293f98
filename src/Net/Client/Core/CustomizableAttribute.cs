namespace Velmor.Net.Client.Core;

/// <summary>Marks a field of a model that clients may set by its name.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CustomizableAttribute : Attribute;
