using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>Something that the device's programs can read colours from.</summary>
abstract class GlTexture : DeviceCopy
{
    readonly GlGarbage garbage;
    (TextureFilter Filter, TextureWrap Wrap)? settings;

    protected GlTexture(IDrawingDevice device, GL gl, GlGarbage garbage) : base(device)
    {
        Gl = gl;
        this.garbage = garbage;
        Name = gl.GenTexture();
    }

    internal uint Name { get; }

    protected GL Gl { get; }

    internal bool IsSetLike(Texture texture) => settings == (texture.Filter, texture.Wrap);

    /// <summary>Brings filter and wrap up to date; the texture must be bound.</summary>
    internal void SetLike(Texture texture)
    {
        if (IsSetLike(texture)) return;
        settings = (texture.Filter, texture.Wrap);
        var magnify = texture.Filter == TextureFilter.Point ? GLEnum.Nearest : GLEnum.Linear;
        var minify = texture is Picture { Mipmaps: true } ? GLEnum.LinearMipmapLinear : magnify;
        var wrap = texture.Wrap == TextureWrap.Clamp ? GLEnum.ClampToEdge : GLEnum.Repeat;
        var across = texture.Wrap == TextureWrap.MirrorAcross ? GLEnum.MirroredRepeat : wrap;
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)magnify);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)minify);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)across);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)wrap);
    }

    protected override void Release() => garbage.Add(GlKind.Texture, Name);
}
