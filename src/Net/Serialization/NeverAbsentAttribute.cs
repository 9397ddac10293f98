namespace Velmor.Net.Serialization;

/// <summary>
/// Marks a field that readers needn't check. Where a peer leaves it out it keeps what the constructor gave it; if that is
/// nothing, the message can't be read.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NeverAbsentAttribute : Attribute;
