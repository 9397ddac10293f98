/*
 * Collects the vertices of an item, and its indices in one list for each submesh, then writes them
 * into a mesh with CopyTo. Clear must come before the next item, or that one is appended to the
 * last. Positions, texture coordinates and colours belong together by their place in the lists,
 * which AddVertex keeps in step.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Where the geometry of one item after the other is gathered, so that a frame allocates nothing.</summary>
public sealed partial class VelinSharedBuffer(int indexListNum)
{
    const int INDEX_LIST_DEFAULT_CAPACITY = 2048, VERTEX_LIST_DEFAULT_CAPACITY = 1024;

    readonly List<int>[] indexLists = [.. Enumerable.Range(0, indexListNum).Select(_ => new List<int>(INDEX_LIST_DEFAULT_CAPACITY))];

    public List<int> IndexList => indexLists[0];

    public List<Vector3> VertexList { get; } = new(VERTEX_LIST_DEFAULT_CAPACITY);

    public List<Vector3> NormalList { get; } = new(VERTEX_LIST_DEFAULT_CAPACITY);

    public List<Color32> ColorList { get; } = new(VERTEX_LIST_DEFAULT_CAPACITY);

    public List<Vector2> UvList { get; } = new(VERTEX_LIST_DEFAULT_CAPACITY);

    public List<int> GetIndexList(int i) => indexLists[i];

    public void AddVertex(Vector3 position, Vector2 uv, Color color)
    {
        VertexList.Add(position);
        UvList.Add(uv);
        ColorList.Add((Color32)color);
    }

    /// <summary>
    /// Empties the lists but keeps their capacity, and sets the counts of the pooled values back
    /// too.
    /// </summary>
    public void Clear()
    {
        foreach (var list in indexLists) list.Clear();
        VertexList.Clear();
        NormalList.Clear();
        ColorList.Clear();
        UvList.Clear();
        vector3Count = vector2Count = colorCount = 0;
    }

    /// <summary>The mesh's arrays only grow: what is not needed of them repeats the first vertex, in triangles without area.</summary>
    public void CopyTo(Mesh mesh, int submeshes)
    {
        // With 100 positions in the mesh and 60 gathered, the length stays 100 and places 60 to 99
        // repeat vertex 0.
        var count = Math.Max(mesh.Positions.Length, VertexList.Count);
        mesh.Positions = Fill(mesh.Positions, count, VertexList);
        mesh.TextureCoordinates = Fill(mesh.TextureCoordinates, count, UvList);
        mesh.Colors = Fill(mesh.Colors, count, ColorList);
        // Normals are optional, and AddVertex adds none; without them the mesh gets an empty
        // array.
        mesh.Normals = NormalList.Count > 0 ? Fill(mesh.Normals, count, NormalList) : [];
        if (mesh.Submeshes.Length != submeshes) mesh.Submeshes = [.. Enumerable.Repeat<int[]>([], submeshes)];
        // The number of submeshes must not exceed the number of index lists given to the
        // constructor.
        for (var i = 0; i < submeshes; i++)
            mesh.Submeshes[i] = Fill(mesh.Submeshes[i], Math.Max(mesh.Submeshes[i].Length, indexLists[i].Count), indexLists[i]);
        mesh.FindBounds();
        mesh.Changed();
    }

    static T[] Fill<T>(T[] array, int length, List<T> values) where T : struct
    {
        if (array.Length != length) array = new T[length];
        CollectionsMarshal.AsSpan(values).CopyTo(array);
        // An empty list fills the array with zeros, so that nothing of the former item stays
        // visible.
        array.AsSpan(values.Count).Fill(values.Count > 0 ? values[0] : default);
        return array;
    }
}
