namespace Velmor.Boundary.Core;

/// <summary>In the core's file of shapes this stands before the display list and the animation of each.</summary>
public struct ShapeFileEntry
{
    public Array32<byte> Name, Texture;
    public int DisplayListSize, ShapeSize;
}
