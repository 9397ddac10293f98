/*
 * Splits a matrix into position, rotation and scale, each read from the rows on its own, and
 * either hands them out or writes them to a Transform as its local placement.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Takes placements out of matrices whose rows are the axes and whose last row is the position.</summary>
public static class Matrix4x4Extension
{
    public static Vector3 ExtractTranslationFromMatrix(this in Matrix4x4 matrix) => matrix.Translation;

    public static Quaternion ExtractRotationFromMatrix(this in Matrix4x4 matrix)
    {
        var forward = new Vector3(matrix.M31, matrix.M32, matrix.M33);
        var up = new Vector3(matrix.M21, matrix.M22, matrix.M23);
        // Parallel or zero axes have a zero cross product and define no rotation: a Y scale of 0
        // makes up zero, so the identity is returned.
        return MathUtils.IsFloatZero(Vector3.Cross(forward, up).LengthSquared()) ? Quaternion.Identity : Rotations.Look(forward, up);
    }

    /// <summary>
    /// Each factor is the length of a row, so a mirrored axis loses its sign: the row (0, -2, 0, 0)
    /// gives 2.
    /// </summary>
    public static Vector3 ExtractScaleFromMatrix(this in Matrix4x4 matrix) => new(
        new Vector4(matrix.M11, matrix.M12, matrix.M13, matrix.M14).Length(),
        new Vector4(matrix.M21, matrix.M22, matrix.M23, matrix.M24).Length(),
        new Vector4(matrix.M31, matrix.M32, matrix.M33, matrix.M34).Length());

    public static void DecomposeMatrix(
        this in Matrix4x4 matrix, out Vector3 localPosition, out Quaternion localRotation, out Vector3 localScale)
    {
        localPosition = matrix.ExtractTranslationFromMatrix();
        localRotation = matrix.ExtractRotationFromMatrix();
        localScale = matrix.ExtractScaleFromMatrix();
    }

    /// <summary>Places an object in relation to its parent.</summary>
    public static void SetTransformFromMatrix(this Transform transform, in Matrix4x4 matrix) =>
        transform.SetLocal(matrix.Translation, matrix.ExtractRotationFromMatrix(), matrix.ExtractScaleFromMatrix());
}
