using System.Numerics;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>
/// The game turns chest and head around fixed axes of their nodes: to the side around the chest's x and the head's y, which
/// point down, and up and down around z. A loose bone has to point along its node's negative x. Figures are shaped and moved
/// upright; their nodes get these axes when they are packed.
/// </summary>
static class NodeAxes
{
    static readonly Quaternion Chest = From(x: -Vector3.UnitY, y: -Vector3.UnitZ);
    static readonly Quaternion Head = From(x: Vector3.UnitZ, y: -Vector3.UnitY);

    /// <summary>How a bone's node is turned against the bone.</summary>
    public static Quaternion Of(Bone? bone) => bone?.Name switch
    {
        "chest1" or "chest2" => Chest,
        "head" or "chin" => Head,
        _ when bone?.Swing is not null => Along(Vector3.Normalize(bone.Tip - bone.At)),
        _ => Quaternion.Identity,
    };

    public static Vector3 NodePosition(this Bone bone, Vector3 local) => Vector3.Transform(local, Quaternion.Inverse(Of(bone.Parent)));

    public static Quaternion NodeRotation(this Bone bone, Quaternion local) => Quaternion.Inverse(Of(bone.Parent)) * local * Of(bone);

    /// <summary>The axes of a loose bone lie aslant, so it can only be stretched evenly.</summary>
    public static Vector3 NodeScale(this Bone bone, Vector3 local) =>
        bone.Swing is null ? Vector3.Abs(Vector3.Transform(local, Quaternion.Inverse(Of(bone)))) : local;

    static Quaternion Along(Vector3 way) => From(x: -way, y: Vector3.Normalize(Vector3.Cross(way, Vector3.UnitX)));

    static Quaternion From(Vector3 x, Vector3 y) => Engine.Rotations.Look(Vector3.Cross(x, y), y);
}
