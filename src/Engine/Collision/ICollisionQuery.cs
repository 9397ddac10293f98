using System.Numerics;
using Jitter2.Collision;

namespace Velmor.Engine;

/// <summary>
/// One question to the colliders: a box that moves, inside which they are asked. Everything is measured from
/// <see cref="Start"/>, so that small distances stay exact far from the world's origin.
/// </summary>
interface ICollisionQuery
{
    Vector3 Start { get; }

    Vector3 Motion { get; }

    /// <summary>Half the size of what moves.</summary>
    Vector3 Extents { get; }

    /// <summary>The part of the motion, from 0 to 1, in which something new still matters.</summary>
    float Reach { get; }

    void MeetConvex<TShape>(Collider collider, in TShape shape, Quaternion rotation, Vector3 position) where TShape : ISupportMappable;

    void MeetTriangle(Collider collider, int index, in TriangleShape triangle);
}
