using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>A mesh in the device's memory: each of its arrays lies in one piece, one behind the other.</summary>
sealed unsafe class GlMesh : DeviceCopy
{
    readonly GL gl;
    readonly GlGarbage garbage;
    readonly uint vertexArray;
    readonly uint vertices;
    readonly uint indices;
    nuint vertexCapacity;
    nuint indexCapacity;
    int[] starts = [];
    int[] counts = [];

    internal GlMesh(IDrawingDevice device, GL gl, GlGarbage garbage) : base(device)
    {
        this.gl = gl;
        this.garbage = garbage;
        vertexArray = gl.GenVertexArray();
        vertices = gl.GenBuffer();
        indices = gl.GenBuffer();
    }

    internal int Version { get; private set; } = -1;

    internal void Upload(Mesh mesh)
    {
        Version = mesh.Version;
        gl.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        Reserve(BufferTargetARB.ArrayBuffer, ref vertexCapacity, SizeOf(mesh.Positions) + SizeOf(mesh.Normals) + SizeOf(mesh.Tangents)
            + SizeOf(mesh.TextureCoordinates) + SizeOf(mesh.Colors) + SizeOf(mesh.Weights));
        nint place = 0;
        Put(GlAttribute.Position, mesh.Positions, ref place, 3, VertexAttribPointerType.Float);
        Put(GlAttribute.Normal, mesh.Normals, ref place, 3, VertexAttribPointerType.Float);
        Put(GlAttribute.Tangent, mesh.Tangents, ref place, 4, VertexAttribPointerType.Float);
        Put(GlAttribute.Texture, mesh.TextureCoordinates, ref place, 2, VertexAttribPointerType.Float);
        Put(GlAttribute.Color, mesh.Colors, ref place, 4, VertexAttribPointerType.UnsignedByte, normalized: true);
        PutWeights(mesh.Weights, place);
        PutIndices(mesh.Submeshes);
    }

    internal void Draw(int submesh)
    {
        if (submesh >= counts.Length || counts[submesh] == 0) return;
        gl.BindVertexArray(vertexArray);
        gl.DrawElements(
            PrimitiveType.Triangles, (uint)counts[submesh], DrawElementsType.UnsignedInt, (void*)(starts[submesh] * sizeof(int)));
    }

    /// <summary>Draws nothing until the mesh changes.</summary>
    internal void Refuse(Mesh mesh) => (Version, counts) = (mesh.Version, []);

    protected override void Release()
    {
        garbage.Add(GlKind.VertexArray, vertexArray);
        garbage.Add(GlKind.Buffer, vertices);
        garbage.Add(GlKind.Buffer, indices);
    }

    static nuint SizeOf<T>(T[] items) => (nuint)(items.Length * Unsafe.SizeOf<T>());

    void Put<T>(uint attribute, T[] items, ref nint place, int parts, VertexAttribPointerType type, bool normalized = false)
        where T : unmanaged
    {
        if (items.Length == 0)
        {
            gl.DisableVertexAttribArray(attribute);
            return;
        }
        gl.BufferSubData<T>(BufferTargetARB.ArrayBuffer, place, items);
        gl.EnableVertexAttribArray(attribute);
        gl.VertexAttribPointer(attribute, parts, type, normalized, 0, (void*)place);
        place += (nint)SizeOf(items);
    }

    void PutWeights(BoneWeights[] weights, nint place)
    {
        if (weights.Length == 0)
        {
            gl.DisableVertexAttribArray(GlAttribute.Bones);
            gl.DisableVertexAttribArray(GlAttribute.Weights);
            return;
        }
        gl.BufferSubData<BoneWeights>(BufferTargetARB.ArrayBuffer, place, weights);
        var stride = (uint)sizeof(BoneWeights);
        gl.EnableVertexAttribArray(GlAttribute.Bones);
        gl.VertexAttribIPointer(GlAttribute.Bones, 4, VertexAttribIType.UnsignedByte, stride, (void*)place);
        gl.EnableVertexAttribArray(GlAttribute.Weights);
        gl.VertexAttribPointer(GlAttribute.Weights, 4, VertexAttribPointerType.Float, false, stride, (void*)(place + 4));
    }

    void PutIndices(int[][] submeshes)
    {
        if (counts.Length != submeshes.Length) (starts, counts) = (new int[submeshes.Length], new int[submeshes.Length]);
        var count = 0;
        for (var i = 0; i < submeshes.Length; i++)
        {
            starts[i] = count;
            counts[i] = submeshes[i].Length;
            count += submeshes[i].Length;
        }
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        Reserve(BufferTargetARB.ElementArrayBuffer, ref indexCapacity, (nuint)(count * sizeof(int)));
        for (var i = 0; i < submeshes.Length; i++)
            gl.BufferSubData<int>(BufferTargetARB.ElementArrayBuffer, starts[i] * sizeof(int), submeshes[i]);
    }

    /// <summary>A mesh that is rewritten gets fresh memory of the same size, so that nobody waits for drawing under way.</summary>
    void Reserve(BufferTargetARB target, ref nuint capacity, nuint size)
    {
        var usage = Version > 0 ? BufferUsageARB.StreamDraw : BufferUsageARB.StaticDraw;
        capacity = nuint.Max(capacity, size);
        gl.BufferData(target, capacity, null, usage);
    }
}

/// <summary>The places at which vertex programs find what a mesh or canvas holds.</summary>
static class GlAttribute
{
    internal const uint Position = 0;
    internal const uint Normal = 1;
    internal const uint Tangent = 2;
    internal const uint Texture = 3;
    internal const uint Color = 4;
    internal const uint Bones = 5;
    internal const uint Weights = 6;
    internal const uint Second = 7;
    internal const uint Extra = 8;
}
