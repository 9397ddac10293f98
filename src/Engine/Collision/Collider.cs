using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// Something that rays and moving bodies meet. It lies on its object's layer. Its place is taken over when it is
/// enabled or reshaped, and otherwise only by <see cref="CollisionSpace.SyncTransforms"/>, called by hand or before each question.
/// </summary>
public abstract class Collider : Component
{
    int seenVersion;

    private protected Collider() => Leaf = new ColliderLeaf(this);

    /// <summary>Only for finding: it is in nobody's way, and queries can ignore it.</summary>
    [Setting]
    public bool IsTrigger { get; set; }

    /// <summary>The box around the collider at the place last taken over.</summary>
    public Bounds Bounds { get; private set; }

    internal ColliderLeaf Leaf { get; }

    internal bool HasMoved => Transform.Version != seenVersion;

    protected internal override void OnEnabled() => CollisionSpace.Of(World).Add(this);

    protected internal override void OnDisabled() => CollisionSpace.Of(World).Remove(this);

    /// <summary>Takes over the object's place, rotation and scale.</summary>
    internal void TakePlace()
    {
        seenVersion = Transform.Version;
        Bounds = Place(Transform);
    }

    internal abstract void Meet<TQuery>(ref TQuery query) where TQuery : struct, ICollisionQuery;

    /// <summary>Stores what the shape needs of its object's placement and answers the box around it.</summary>
    private protected abstract Bounds Place(Transform at);

    private protected void Reshape()
    {
        if (IsRunning) CollisionSpace.Of(World).Refresh(this);
    }

    private protected static Bounds BoxAround(Vector3 center, Quaternion rotation, Vector3 extents) =>
        new Bounds(-extents, extents).Transformed(Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(center));
}
