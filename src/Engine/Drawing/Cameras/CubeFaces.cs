using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// The six views that show all around a point: +X, -X, +Y, -Y, +Z, -Z. They lie in one flat texture, three across and two up,
/// in which shaders find a direction with "cube.glsl".
/// </summary>
public static class CubeFaces
{
    /// <summary>How many faces there are.</summary>
    public const int Count = 6;

    /// <summary>One bit for each face.</summary>
    public const int All = (1 << Count) - 1;

    const int Across = 3, Up = 2;

    /// <summary>Each face sees a little more than its share, so that filtering never reads its neighbour.</summary>
    const float Reach = 1.05f;

    /// <summary>A texture with room for all faces.</summary>
    public static RenderTexture MakeTexture(int edge) => new(edge * Across, edge * Up);

    /// <summary>Where a face lies; the whole texture is (0, 0, 1, 1).</summary>
    internal static Rect Viewport(int face) => new(face % Across / (float)Across, face / Across / (float)Up, 1f / Across, 1f / Up);

    /// <summary>From directions of the world to those of a camera that sees a face.</summary>
    internal static Matrix4x4 Turn(int face)
    {
        var axis = face / 2;
        var forward = Vector3.Zero;
        forward[axis] = face % 2 == 0 ? 1 : -1;
        var up = axis == 1 ? Vector3.UnitZ : Vector3.UnitY;
        var right = Vector3.Cross(up, forward);
        return new(right.X, up.X, -forward.X, 0, right.Y, up.Y, -forward.Y, 0, right.Z, up.Z, -forward.Z, 0, 0, 0, 0, 1);
    }

    internal static Matrix4x4 Projection(float near, float far) =>
        Projections.Perspective(-near * Reach, near * Reach, -near * Reach, near * Reach, near, far);
}
