namespace Velmor.Engine;

/// <summary>Width and height in whole pixels.</summary>
public readonly record struct PixelSize(int Width, int Height)
{
    public float Aspect => (float)Width / Height;
}
