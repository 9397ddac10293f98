namespace Velmor.Net.Serialization;

/// <summary>A registered class: a generic one is registered by its definition.</summary>
public sealed record ClassInfo(Type Clazz, int ClassId, string Name);
