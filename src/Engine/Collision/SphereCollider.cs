/*
 * Place derives a world-space sphere from the object's transform and Meet hands it to queries;
 * setting Center or Radius places it anew through Reshape, but only while the collider runs.
 */
using System.Numerics;
using Jitter2.Collision;

namespace Velmor.Engine;

/// <summary>A solid sphere; on an object with uneven scale the largest side counts.</summary>
public sealed class SphereCollider : Collider
{
    const float Smallest = 1e-4f;

    SupportPrimitives.Sphere shape;
    Vector3 position;

    /// <summary>The middle, in the object's space.</summary>
    [Setting]
    public Vector3 Center { get; set { field = value; Reshape(); } }

    [Setting]
    public float Radius { get; set { field = value; Reshape(); } } = 0.5f;

    internal override void Meet<TQuery>(ref TQuery query) => query.MeetConvex(this, shape, Quaternion.Identity, position);

    private protected override Bounds Place(Transform at)
    {
        var scale = Vector3.Abs(at.WorldScale);
        // A radius of 0.5 under scale (1, -3, 2) gives 1.5; a zero radius or scale still leaves a
        // tiny sphere.
        var radius = MathF.Max(Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)), Smallest);
        shape = SupportPrimitives.CreateSphere(radius);
        position = at.TransformPoint(Center);
        return new(position - new Vector3(radius), position + new Vector3(radius));
    }
}
