using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>A render texture in the device's memory, with what is needed to draw into it.</summary>
sealed unsafe class GlTarget : GlTexture
{
    readonly GlGarbage garbage;
    readonly uint depth;

    internal GlTarget(IDrawingDevice device, GL gl, GlGarbage garbage, RenderTexture texture) : base(device, gl, garbage)
    {
        this.garbage = garbage;
        Framebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        gl.BindTexture(TextureTarget.Texture2D, Name);
        var (width, height) = ((uint)texture.Width, (uint)texture.Height);
        switch (texture.Format)
        {
            case RenderTextureFormat.Color:
                gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, width, height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
                break;
            case RenderTextureFormat.Float:
                gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.R32f, width, height, 0, PixelFormat.Red, PixelType.Float, null);
                break;
            case RenderTextureFormat.Depth:
                gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Depth24Stencil8, width, height, 0, PixelFormat.DepthStencil, PixelType.UnsignedInt248, null);
                gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment, TextureTarget.Texture2D, Name, 0);
                gl.DrawBuffer(DrawBufferMode.None);
                gl.ReadBuffer(ReadBufferMode.None);
                return;
        }
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Name, 0);
        if (!texture.HasDepth) return;
        depth = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Depth24Stencil8, width, height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment, RenderbufferTarget.Renderbuffer, depth);
    }

    internal uint Framebuffer { get; }

    protected override void Release()
    {
        base.Release();
        garbage.Add(GlKind.Framebuffer, Framebuffer);
        garbage.Add(GlKind.Renderbuffer, depth);
    }
}
