using System.Numerics;
using Jitter2.Collision;

namespace Velmor.Engine;

/// <summary>A solid box.</summary>
public sealed class BoxCollider : Collider
{
    const float Thinnest = 1e-4f;

    SupportPrimitives.Box shape;
    Quaternion rotation;
    Vector3 position;

    /// <summary>The middle, in the object's space.</summary>
    [Setting]
    public Vector3 Center { get; set { field = value; Reshape(); } }

    [Setting]
    public Vector3 Size { get; set { field = value; Reshape(); } } = Vector3.One;

    /// <summary>Takes the middle and size of a box in the object's space, such as a renderer's local bounds.</summary>
    public void Fit(Bounds local) => (Center, Size) = (local.Center, local.Size);

    internal override void Meet<TQuery>(ref TQuery query) => query.MeetConvex(this, shape, rotation, position);

    private protected override Bounds Place(Transform at)
    {
        var extents = Vector3.Max(Vector3.Abs(Size * at.WorldScale) * 0.5f, new Vector3(Thinnest));
        shape = SupportPrimitives.CreateBox(extents);
        rotation = at.Rotation;
        position = at.TransformPoint(Center);
        return BoxAround(position, rotation, extents);
    }
}
