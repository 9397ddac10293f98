using System.Numerics;
using System.Runtime.CompilerServices;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Velmor.Engine;

/// <summary>A triangle whose corners are measured from a query's start. Only its front stops what comes.</summary>
readonly struct TriangleShape(Vector3 a, Vector3 b, Vector3 c, Vector3 normal) : ISupportMappable
{
    internal readonly Vector3 A = a, B = b, C = c;

    /// <summary>Points out of the front; its length is 1.</summary>
    internal readonly Vector3 Normal = normal;

    /// <summary>How high the query's start lies above the front.</summary>
    internal float Height => -Vector3.Dot(A, Normal);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 d = direction;
        var (a, b, c) = (Vector3.Dot(A, d), Vector3.Dot(B, d), Vector3.Dot(C, d));
        result = a > b ? a > c ? A : C : b > c ? B : C;
    }

    public void GetCenter(out JVector point) => point = (A + B + C) / 3f;
}
