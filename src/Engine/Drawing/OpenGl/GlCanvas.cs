using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>The triangles of a canvas in the device's memory.</summary>
sealed unsafe class GlCanvas : DeviceCopy
{
    readonly GL gl;
    readonly GlGarbage garbage;
    readonly uint vertexArray;
    readonly uint vertices;
    readonly uint indices;

    internal GlCanvas(IDrawingDevice device, GL gl, GlGarbage garbage) : base(device)
    {
        this.gl = gl;
        this.garbage = garbage;
        vertexArray = gl.GenVertexArray();
        vertices = gl.GenBuffer();
        indices = gl.GenBuffer();
        gl.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        // The offsets of the fields of CanvasVertex.
        Describe(GlAttribute.Position, 3, 0);
        Describe(GlAttribute.Color, 4, 12, VertexAttribPointerType.UnsignedByte);
        Describe(GlAttribute.Texture, 2, 16);
        Describe(GlAttribute.Second, 2, 24);
        Describe(GlAttribute.Extra, 4, 32);
    }

    internal int Version { get; private set; } = -1;

    internal void Upload(CanvasGeometry geometry)
    {
        Version = geometry.Version;
        gl.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData<CanvasVertex>(BufferTargetARB.ArrayBuffer, CollectionsMarshal.AsSpan(geometry.Vertices), BufferUsageARB.StreamDraw);
        gl.BufferData<int>(BufferTargetARB.ElementArrayBuffer, CollectionsMarshal.AsSpan(geometry.Indices), BufferUsageARB.StreamDraw);
    }

    internal void Draw(int start, int count)
    {
        gl.BindVertexArray(vertexArray);
        gl.DrawElements(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedInt, (void*)(start * sizeof(int)));
    }

    protected override void Release()
    {
        garbage.Add(GlKind.VertexArray, vertexArray);
        garbage.Add(GlKind.Buffer, vertices);
        garbage.Add(GlKind.Buffer, indices);
    }

    void Describe(uint attribute, int parts, int offset, VertexAttribPointerType type = VertexAttribPointerType.Float)
    {
        gl.EnableVertexAttribArray(attribute);
        gl.VertexAttribPointer(
            attribute, parts, type, type == VertexAttribPointerType.UnsignedByte, (uint)sizeof(CanvasVertex), (void*)offset);
    }
}
