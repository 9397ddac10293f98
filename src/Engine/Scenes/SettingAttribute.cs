namespace Velmor.Engine;

/// <summary>
/// Marks a field or property of a component (or of a data record inside one) that templates fill and copies carry over.
/// Everything else is run-time state, which a copy starts afresh.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SettingAttribute : Attribute;
