using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>A picture in the device's memory.</summary>
sealed class GlPicture : GlTexture
{
    internal GlPicture(IDrawingDevice device, GL gl, GlGarbage garbage) : base(device, gl, garbage) { }

    internal int Version { get; private set; } = -1;

    /// <param name="picture">What to copy.</param>
    /// <param name="rows">Working memory of at least the picture's size.</param>
    internal void Upload(Picture picture, Color32[] rows)
    {
        // The device counts rows from below.
        for (var y = 0; y < picture.Height; y++)
            picture.Pixels.AsSpan((picture.Height - 1 - y) * picture.Width, picture.Width).CopyTo(rows.AsSpan(y * picture.Width));
        Gl.BindTexture(TextureTarget.Texture2D, Name);
        var (width, height) = ((uint)picture.Width, (uint)picture.Height);
        if (Version < 0) Gl.TexImage2D<Color32>(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, width, height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, rows);
        else Gl.TexSubImage2D<Color32>(TextureTarget.Texture2D, 0, 0, 0, width, height, PixelFormat.Rgba, PixelType.UnsignedByte, rows);
        if (picture.Mipmaps) Gl.GenerateMipmap(TextureTarget.Texture2D);
        Version = picture.Version;
    }
}
