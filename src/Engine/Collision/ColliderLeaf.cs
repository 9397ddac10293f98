/*
 * Lets the library's dynamic tree hold a collider; the box is read live from the collider's
 * Bounds, so the tree must be updated whenever those change.
 */
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Velmor.Engine;

/// <summary>A collider's entry in the tree of all colliders.</summary>
sealed class ColliderLeaf(Collider collider) : IDynamicTreeProxy
{
    int IDynamicTreeProxy.NodePtr { get; set; }

    int Jitter2.DataStructures.IPartitionedSetIndex.SetIndex { get; set; } = -1;

    public JVector Velocity => JVector.Zero;

    public JBoundingBox WorldBoundingBox => new(collider.Bounds.Min, collider.Bounds.Max);

    internal Collider Collider => collider;
}
