using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Engine;

/// <summary>All that one camera draws, in its order: solid things from near to far, then transparent ones from far to near.</summary>
sealed class DrawQueue
{
    const int LastSolidQueue = 2500;
    const int CanvasQueue = 3000;

    static readonly Comparison<Item> SolidOrder = CompareSolid;
    static readonly Comparison<Item> TransparentOrder = CompareTransparent;

    readonly List<SeenObject> objects = [];
    readonly List<Item> solid = [];
    readonly List<Item> transparent = [];
    Vector3 eye;

    internal void Fill(DrawingSystem drawing, Camera camera, Vector3 from, LightSet lights, PoseList poses)
    {
        eye = from;
        Clear();
        var view = camera.ViewFromEye;
        var forward = new Vector3(-view.M13, -view.M23, -view.M33);
        foreach (var renderer in camera.Visible.Renderers)
        {
            if (!renderer.IsRunning || renderer.ShadowCasting == ShadowCasting.Only || renderer.Shape.OrNull() is not { } mesh) continue;
            AddParts(drawing, renderer, mesh, Vector3.Dot(renderer.WorldBounds.Center - eye, forward));
            objects.Add(new SeenObject(renderer, mesh, eye, lights.Reaching(renderer), poses));
        }
        foreach (var canvas in camera.Visible.Canvases)
        {
            var distance = Vector3.Dot(canvas.Placement.Translation - eye, forward);
            transparent.Add(new Item(canvas, canvas.SortingOrder, CanvasQueue, distance, transparent.Count));
        }
        CollectionsMarshal.AsSpan(solid).Sort(SolidOrder);
        CollectionsMarshal.AsSpan(transparent).Sort(TransparentOrder);
    }

    internal void Clear()
    {
        objects.Clear();
        solid.Clear();
        transparent.Clear();
    }

    internal void DrawSolid(DrawingSystem drawing) => Draw(drawing, CollectionsMarshal.AsSpan(solid));

    internal void DrawTransparent(DrawingSystem drawing, Range part) => Draw(drawing, CollectionsMarshal.AsSpan(transparent)[part]);

    /// <summary>The place of the first transparent thing whose shader reads a property, or null.</summary>
    internal int? FirstThatReads(int property)
    {
        for (var i = 0; i < transparent.Count; i++)
            if (transparent[i].Shader?.Input(property) is not null) return i;
        return null;
    }

    void AddParts(DrawingSystem drawing, Renderer renderer, Mesh mesh, float distance)
    {
        var materials = renderer.Materials;
        for (var i = 0; i < materials.Length && mesh.Submeshes.Length > 0; i++)
        {
            if (materials[i].OrNull() is not { } material) continue;
            var shader = drawing.Shaders.Of(material);
            var queue = material.RenderQueue >= 0 ? material.RenderQueue : shader.Queue;
            // More materials than parts: the last part is drawn once more with each.
            var part = Math.Min(i, mesh.Submeshes.Length - 1);
            var list = queue <= LastSolidQueue ? solid : transparent;
            list.Add(new Item(objects.Count, part, material, shader, renderer.SortingOrder, queue, distance, list.Count));
        }
    }

    void Draw(DrawingSystem drawing, ReadOnlySpan<Item> items)
    {
        foreach (ref readonly var item in items)
        {
            if (item.Canvas is { } canvas) canvas.Draw(drawing, eye);
            else CollectionsMarshal.AsSpan(objects)[item.Object].Draw(drawing.Device, item.Part, item.Material!, item.Shader!);
        }
    }

    static int CompareSolid(Item a, Item b)
    {
        var order = a.Queue.CompareTo(b.Queue);
        if (order == 0) order = a.Distance.CompareTo(b.Distance);
        return order != 0 ? order : a.Index.CompareTo(b.Index);
    }

    static int CompareTransparent(Item a, Item b)
    {
        var order = a.SortingOrder.CompareTo(b.SortingOrder);
        if (order == 0) order = a.Queue.CompareTo(b.Queue);
        if (order == 0) order = b.Distance.CompareTo(a.Distance);
        return order != 0 ? order : a.Index.CompareTo(b.Index);
    }

    /// <summary>A part of an object with one of its materials, or a canvas. The index keeps the order of what is equally far.</summary>
    readonly struct Item
    {
        internal Item(int o, int part, Material material, Shader shader, int sortingOrder, int queue, float distance, int index)
        {
            Object = o;
            Part = part;
            Material = material;
            Shader = shader;
            SortingOrder = sortingOrder;
            Queue = queue;
            Distance = distance;
            Index = index;
        }

        internal Item(CanvasSheet canvas, int sortingOrder, int queue, float distance, int index)
        {
            Canvas = canvas;
            SortingOrder = sortingOrder;
            Queue = queue;
            Distance = distance;
            Index = index;
        }

        internal int Object { get; }

        internal int Part { get; }

        internal Material? Material { get; }

        internal Shader? Shader { get; }

        internal CanvasSheet? Canvas { get; }

        internal int SortingOrder { get; }

        internal int Queue { get; }

        internal float Distance { get; }

        internal int Index { get; }
    }
}
