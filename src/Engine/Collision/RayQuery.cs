using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Velmor.Engine;

/// <summary>A ray on its way; keeps the first surface that it meets from the front.</summary>
struct RayQuery(Vector3 start, Vector3 motion) : ICollisionQuery
{
    Collider? collider;
    Vector3 normal;
    int triangle;

    public Vector3 Start { get; } = start;

    public Vector3 Motion { get; } = motion;

    public readonly Vector3 Extents => Vector3.Zero;

    public float Reach { get; private set; } = 1f;

    public void MeetConvex<TShape>(Collider met, in TShape shape, Quaternion rotation, Vector3 position) where TShape : ISupportMappable
    {
        if (!NarrowPhase.RayCast(shape, rotation, position - Start, JVector.Zero, Motion, out var fraction, out var outward)) return;
        // A ray that starts inside a shape doesn't see it.
        if (outward != JVector.Zero) Take(met, fraction, outward, -1);
    }

    public void MeetTriangle(Collider met, int index, in TriangleShape t)
    {
        var approach = -Vector3.Dot(Motion, t.Normal);
        var height = t.Height;
        if (approach <= 0f || height < 0f || height > approach * Reach) return;
        var point = Motion * (height / approach);
        if (Vector3.Dot(Vector3.Cross(t.B - t.A, point - t.A), t.Normal) < 0f
            || Vector3.Dot(Vector3.Cross(t.C - t.B, point - t.B), t.Normal) < 0f
            || Vector3.Dot(Vector3.Cross(t.A - t.C, point - t.C), t.Normal) < 0f) return;
        Take(met, height / approach, t.Normal, index);
    }

    internal readonly bool Answer(out CollisionHit hit)
    {
        hit = collider is null ? default : new(collider, Start + Motion * Reach, normal, Motion.Length() * Reach, triangle);
        return collider is not null;
    }

    void Take(Collider met, float fraction, Vector3 outward, int index)
    {
        // Of two at the same distance the older one counts, whatever order they were asked in.
        if (fraction > Reach || fraction == Reach && collider is not null && collider.Id < met.Id) return;
        collider = met;
        Reach = fraction;
        normal = outward;
        triangle = index;
    }
}
