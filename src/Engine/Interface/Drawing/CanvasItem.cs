using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Engine;

/// <summary>How a graphic stands among the others of its canvas.</summary>
readonly record struct CanvasState(Graphic Graphic, CanvasMask Role, int MaskDepth, float Alpha, RectMask? Clip);

/// <summary>A graphic on a canvas, with what its vertices were made from last.</summary>
sealed class CanvasItem
{
    Matrix4x4 placement;
    Color tint;
    int shapeVersion = -1;
    int transformVersion = -1;

    internal CanvasState State { get; private set; }

    /// <summary>The item's first vertex in the canvas' list.</summary>
    internal int Start { get; private set; }

    internal int Count { get; private set; }

    /// <summary>The corners of what the item covers, in the canvas' units.</summary>
    internal Vector2 Min { get; private set; }

    internal Vector2 Max { get; private set; }

    /// <summary>True when the item was something else, or stood in another way.</summary>
    internal bool Become(in CanvasState state)
    {
        if (State == state) return false;
        // The same graphic with another alpha only needs new colours, but those stand in the vertices.
        if (!ReferenceEquals(State.Graphic, state.Graphic)) transformVersion = -1;
        State = state;
        shapeVersion = -1;
        return true;
    }

    /// <summary>Writes the item's vertices behind those of its predecessors, if anything has changed; true when it has.</summary>
    internal bool Write(List<CanvasVertex> vertices, int at, Canvas canvas)
    {
        var graphic = State.Graphic;
        var shape = graphic.GetShape();
        var hasMoved = HasMoved(canvas);
        if (!hasMoved && shapeVersion == graphic.ShapeVersion && tint == graphic.Tint && Start == at) return false;
        shapeVersion = graphic.ShapeVersion;
        tint = graphic.Tint;
        Start = at;
        Count = 0;
        var shown = tint.WithAlpha(tint.A * State.Alpha);
        if (State.Role == CanvasMask.None && (shown.A <= 0f || IsClear(graphic))) return true;
        for (var i = 0; i < shape.PartCount; i++) Count += shape[i].Vertices.Count;
        if (vertices.Count < at + Count) CollectionsMarshal.SetCount(vertices, at + Count);
        var target = CollectionsMarshal.AsSpan(vertices)[at..(at + Count)];
        var all = target;
        for (var i = 0; i < shape.PartCount; i++)
        {
            var source = CollectionsMarshal.AsSpan(shape[i].Vertices);
            Copy(source, target, (Color32)shown);
            target = target[source.Length..];
        }
        Measure(all);
        return true;
    }

    /// <summary>The way from an object's space to its canvas'. It stays exact on a canvas far away from the world's middle.</summary>
    internal static Matrix4x4 ToCanvas(SceneObject from, Canvas canvas)
    {
        var way = Matrix4x4.Identity;
        for (var o = from; o is not null && !ReferenceEquals(o, canvas.Owner); o = o.Parent)
        {
            var t = o.Transform;
            var step = Matrix4x4.CreateScale(t.LocalScale) * Matrix4x4.CreateFromQuaternion(t.LocalRotation);
            step.Translation = t.LocalPosition;
            way *= step;
        }
        return way;
    }

    bool HasMoved(Canvas canvas)
    {
        var version = State.Graphic.Transform.Version;
        if (version == transformVersion) return false;
        transformVersion = version;
        // When the whole canvas has moved, nothing has changed on it.
        var now = ToCanvas(State.Graphic.Owner, canvas);
        if (now == placement) return false;
        placement = now;
        return true;
    }

    void Copy(ReadOnlySpan<CanvasVertex> source, Span<CanvasVertex> target, Color32 shown)
    {
        source.CopyTo(target);
        target = target[..source.Length];
        // Nearly everything on a canvas is neither turned nor scaled.
        var shift = placement.Translation;
        if (placement == Matrix4x4.CreateTranslation(shift))
            foreach (ref var corner in target) corner.Position += shift;
        else
            foreach (ref var corner in target) corner.Position = Vector3.Transform(corner.Position, placement);
        if (shown != new Color32(255, 255, 255))
            foreach (ref var corner in target) corner.Color = Multiply(corner.Color, shown);
    }

    void Measure(ReadOnlySpan<CanvasVertex> vertices)
    {
        var box = Bounds.Empty;
        foreach (ref readonly var corner in vertices) box = box.Including(corner.Position);
        (Min, Max) = (new(box.Min.X, box.Min.Y), new(box.Max.X, box.Max.Y));
    }

    /// <summary>Clear images only catch clicks, often on the whole screen, and would cost as much as any other.</summary>
    static bool IsClear(Graphic graphic)
    {
        if (graphic is not Image { Material: null }) return false;
        var shape = graphic.GetShape();
        for (var i = 0; i < shape.PartCount; i++)
        foreach (ref readonly var corner in CollectionsMarshal.AsSpan(shape[i].Vertices))
            if (corner.Color.A > 0) return false;
        return true;
    }

    static Color32 Multiply(Color32 a, Color32 b) => new(Part(a.R, b.R), Part(a.G, b.G), Part(a.B, b.B), Part(a.A, b.A));

    static byte Part(byte a, byte b) => (byte)((a * b + 127) / 255);
}
