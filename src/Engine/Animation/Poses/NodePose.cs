using System.Numerics;

namespace Velmor.Engine;

/// <summary>The placement of one node relative to its parent.</summary>
record struct NodePose(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    internal static NodePose Of(Transform at) => new(at.LocalPosition, at.LocalRotation, at.LocalScale);
}

/// <summary>The parts of a placement that some clip moves. The others belong to whoever else moves the node.</summary>
[Flags]
enum MovedParts
{
    None = 0,
    Position = 1,
    Rotation = 2,
    Scale = 4,
    All = 7,
}
