using System.Numerics;
using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>The bone matrices of one frame, where all vertex programs can read them.</summary>
sealed unsafe class GlPoses
{
    readonly GL gl;
    readonly uint texture;
    uint buffer;
    int capacity = 4096;

    internal GlPoses(GL gl)
    {
        this.gl = gl;
        texture = gl.GenTexture();
        buffer = gl.GenBuffer();
        Renew();
    }

    internal void Add(int start, ReadOnlySpan<Matrix4x4> bones)
    {
        if (start + bones.Length > capacity) Grow(start, start + bones.Length);
        // Fresh memory in each frame, so that nobody waits for the drawing of the last one.
        else if (start == 0) Renew();
        gl.BindBuffer(BufferTargetARB.TextureBuffer, buffer);
        gl.BufferSubData(BufferTargetARB.TextureBuffer, start * sizeof(Matrix4x4), bones);
    }

    void Renew()
    {
        gl.BindBuffer(BufferTargetARB.TextureBuffer, buffer);
        gl.BufferData(BufferTargetARB.TextureBuffer, (nuint)(capacity * sizeof(Matrix4x4)), null, BufferUsageARB.StreamDraw);
        gl.ActiveTexture(TextureUnit.Texture0 + GlTextures.PoseUnit);
        gl.BindTexture(TextureTarget.TextureBuffer, texture);
        gl.TexBuffer(TextureTarget.TextureBuffer, SizedInternalFormat.Rgba32f, buffer);
    }

    void Grow(int used, int needed)
    {
        var old = buffer;
        capacity = Math.Max(needed, capacity * 2);
        buffer = gl.GenBuffer();
        Renew();
        gl.BindBuffer(BufferTargetARB.CopyReadBuffer, old);
        gl.BindBuffer(BufferTargetARB.CopyWriteBuffer, buffer);
        gl.CopyBufferSubData(
            CopyBufferSubDataTarget.CopyReadBuffer, CopyBufferSubDataTarget.CopyWriteBuffer, 0, 0, (nuint)(used * sizeof(Matrix4x4)));
        gl.DeleteBuffer(old);
    }
}
