namespace Velmor.Engine;

/// <summary>A place or a step on a grid in the plane.</summary>
public readonly record struct Vector2Int(int X, int Y);
