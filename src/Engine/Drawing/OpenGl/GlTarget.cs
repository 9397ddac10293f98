using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>
/// A render texture in the device's memory, with what is needed to draw into it. When its edges are smoothed, drawing goes
/// into memory with several samples a pixel, which <see cref="Resolve"/> brings into the texture. Only what is in use is held.
/// </summary>
sealed unsafe class GlTarget : GlTexture
{
    readonly GlGarbage garbage;
    readonly (uint Width, uint Height, uint Samples) size;
    readonly bool hasDepth;
    readonly bool canBeSmooth;
    readonly uint textureFramebuffer;
    uint textureDepth;
    uint smoothFramebuffer;
    uint smoothColors;
    uint smoothDepth;

    internal GlTarget(IDrawingDevice device, GL gl, GlGarbage garbage, RenderTexture texture) : base(device, gl, garbage)
    {
        this.garbage = garbage;
        size = ((uint)texture.Width, (uint)texture.Height, (uint)texture.Samples);
        hasDepth = texture.HasDepth && texture.Format != RenderTextureFormat.Depth;
        canBeSmooth = texture.Samples > 1 && texture.Format == RenderTextureFormat.Color;
        Framebuffer = textureFramebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, textureFramebuffer);
        gl.BindTexture(TextureTarget.Texture2D, Name);
        Reserve(texture.Format);
        if (texture.Format == RenderTextureFormat.Depth)
        {
            gl.FramebufferTexture2D(
                FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment, TextureTarget.Texture2D, Name, 0);
            gl.DrawBuffer(DrawBufferMode.None);
            gl.ReadBuffer(ReadBufferMode.None);
            return;
        }
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Name, 0);
    }

    /// <summary>Where drawing goes.</summary>
    internal uint Framebuffer { get; private set; }

    /// <summary>Something may have been drawn that the texture doesn't show yet.</summary>
    internal bool IsStale { get; private set; }

    /// <summary>Chooses whether what is drawn next gets smooth edges, if the texture wants them at all. Binds the framebuffer.</summary>
    internal void BeginDrawing(bool smooth)
    {
        IsStale = smooth && canBeSmooth;
        if (IsStale && smoothFramebuffer == 0) BecomeSmooth();
        else if (!IsStale && (smoothFramebuffer != 0 || hasDepth && textureDepth == 0)) BecomePlain();
        Framebuffer = IsStale ? smoothFramebuffer : textureFramebuffer;
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
    }

    /// <summary>
    /// Lets the texture show what has been drawn, and answers the framebuffer to read it from. Framebuffers must be bound anew.
    /// </summary>
    internal uint Resolve()
    {
        if (!IsStale) return textureFramebuffer;
        IsStale = false;
        var (width, height) = ((int)size.Width, (int)size.Height);
        Gl.Disable(EnableCap.ScissorTest);
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, smoothFramebuffer);
        Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, textureFramebuffer);
        Gl.BlitFramebuffer(0, 0, width, height, 0, 0, width, height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        Gl.Enable(EnableCap.ScissorTest);
        return textureFramebuffer;
    }

    protected override void Release()
    {
        base.Release();
        garbage.Add(GlKind.Framebuffer, textureFramebuffer);
        garbage.Add(GlKind.Framebuffer, smoothFramebuffer);
        garbage.Add(GlKind.Renderbuffer, textureDepth);
        garbage.Add(GlKind.Renderbuffer, smoothColors);
        garbage.Add(GlKind.Renderbuffer, smoothDepth);
    }

    void BecomeSmooth()
    {
        // What is attached to a framebuffer that isn't bound would live on.
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, textureFramebuffer);
        Delete(ref textureDepth);
        smoothFramebuffer = Gl.GenFramebuffer();
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, smoothFramebuffer);
        smoothColors = Attach(FramebufferAttachment.ColorAttachment0, InternalFormat.Rgba8, size.Samples);
        if (hasDepth) smoothDepth = AttachDepth(size.Samples);
    }

    void BecomePlain()
    {
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, textureFramebuffer);
        if (hasDepth) textureDepth = AttachDepth(0);
        if (smoothFramebuffer == 0) return;
        Gl.DeleteFramebuffer(smoothFramebuffer);
        smoothFramebuffer = 0;
        Delete(ref smoothColors);
        Delete(ref smoothDepth);
    }

    void Delete(ref uint renderbuffer)
    {
        if (renderbuffer != 0) Gl.DeleteRenderbuffer(renderbuffer);
        renderbuffer = 0;
    }

    void Reserve(RenderTextureFormat format)
    {
        var (inside, pixel, type) = format switch
        {
            RenderTextureFormat.Float => (InternalFormat.R32f, PixelFormat.Red, PixelType.Float),
            RenderTextureFormat.Depth => (InternalFormat.Depth24Stencil8, PixelFormat.DepthStencil, PixelType.UnsignedInt248),
            _ => (InternalFormat.Rgba8, PixelFormat.Rgba, PixelType.UnsignedByte),
        };
        Gl.TexImage2D(TextureTarget.Texture2D, 0, inside, size.Width, size.Height, 0, pixel, type, null);
    }

    uint AttachDepth(uint samples) => Attach(FramebufferAttachment.DepthStencilAttachment, InternalFormat.Depth24Stencil8, samples);

    uint Attach(FramebufferAttachment place, InternalFormat format, uint samples)
    {
        var buffer = Gl.GenRenderbuffer();
        Gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        Gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, samples, format, size.Width, size.Height);
        Gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }
}
