using System.Numerics;

namespace Velmor.Engine;

/// <summary>The triangles of a mesh, concave or not. They stop what comes from their front and let pass what comes from behind.</summary>
public sealed class MeshCollider : Collider
{
    TriangleTree? triangles;
    Matrix4x4 localToWorld;
    Matrix4x4 worldToLocal;

    /// <summary>Assign it again after changing the mesh.</summary>
    [Setting]
    public Mesh? Mesh { get; set { field = value; Reshape(); } }

    /// <summary>Does a large mesh's work ahead of its first use, on any thread.</summary>
    public static void Prepare(Mesh mesh) => TriangleTree.Of(mesh);

    internal override void Meet<TQuery>(ref TQuery query) => triangles?.Meet(this, localToWorld, worldToLocal, ref query);

    private protected override Bounds Place(Transform at)
    {
        localToWorld = at.LocalToWorld;
        worldToLocal = at.WorldToLocal;
        triangles = Mesh.OrNull() is { } mesh ? TriangleTree.Of(mesh) : null;
        return triangles?.Bounds.Transformed(localToWorld) ?? new Bounds(at.Position, at.Position);
    }
}
