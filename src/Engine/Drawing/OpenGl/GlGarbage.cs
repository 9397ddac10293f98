using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>
/// What the device no longer needs. Assets may be forgotten on any thread, but only the drawing thread can delete.
/// </summary>
sealed class GlGarbage
{
    readonly ConcurrentQueue<(GlKind Kind, uint Name)> names = [];

    internal void Add(GlKind kind, uint name)
    {
        if (name != 0) names.Enqueue((kind, name));
    }

    internal void Delete(GL gl)
    {
        while (names.TryDequeue(out var dead))
        {
            switch (dead.Kind)
            {
                case GlKind.Buffer: gl.DeleteBuffer(dead.Name); break;
                case GlKind.VertexArray: gl.DeleteVertexArray(dead.Name); break;
                case GlKind.Texture: gl.DeleteTexture(dead.Name); break;
                case GlKind.Framebuffer: gl.DeleteFramebuffer(dead.Name); break;
                case GlKind.Renderbuffer: gl.DeleteRenderbuffer(dead.Name); break;
            }
        }
    }
}

enum GlKind
{
    Buffer,
    VertexArray,
    Texture,
    Framebuffer,
    Renderbuffer,
}
