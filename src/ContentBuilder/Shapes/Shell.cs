/*
 * Gathers the corners and triangles of a shape and turns them into a Mesh. Four lists run in
 * parallel, so one index means the same corner in each, and Triangles holds such indices in
 * threes. Corners go in first through Add, whose returned index is then passed to AddTriangle or
 * AddQuad. Adding a shell changes the receiver, while Moved, Turned and Placed build a new one.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>Triangles with colours, on their way to becoming a <see cref="Mesh"/>. Front faces run clockwise.</summary>
public sealed class Shell
{
    public List<Vector3> Positions { get; } = [];

    public List<Vector3> Normals { get; } = [];

    public List<Color32> Colors { get; } = [];

    public List<Vector2> TextureCoordinates { get; } = [];

    public List<int> Triangles { get; } = [];

    public int Add(Vector3 position, Vector3 normal, Color32 color = default, Vector2 texture = default)
    {
        Positions.Add(position);
        Normals.Add(normal);
        Colors.Add(color);
        TextureCoordinates.Add(texture);
        return Positions.Count - 1;
    }

    public void AddTriangle(int a, int b, int c)
    {
        Triangles.Add(a);
        Triangles.Add(b);
        Triangles.Add(c);
    }

    /// <summary>Four corners that run clockwise, cut along the shorter way across.</summary>
    public void AddQuad(int a, int b, int c, int d)
    {
        // Both cuts keep the clockwise order; equal diagonals are cut from a to c.
        if (Vector3.DistanceSquared(Positions[a], Positions[c]) <= Vector3.DistanceSquared(Positions[b], Positions[d]))
        {
            AddTriangle(a, b, c);
            AddTriangle(a, c, d);
        }
        else
        {
            AddTriangle(b, c, d);
            AddTriangle(b, d, a);
        }
    }

    /// <summary>Takes in another shape as it stands.</summary>
    public Shell Add(Shell other) => Add(other, Matrix4x4.Identity);

    /// <summary>Takes in a copy of another shape, placed anew.</summary>
    public Shell Add(Shell other, Matrix4x4 place)
    {
        // Taken before any corner is added, since the other shell's indices shift by it: with 4
        // corners present, its triangle 0, 1, 2 becomes 4, 5, 6.
        var first = Positions.Count;
        // A mirroring matrix reverses the way triangles run, so their last two corners are swapped
        // below to keep the front faces clockwise.
        var mirrored = place.GetDeterminant() < 0;
        for (var i = 0; i < other.Positions.Count; i++)
        {
            // Normalizing takes the scale of the matrix out of the normal.
            Add(Vector3.Transform(other.Positions[i], place), Vector3.Normalize(Vector3.TransformNormal(other.Normals[i], place)),
                other.Colors[i], other.TextureCoordinates[i]);
        }
        for (var i = 0; i < other.Triangles.Count; i += 3)
        {
            var (b, c) = mirrored ? (2, 1) : (1, 2);
            AddTriangle(first + other.Triangles[i], first + other.Triangles[i + b], first + other.Triangles[i + c]);
        }
        return this;
    }

    public Shell Moved(float x, float y, float z) => Placed(Matrix4x4.CreateTranslation(x, y, z));

    /// <summary>Turned in degrees: first about z, then x, then y.</summary>
    public Shell Turned(float x, float y, float z) => Placed(Turn.Matrix(x, y, z));

    public Shell Placed(Matrix4x4 place) => new Shell().Add(this, place);

    /// <summary>
    /// The lists are copied, so corners added later don't reach a mesh already made; all triangles
    /// go into a single submesh.
    /// </summary>
    public Mesh ToMesh(string name) => new()
    {
        Name = name,
        Positions = [.. Positions],
        Normals = [.. Normals],
        Colors = [.. Colors],
        TextureCoordinates = [.. TextureCoordinates],
        Submeshes = [[.. Triangles]],
        Bounds = Bounds.Around([.. Positions]),
    };
}
