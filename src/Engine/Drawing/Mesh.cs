using System.Numerics;

namespace Velmor.Engine;

/// <summary>Up to four bones that move a vertex, and how much each does.</summary>
public readonly record struct BoneWeights(byte Bone0, byte Bone1, byte Bone2, byte Bone3, Vector4 Weights);

/// <summary>
/// A shape of triangles. Front faces run clockwise as seen from the front. Call <see cref="Changed"/> after writing into
/// its arrays.
/// </summary>
public sealed class Mesh : Asset
{
    public Vector3[] Positions { get; set; } = [];

    public Vector3[] Normals { get; set; } = [];

    /// <summary>Direction along the texture, and in W the side of the third axis; empty when no material needs it.</summary>
    public Vector4[] Tangents { get; set; } = [];

    public Vector2[] TextureCoordinates { get; set; } = [];

    public Color32[] Colors { get; set; } = [];

    /// <summary>Empty for a shape without bones.</summary>
    public BoneWeights[] Weights { get; set; } = [];

    /// <summary>For each bone the way from the mesh's space into the bone's in the pose in which it was made.</summary>
    public Matrix4x4[] BindPoses { get; set; } = [];

    /// <summary>Corner indexes, three a triangle; one list for each material.</summary>
    public int[][] Submeshes { get; set; } = [];

    public Bounds Bounds { get; set; }

    /// <summary>Grows with every change, so that whoever keeps a copy knows when to renew it.</summary>
    public int Version { get; private set; }

    public void Changed() => Version++;
}
