/*
 * Finds the triangles of a mesh that may lie on a query's way. The constructor sorts triangle
 * numbers once by their centres; Fit then copies the corners in that order and Build lays boxes
 * over them, halving ranges just as Order does so that the boxes stay tight. Of shares one tree
 * per mesh and refits it without sorting when the version has changed but the triangle count has
 * not. Meet walks the boxes in mesh space but passes on triangles measured from the query's start,
 * leaving the exact test to the query.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Velmor.Engine;

/// <summary>
/// A mesh's triangles, sorted into boxes within boxes so that a query looks at few of them. Meshes that stand several times share
/// theirs.
/// </summary>
sealed class TriangleTree
{
    const int LeafSize = 4;
    /// <summary>
    /// Each inner node taken off Meet's stack puts two back, so the stack grows by one a level;
    /// halving an int's worth of triangles takes about thirty levels at most.
    /// </summary>
    const int MaxDepth = 64;

    static readonly ConditionalWeakTable<Mesh, TriangleTree> ByMesh = [];

    readonly Vector3[] corners;
    /// <summary>
    /// Holds the mesh's triangle number for each place in the tree; place i owns the three corners
    /// from 3 * i on.
    /// </summary>
    readonly int[] indexes;
    readonly List<Node> nodes = [];
    int meshVersion;

    TriangleTree(Mesh mesh)
    {
        var triangles = new List<int>();
        foreach (var submesh in mesh.Submeshes) triangles.AddRange(submesh);
        var count = triangles.Count / 3;
        var centers = new Vector3[count];
        indexes = new int[count];
        for (var i = 0; i < count; i++)
        {
            indexes[i] = i;
            centers[i] = mesh.Positions[triangles[3 * i]] + mesh.Positions[triangles[3 * i + 1]] + mesh.Positions[triangles[3 * i + 2]];
        }
        var keys = new float[count];
        Order(centers, keys, 0, count);

        corners = new Vector3[count * 3];
        Fit(mesh);
    }

    internal Bounds Bounds => nodes.Count == 0 ? default : new(nodes[0].Min, nodes[0].Max);

    /// <summary>The tree of a mesh as it is now. It may be asked for on any thread while nobody changes the mesh.</summary>
    internal static TriangleTree Of(Mesh mesh)
    {
        // Another number of triangles would not fit the arrays, so it takes a new tree. The weak
        // table doesn't keep a mesh alive.
        if (ByMesh.TryGetValue(mesh, out var known) && known.indexes.Length == CountTriangles(mesh))
        {
            if (known.meshVersion != mesh.Version) known.Fit(mesh);
            return known;
        }
        var tree = new TriangleTree(mesh);
        ByMesh.AddOrUpdate(mesh, tree);
        return tree;
    }

    /// <summary>Hands a query the triangles near its way.</summary>
    internal void Meet<TQuery>(Collider collider, in Matrix4x4 localToWorld, in Matrix4x4 worldToLocal, ref TQuery query)
        where TQuery : struct, ICollisionQuery
    {
        if (nodes.Count == 0) return;
        var start = Vector3.Transform(query.Start, worldToLocal);
        var motion = Vector3.TransformNormal(query.Motion, worldToLocal);
        // Growing each box by these extents lets the moving body be treated as a point. Under
        // rotation they come out larger than needed, which may admit extra nodes but loses none.
        var extents = new Bounds(-query.Extents, query.Extents).Transformed(worldToLocal).Extents;
        var offset = localToWorld.Translation - query.Start;
        var mirrored = localToWorld.GetDeterminant() < 0f;

        Span<int> waiting = stackalloc int[MaxDepth];
        var count = 1;
        waiting[0] = 0;
        var all = CollectionsMarshal.AsSpan(nodes);
        while (count > 0)
        {
            var at = waiting[--count];
            ref readonly var node = ref all[at];
            // Reach is read again for each node, so a hit already found rules out boxes that begin
            // farther along.
            if (!Crosses(node.Min - extents, node.Max + extents, start, motion, query.Reach)) continue;
            if (node.Count == 0)
            {
                waiting[count++] = node.First;
                waiting[count++] = at + 1;
                continue;
            }
            for (var i = node.First; i < node.First + node.Count; i++)
            {
                var a = Vector3.TransformNormal(corners[3 * i], localToWorld) + offset;
                var b = Vector3.TransformNormal(corners[3 * i + 1], localToWorld) + offset;
                var c = Vector3.TransformNormal(corners[3 * i + 2], localToWorld) + offset;
                // Mirroring reverses the winding; the swap keeps the normal pointing out of the
                // front.
                if (mirrored) (b, c) = (c, b);
                var normal = Vector3.Cross(b - a, c - a);
                var length = normal.Length();
                if (length > 1e-12f) query.MeetTriangle(collider, indexes[i], new TriangleShape(a, b, c, normal / length));
            }
        }
    }

    static int CountTriangles(Mesh mesh)
    {
        var count = 0;
        foreach (var submesh in mesh.Submeshes) count += submesh.Length;
        return count / 3;
    }

    static Vector3 CornerOf(Mesh mesh, int corner)
    {
        // Corners count on through the submeshes: with lengths 6 and 3, corner 7 is entry 1 of the
        // second.
        var submesh = 0;
        while (corner >= mesh.Submeshes[submesh].Length) corner -= mesh.Submeshes[submesh++].Length;
        return mesh.Positions[mesh.Submeshes[submesh][corner]];
    }

    static bool Crosses(Vector3 min, Vector3 max, Vector3 start, Vector3 motion, float reach)
    {
        float enter = 0f, leave = reach;
        for (var axis = 0; axis < 3; axis++)
        {
            var (from, step) = (start[axis], motion[axis]);
            if (MathF.Abs(step) < 1e-12f)
            {
                if (from < min[axis] || from > max[axis]) return false;
                continue;
            }
            // A box from 2 to 4 met from 0 with a step of 8 is crossed between 0.25 and 0.5, so a
            // reach of 0.2 misses it. The ranges of all three axes must overlap.
            var (t0, t1) = ((min[axis] - from) / step, (max[axis] - from) / step);
            enter = MathF.Max(enter, MathF.Min(t0, t1));
            leave = MathF.Min(leave, MathF.Max(t0, t1));
        }
        return enter <= leave;
    }

    // Halves the triangles along the longest side of the box around their centres, again and again.
    void Order(Vector3[] centers, float[] keys, int first, int count)
    {
        if (count <= LeafSize) return;
        var size = BoxAround(centers, first, count).Size;
        var axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        for (var i = first; i < first + count; i++) keys[i] = centers[indexes[i]][axis];
        PartAt(first + count / 2, keys, first, first + count - 1);
        Order(centers, keys, first, count / 2);
        Order(centers, keys, first + count / 2, count - count / 2);
    }

    // Brings the smaller keys before a place and the larger ones behind it, in no further order.
    void PartAt(int place, float[] keys, int first, int last)
    {
        while (first < last)
        {
            // The pivot is kept by value, as the swaps may move it. Keys and indexes are swapped
            // together, so that each key stays with its triangle.
            var (pivot, low, high) = (keys[(first + last) / 2], first, last);
            while (low <= high)
            {
                while (keys[low] < pivot) low++;
                while (keys[high] > pivot) high--;
                if (low > high) break;
                (keys[low], keys[high]) = (keys[high], keys[low]);
                (indexes[low], indexes[high]) = (indexes[high], indexes[low]);
                low++;
                high--;
            }
            // Only the side that contains the place is parted further; anything between high and
            // low equals the pivot and is already settled.
            if (place <= high) last = high;
            else if (place >= low) first = low;
            else return;
        }
    }

    Bounds BoxAround(Vector3[] centers, int first, int count)
    {
        var box = Bounds.Empty;
        for (var i = first; i < first + count; i++) box = box.Including(centers[indexes[i]]);
        return box;
    }

    // A mesh that only bends keeps the order of its triangles, so a new pose needs no memory.
    void Fit(Mesh mesh)
    {
        meshVersion = mesh.Version;
        for (var i = 0; i < corners.Length; i++) corners[i] = CornerOf(mesh, 3 * indexes[i / 3] + i % 3);
        nodes.Clear();
        if (indexes.Length > 0) Build(0, indexes.Length);
    }

    void Build(int first, int count)
    {
        var box = Bounds.Around(corners.AsSpan(3 * first, 3 * count));
        // The node is added before its halves, so the first half lands right behind it; where the
        // second begins is known only afterwards, hence the overwrite. Ten triangles give root 0,
        // a first half at 1 with leaves 2 and 3, and a second half at 4.
        var at = nodes.Count;
        nodes.Add(new Node(box.Min, first, box.Max, count));
        if (count <= LeafSize) return;
        Build(first, count / 2);
        var second = nodes.Count;
        Build(first + count / 2, count - count / 2);
        nodes[at] = new Node(box.Min, second, box.Max, 0);
    }

    /// <summary>
    /// A box. With triangles it is a leaf and <c>First</c> its first one; without, its halves are the next node and <c>First</c>.
    /// </summary>
    readonly record struct Node(Vector3 Min, int First, Vector3 Max, int Count);
}
