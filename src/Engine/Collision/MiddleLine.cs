using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Velmor.Engine;

/// <summary>
/// The upright line between the centres of a capsule's round ends; a point for a sphere. Distances from it are exact,
/// where those from the round surface are only close.
/// </summary>
readonly struct MiddleLine(float halfLength) : ISupportMappable
{
    public void SupportMap(in JVector direction, out JVector result) => result = new(0f, direction.Y < 0f ? -halfLength : halfLength, 0f);

    public void GetCenter(out JVector point) => point = JVector.Zero;
}
