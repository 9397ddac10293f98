using System.Numerics;

namespace Velmor.Engine;

/// <summary>Matrices from camera space, where the camera looks along -z, to clip space, where depth goes from -1 to 1.</summary>
public static class Projections
{
    /// <param name="fieldOfView">Degrees from the lower to the upper edge.</param>
    /// <param name="aspect">Width over height.</param>
    /// <param name="near">Distance of the nearest thing seen.</param>
    /// <param name="far">Distance of the farthest thing seen.</param>
    public static Matrix4x4 Perspective(float fieldOfView, float aspect, float near, float far)
    {
        var top = near * MathF.Tan(fieldOfView * MathF.PI / 360);
        return Perspective(-top * aspect, top * aspect, -top, top, near, far);
    }

    /// <summary>A perspective through a window at the near distance, which need not lie in the middle.</summary>
    public static Matrix4x4 Perspective(float left, float right, float bottom, float top, float near, float far) => new(
        2 * near / (right - left), 0, 0, 0,
        0, 2 * near / (top - bottom), 0, 0,
        (right + left) / (right - left), (top + bottom) / (top - bottom), (near + far) / (near - far), -1,
        0, 0, 2 * near * far / (near - far), 0);

    /// <summary>A view without perspective.</summary>
    public static Matrix4x4 Orthographic(float left, float right, float bottom, float top, float near, float far) => new(
        2 / (right - left), 0, 0, 0,
        0, 2 / (top - bottom), 0, 0,
        0, 0, 2 / (near - far), 0,
        (left + right) / (left - right), (bottom + top) / (bottom - top), (near + far) / (near - far), 1);
}
