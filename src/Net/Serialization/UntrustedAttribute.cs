namespace Velmor.Net.Serialization;

/// <summary>
/// Marks a field with what strangers have put in. Where it can't be read it counts as empty, and the rest is still heard.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UntrustedAttribute : Attribute;
