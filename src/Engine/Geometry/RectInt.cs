namespace Velmor.Engine;

/// <summary>A rectangle of whole cells.</summary>
public readonly record struct RectInt(int X, int Y, int Width, int Height);
