/*
 * Collects corners and triangle indices for collision tests and stands the result in a world as a
 * MeshCollider. Face and Box append to the same two lists and return the builder, so calls chain
 * until Stand turns the lists into a mesh.
 */
using System.Numerics;

namespace Velmor.Engine.Tests;

/// <summary>Builds collision meshes out of boxes and slanted faces.</summary>
public sealed class Ground
{
    readonly List<Vector3> positions = [];
    readonly List<int> triangles = [];

    /// <summary>
    /// Each read copies the lists into a new mesh, so changing a mesh leaves the builder and other
    /// meshes alone.
    /// </summary>
    public Mesh Mesh => new() { Positions = [.. positions], Submeshes = [[.. triangles]] };

    /// <summary>Four corners, clockwise as seen from the front.</summary>
    public Ground Face(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        // Taken before the corners are added, so that a second face starts its indices at 4.
        var first = positions.Count;
        positions.AddRange([a, b, c, d]);
        triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        return this;
    }

    public Ground Box(Vector3 min, Vector3 max)
    {
        // Each argument picks the lower (0) or upper (1) bound of its axis. The six faces share no
        // corners, which makes 24 positions and 12 triangles, all facing outwards.
        Vector3 At(int x, int y, int z) => new(x == 0 ? min.X : max.X, y == 0 ? min.Y : max.Y, z == 0 ? min.Z : max.Z);
        return Face(At(0, 1, 0), At(0, 1, 1), At(1, 1, 1), At(1, 1, 0))
            .Face(At(0, 0, 0), At(1, 0, 0), At(1, 0, 1), At(0, 0, 1))
            .Face(At(0, 0, 0), At(0, 1, 0), At(1, 1, 0), At(1, 0, 0))
            .Face(At(0, 0, 1), At(1, 0, 1), At(1, 1, 1), At(0, 1, 1))
            .Face(At(0, 0, 0), At(0, 0, 1), At(0, 1, 1), At(0, 1, 0))
            .Face(At(1, 0, 0), At(1, 1, 0), At(1, 1, 1), At(1, 0, 1));
    }

    public MeshCollider Stand(World world, Vector3 at = default)
    {
        var o = world.AddObject("ground");
        // Set before the collider is added, so queries find it there without SyncTransforms.
        o.Transform.Position = at;
        var collider = o.Add<MeshCollider>();
        collider.Mesh = Mesh;
        return collider;
    }
}
