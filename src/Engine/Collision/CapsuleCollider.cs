using System.Numerics;
using Jitter2.Collision;

namespace Velmor.Engine;

/// <summary>A solid capsule along the object's upward axis.</summary>
public sealed class CapsuleCollider : Collider
{
    const float Smallest = 1e-4f;

    SupportPrimitives.Capsule shape;
    Quaternion rotation;
    Vector3 position;

    /// <summary>The middle, in the object's space.</summary>
    [Setting]
    public Vector3 Center { get; set { field = value; Reshape(); } }

    [Setting]
    public float Radius { get; set { field = value; Reshape(); } } = 0.5f;

    /// <summary>With both round ends; below twice the radius the capsule is a sphere.</summary>
    [Setting]
    public float Height { get; set { field = value; Reshape(); } } = 2f;

    internal override void Meet<TQuery>(ref TQuery query) => query.MeetConvex(this, shape, rotation, position);

    private protected override Bounds Place(Transform at)
    {
        var scale = Vector3.Abs(at.WorldScale);
        var radius = MathF.Max(Radius * MathF.Max(scale.X, scale.Z), Smallest);
        var halfLength = MathF.Max(Height * scale.Y * 0.5f - radius, 0f);
        shape = SupportPrimitives.CreateCapsule(radius, halfLength);
        rotation = at.Rotation;
        position = at.TransformPoint(Center);
        return BoxAround(position, rotation, new Vector3(radius, radius + halfLength, radius));
    }
}
