using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Velmor.Engine;

/// <summary>
/// All colliders of a world, and the questions to them. Each question names the layers that count as bits of a mask. No
/// question allocates; all belong on the main thread.
/// </summary>
public sealed class CollisionSpace
{
    const int LayerCount = 32;

    readonly DynamicTree tree = new(static (_, _) => false);
    readonly List<Collider> colliders = [];
    readonly List<IDynamicTreeProxy> near = [];
    readonly int[] obstacles = [.. Enumerable.Repeat(-1, LayerCount)];

    /// <summary>
    /// Whether each question first takes over where the colliders' objects stand now, which costs a walk over all of them.
    /// </summary>
    public bool AutoSyncTransforms { get; set; }

    public static CollisionSpace Of(World world) => world.GetOrAdd(static _ => new CollisionSpace());

    /// <summary>Finds the first surface on a ray. Colliders around its start don't count.</summary>
    public bool RayCast(Vector3 origin, Vector3 direction, float distance, int layers, out CollisionHit hit, bool ignoreTriggers = false)
    {
        var motion = Along(direction, distance);
        var query = new RayQuery(origin, motion);
        if (motion != Vector3.Zero)
        {
            BeginQuery();
            tree.Query(near, origin, motion);
            AskNear(ref query, layers, ignoreTriggers);
        }
        return query.Answer(out hit);
    }

    /// <summary>Finds the first thing that a moving sphere touches. What it overlaps at its start doesn't count.</summary>
    public bool SphereCast(
        Vector3 origin, float radius, Vector3 direction, float distance, int layers, out CollisionHit hit, bool ignoreTriggers = false)
    {
        var query = new SweepQuery(origin, Along(direction, distance), radius, 0f, heldByTouch: false);
        if (query.Motion != Vector3.Zero) Ask(ref query, layers, ignoreTriggers);
        return query.Answer(out hit);
    }

    /// <summary>
    /// Writes the colliders that a sphere touches into a buffer, oldest first, and answers how many; those beyond its end are left
    /// out.
    /// </summary>
    public int OverlapSphere(Vector3 center, float radius, int layers, Span<Collider?> into, bool ignoreTriggers = false)
    {
        var box = new SeparationQuery(center, radius, 0f);
        FindNear(ref box);
        near.Sort(static (a, b) => ((ColliderLeaf)a).Collider.Id.CompareTo(((ColliderLeaf)b).Collider.Id));
        var count = 0;
        foreach (var leaf in near)
        {
            var collider = ((ColliderLeaf)leaf).Collider;
            if (count == into.Length || !Counts(collider, layers, ignoreTriggers)) continue;
            if (Penetration(center, radius, collider, out _, out _)) into[count++] = collider;
        }
        return count;
    }

    /// <summary>Tells whether a sphere touches a collider, and the shortest way that parts them.</summary>
    public bool Penetration(Vector3 center, float radius, Collider collider, out Vector3 direction, out float distance)
    {
        var query = new SeparationQuery(center, radius, 0f);
        if (collider.IsRunning) collider.Meet(ref query);
        direction = query.Direction;
        distance = query.Depth;
        return distance > 0f;
    }

    /// <summary>Takes over where the colliders' objects stand now.</summary>
    public void SyncTransforms()
    {
        foreach (var collider in colliders)
            if (collider.HasMoved) Refresh(collider);
    }

    /// <summary>Decides whether characters on one layer are stopped by the other, and the other way round; at first all are.</summary>
    public void SetLayersCollide(int a, int b, bool collide)
    {
        obstacles[a] = collide ? obstacles[a] | 1 << b : obstacles[a] & ~(1 << b);
        obstacles[b] = collide ? obstacles[b] | 1 << a : obstacles[b] & ~(1 << a);
    }

    /// <summary>The layers that stop a character on this one.</summary>
    internal int ObstaclesOf(int layer) => obstacles[layer];

    internal void Ask<TQuery>(ref TQuery query, int layers, bool ignoreTriggers) where TQuery : struct, ICollisionQuery
    {
        FindNear(ref query);
        AskNear(ref query, layers, ignoreTriggers);
    }

    internal void Add(Collider collider)
    {
        collider.TakePlace();
        colliders.Add(collider);
        tree.AddProxy(collider.Leaf, active: false);
    }

    internal void Remove(Collider collider)
    {
        if (colliders.Remove(collider)) tree.RemoveProxy(collider.Leaf);
    }

    internal void Refresh(Collider collider)
    {
        collider.TakePlace();
        tree.Update(collider.Leaf);
    }

    void BeginQuery()
    {
        if (AutoSyncTransforms) SyncTransforms();
        near.Clear();
    }

    void FindNear<TQuery>(ref TQuery query) where TQuery : struct, ICollisionQuery
    {
        BeginQuery();
        var end = query.Start + query.Motion;
        tree.Query(near, new JBoundingBox(Vector3.Min(query.Start, end) - query.Extents, Vector3.Max(query.Start, end) + query.Extents));
    }

    void AskNear<TQuery>(ref TQuery query, int layers, bool ignoreTriggers) where TQuery : struct, ICollisionQuery
    {
        foreach (var leaf in near)
        {
            var collider = ((ColliderLeaf)leaf).Collider;
            if (Counts(collider, layers, ignoreTriggers)) collider.Meet(ref query);
        }
    }

    static bool Counts(Collider collider, int layers, bool ignoreTriggers) =>
        (layers >> collider.Owner.Layer & 1) != 0 && !(ignoreTriggers && collider.IsTrigger);

    static Vector3 Along(Vector3 direction, float distance)
    {
        var length = direction.Length();
        return length > 0f ? direction * (distance / length) : Vector3.Zero;
    }
}
