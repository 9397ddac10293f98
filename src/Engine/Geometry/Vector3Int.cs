namespace Velmor.Engine;

/// <summary>A place or a step on a grid in space.</summary>
public readonly record struct Vector3Int(int X, int Y, int Z);
