namespace Velmor.Boundary.Vusk;

/// <summary>A sound spread along points, each x, y and z.</summary>
public struct SOUNDSOURCEOBJECTPOLYGONSOUNDPARAM
{
    public const int MaxVertices = 16;
    public SOUNDOBJECT_PRIMITIVE_TYPES primitiveType;
    public int numVertices;
    public Array48<float> vertices;

    /// <summary>Makes it an empty list of points.</summary>
    public void InitializeParameter() => this = default;
}
