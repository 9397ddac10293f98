using System.Numerics;

namespace Velmor.Engine;

/// <summary>Up to four bones that move a vertex, and how much each does.</summary>
public readonly record struct BoneWeights(byte Bone0, byte Bone1, byte Bone2, byte Bone3, Vector4 Weights);

/// <summary>
/// A shape of triangles. Front faces run clockwise as seen from the front. Call <see cref="Changed"/> after writing into
/// its arrays.
/// </summary>
public sealed class Mesh : DrawingAsset, IPacked<Mesh>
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

    /// <summary>Fits the box around the vertices.</summary>
    public void FindBounds() => Bounds = Bounds.Around(Positions);

    /// <summary>Gives every vertex the mean direction of the triangles around it, the larger ones counting more.</summary>
    public void FindNormals()
    {
        if (Normals.Length != Positions.Length) Normals = new Vector3[Positions.Length];
        Array.Clear(Normals);
        foreach (var corners in Submeshes)
        {
            for (var i = 0; i < corners.Length; i += 3)
            {
                var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
                var direction = Vector3.Cross(Positions[b] - Positions[a], Positions[c] - Positions[a]);
                Normals[a] += direction;
                Normals[b] += direction;
                Normals[c] += direction;
            }
        }
        for (var i = 0; i < Normals.Length; i++)
            if (Normals[i] != Vector3.Zero) Normals[i] = Vector3.Normalize(Normals[i]);
    }

    /// <summary>Gives every vertex the way in which its texture runs to the right. It needs normals and texture coordinates.</summary>
    public void FindTangents()
    {
        if (Tangents.Length != Positions.Length) Tangents = new Vector4[Positions.Length];
        Array.Clear(Tangents);
        foreach (var corners in Submeshes)
        {
            for (var i = 0; i < corners.Length; i += 3)
            {
                var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
                var (toB, toC) = (TextureCoordinates[b] - TextureCoordinates[a], TextureCoordinates[c] - TextureCoordinates[a]);
                var side = Math.Sign(toB.X * toC.Y - toC.X * toB.Y);
                var tangent = new Vector4(((Positions[b] - Positions[a]) * toC.Y - (Positions[c] - Positions[a]) * toB.Y) * side, side);
                Tangents[a] += tangent;
                Tangents[b] += tangent;
                Tangents[c] += tangent;
            }
        }
        for (var i = 0; i < Tangents.Length; i++)
        {
            var way = Tangents[i].AsVector3();
            way -= Normals[i] * Vector3.Dot(Normals[i], way);
            Tangents[i] = new Vector4(way == Vector3.Zero ? Vector3.UnitX : Vector3.Normalize(way), Tangents[i].W < 0 ? -1 : 1);
        }
    }

    /// <summary>A mesh of its own with the same shape.</summary>
    public Mesh Copy() => new()
    {
        Name = Name,
        Positions = [.. Positions],
        Normals = [.. Normals],
        Tangents = [.. Tangents],
        TextureCoordinates = [.. TextureCoordinates],
        Colors = [.. Colors],
        Weights = [.. Weights],
        BindPoses = [.. BindPoses],
        Submeshes = [.. Submeshes.Select(static s => s.ToArray())],
        Bounds = Bounds,
    };

    /// <summary>What keeps the mesh from being drawn, or null when it is sound.</summary>
    public string? FindFault()
    {
        var count = Positions.Length;
        ReadOnlySpan<(int Length, string What)> arrays =
        [
            (Normals.Length, "normals"), (Tangents.Length, "tangents"), (TextureCoordinates.Length, "texture coordinates"),
            (Colors.Length, "colours"), (Weights.Length, "bone weights"),
        ];
        foreach (var (length, what) in arrays)
            if (length != 0 && length != count) return $"{length} {what} for {count} vertices";
        foreach (var indexes in Submeshes)
        {
            if (indexes.Length % 3 != 0) return $"{indexes.Length} corner indexes don't make triangles";
            foreach (var index in indexes)
                if ((uint)index >= (uint)count) return $"corner index {index} with {count} vertices";
        }
        foreach (var w in Weights)
            if (Math.Max(Math.Max(w.Bone0, w.Bone1), Math.Max(w.Bone2, w.Bone3)) is var bone && bone >= BindPoses.Length)
                return $"bone {bone} with {BindPoses.Length} bind poses";
        return null;
    }

    public static Mesh Read(AssetReader reader)
    {
        var mesh = new Mesh
        {
            Positions = reader.ReadAll<Vector3>(),
            Normals = reader.ReadAll<Vector3>(),
            Tangents = reader.ReadAll<Vector4>(),
            TextureCoordinates = reader.ReadAll<Vector2>(),
            Colors = reader.ReadAll<Color32>(),
            Weights = reader.ReadAll<BoneWeights>(),
            BindPoses = reader.ReadAll<Matrix4x4>(),
            Submeshes = new int[reader.ReadCount(4)][],
        };
        for (var i = 0; i < mesh.Submeshes.Length; i++) mesh.Submeshes[i] = reader.ReadAll<int>();
        mesh.Bounds = reader.ReadValue<Bounds>();
        return mesh.FindFault() is { } fault ? throw new InvalidDataException(fault) : mesh;
    }

    public void Write(AssetWriter writer)
    {
        writer.WriteAll<Vector3>(Positions);
        writer.WriteAll<Vector3>(Normals);
        writer.WriteAll<Vector4>(Tangents);
        writer.WriteAll<Vector2>(TextureCoordinates);
        writer.WriteAll<Color32>(Colors);
        writer.WriteAll<BoneWeights>(Weights);
        writer.WriteAll<Matrix4x4>(BindPoses);
        writer.Write(Submeshes.Length);
        foreach (var corners in Submeshes) writer.WriteAll<int>(corners);
        writer.WriteValue(Bounds);
    }
}
