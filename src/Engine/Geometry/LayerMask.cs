namespace Velmor.Engine;

/// <summary>A set of layers, one bit each.</summary>
public readonly record struct LayerMask(int Value);
