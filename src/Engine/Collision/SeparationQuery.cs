using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Velmor.Engine;

/// <summary>
/// How deep a sphere, or an upright capsule, stands in something, and the shortest way out. The surface nearest to its
/// middle line decides.
/// </summary>
/// <param name="start">The middle of the body.</param>
/// <param name="halfLength">From the middle to the centres of the round ends; 0 for a sphere.</param>
struct SeparationQuery(Vector3 start, float radius, float halfLength) : ICollisionQuery
{
    float nearest = float.PositiveInfinity;

    public Vector3 Start { get; } = start;

    public readonly Vector3 Motion => Vector3.Zero;

    public readonly Vector3 Extents => new(radius, radius + halfLength, radius);

    public readonly float Reach => 1f;

    /// <summary>0 while nothing is touched.</summary>
    internal float Depth { get; private set; }

    internal Vector3 Direction { get; private set; }

    public void MeetConvex<TShape>(Collider collider, in TShape shape, Quaternion rotation, Vector3 position)
        where TShape : ISupportMappable
    {
        var body = SupportPrimitives.CreateCapsule(radius, halfLength);
        if (!NarrowPhase.Collision(body, shape, JQuaternion.Identity, rotation, JVector.Zero, position - Start, out _, out _,
            out var inward, out var depth))
            return;
        Take(radius - depth, depth, -(Vector3)inward);
    }

    /// <summary>
    /// From its front a triangle pushes the body away; from behind it pulls it through, as the body then stands inside something
    /// closed.
    /// </summary>
    public void MeetTriangle(Collider collider, int index, in TriangleShape t)
    {
        var height = t.Height;
        var size = radius + halfLength * MathF.Abs(t.Normal.Y);
        if (MathF.Abs(height) >= size) return;
        if (!NarrowPhase.Distance(new MiddleLine(halfLength), t, JQuaternion.Identity, JVector.Zero, out var onLine, out var onTriangle,
            out _, out var distance))
        {
            Take(0f, size - height, t.Normal);
            return;
        }
        var away = ((Vector3)onLine - (Vector3)onTriangle) / distance;
        var behind = Vector3.Dot(away, t.Normal) < -0.999f;
        Take(distance, behind ? radius + distance : radius - distance, behind ? t.Normal : away);
    }

    void Take(float distance, float depth, Vector3 direction)
    {
        if (distance < radius && distance < nearest) (nearest, Depth, Direction) = (distance, depth, direction);
    }
}
