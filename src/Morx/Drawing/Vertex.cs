namespace Velmor.Morx;

/// <summary>A corner of a triangle, in the camera's space.</summary>
struct Vertex
{
    public Vector3 Position;
    public Vector2 InAtlas;

    /// <summary>The rim's colour and the cover.</summary>
    public Vector4 Color;

    /// <summary>The inner colour and its share.</summary>
    public Vector4 Core;

    /// <summary>The hollow share, the edge's softness, the blend, and the distance over which it fades into the scene.</summary>
    public Vector4 Style;

    /// <summary>How much nearer it counts when the scene hides it.</summary>
    public float Bias;
}
