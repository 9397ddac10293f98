using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Engine;

/// <summary>Triangles that share a texture and a material.</summary>
public sealed class ShapePart
{
    /// <summary>Null for a plain surface.</summary>
    public Texture? Texture { get; internal set; }

    /// <summary>Null for the interface's own.</summary>
    public Material? Material { get; internal set; }

    /// <summary>Three in a row are a triangle.</summary>
    public List<CanvasVertex> Vertices { get; } = [];

    /// <summary>Adds a rectangle that shows a rectangle of the texture.</summary>
    public void AddQuad(Rect place, Rect texture, Color32 color) =>
        AddQuad(place.Min, place.Max, texture.Min, texture.Max, color);

    /// <summary>Adds a rectangle by its lower left and upper right corners.</summary>
    public void AddQuad(Vector2 min, Vector2 max, Vector2 textureMin, Vector2 textureMax, Color32 color) => AddQuad(
        new(new(min, 0), color, textureMin),
        new(new(min.X, max.Y, 0), color, new(textureMin.X, textureMax.Y)),
        new(new(max, 0), color, textureMax),
        new(new(max.X, min.Y, 0), color, new(textureMax.X, textureMin.Y)));

    /// <summary>Adds a surface with four corners, clockwise.</summary>
    public void AddQuad(in CanvasVertex a, in CanvasVertex b, in CanvasVertex c, in CanvasVertex d)
    {
        var at = Vertices.Count;
        CollectionsMarshal.SetCount(Vertices, at + 6);
        var six = CollectionsMarshal.AsSpan(Vertices)[at..];
        six[0] = a;
        six[1] = b;
        six[2] = c;
        six[3] = c;
        six[4] = d;
        six[5] = a;
    }

    public void AddTriangle(in CanvasVertex a, in CanvasVertex b, in CanvasVertex c)
    {
        Vertices.Add(a);
        Vertices.Add(b);
        Vertices.Add(c);
    }
}

/// <summary>What a graphic looks like, in the space of its rectangle. Its parts are drawn in their order.</summary>
public sealed class Shape
{
    readonly List<ShapePart> parts = [];

    public int PartCount { get; private set; }

    public ShapePart this[int index] => parts[index];

    /// <summary>The part with this texture and material, added when there is none yet.</summary>
    public ShapePart Part(Texture? texture, Material? material)
    {
        for (var i = 0; i < PartCount; i++)
            if (ReferenceEquals(parts[i].Texture, texture) && ReferenceEquals(parts[i].Material, material)) return parts[i];
        if (PartCount == parts.Count) parts.Add(new ShapePart());
        var part = parts[PartCount++];
        part.Texture = texture;
        part.Material = material;
        return part;
    }

    /// <summary>Takes the memory for so many rectangles ahead.</summary>
    internal void Reserve(int quads)
    {
        if (parts.Count == 0) parts.Add(new ShapePart());
        parts[0].Vertices.EnsureCapacity(quads * 6);
    }

    internal void Clear()
    {
        for (var i = 0; i < PartCount; i++) parts[i].Vertices.Clear();
        PartCount = 0;
    }
}

/// <summary>A component that changes how the graphic on its object looks, each time the graphic is drawn anew.</summary>
public interface IShapeEffect
{
    /// <summary>Vertices may be changed, added and removed; three in a row are a triangle.</summary>
    void Modify(List<CanvasVertex> vertices);
}
