using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Velmor.Engine;

/// <summary>A sphere, or an upright capsule, on its way; keeps the first thing that it meets.</summary>
/// <param name="start">The middle of the body.</param>
/// <param name="halfLength">From the middle to the centres of the round ends; 0 for a sphere.</param>
/// <param name="heldByTouch">
/// True when something that the body overlaps from the start stops it from going deeper; false ignores such things.
/// </param>
struct SweepQuery(Vector3 start, Vector3 motion, float radius, float halfLength, bool heldByTouch) : ICollisionQuery
{
    readonly SupportPrimitives.Capsule body = SupportPrimitives.CreateCapsule(radius, halfLength);
    Collider? collider;
    Vector3 point;
    Vector3 normal;
    int triangle;

    public Vector3 Start { get; } = start;

    public Vector3 Motion { get; } = motion;

    public readonly Vector3 Extents => new(radius, radius + halfLength, radius);

    public float Reach { get; private set; } = 1f;

    public void MeetConvex<TShape>(Collider met, in TShape shape, Quaternion rotation, Vector3 position) where TShape : ISupportMappable =>
        Meet(met, shape, rotation, position - Start, -1);

    public void MeetTriangle(Collider met, int index, in TriangleShape t)
    {
        var approach = -Vector3.Dot(Motion, t.Normal);
        var height = t.Height;
        if (approach <= 0f || height < 0f) return;
        if (height - radius - halfLength * MathF.Abs(t.Normal.Y) > approach * Reach) return;
        Meet(met, t, Quaternion.Identity, Vector3.Zero, index);
    }

    internal readonly bool Answer(out CollisionHit hit)
    {
        hit = collider is null ? default : new(collider, Start + point, normal, Motion.Length() * Reach, triangle);
        return collider is not null;
    }

    void Meet<TShape>(Collider met, in TShape shape, Quaternion rotation, Vector3 position, int index) where TShape : ISupportMappable
    {
        if (!NarrowPhase.Sweep(body, shape, JQuaternion.Identity, rotation, JVector.Zero, position, Motion, JVector.Zero,
            out _, out _, out var inward, out var fraction) || fraction > Reach) return;
        var overlaps = inward == JVector.Zero;
        if (overlaps && !heldByTouch) return;
        // The sweep is exact about the moment, the distance at that moment about the direction.
        var there = position - Motion * fraction;
        if (NarrowPhase.Distance(new MiddleLine(halfLength), shape, rotation, there, out var onLine, out var contact, out _, out _))
            inward = JVector.Normalize(contact - onLine);
        else
            NarrowPhase.Collision(body, shape, JQuaternion.Identity, rotation, JVector.Zero, there, out _, out contact, out inward, out _);
        if (overlaps && Vector3.Dot(inward, Motion) <= 0f) return;
        // Of two at the same distance the older one counts, whatever order they were asked in.
        if (fraction == Reach && collider is not null && collider.Id < met.Id) return;
        collider = met;
        Reach = fraction;
        point = Motion * fraction + contact;
        normal = -(Vector3)inward;
        triangle = index;
    }
}
