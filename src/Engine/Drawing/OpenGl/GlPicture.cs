using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>A picture in the device's memory.</summary>
sealed unsafe class GlPicture(IDrawingDevice device, GL gl, GlGarbage garbage) : GlTexture(device, gl, garbage)
{
    /// <summary>About as many as can be copied in a fraction of a millisecond.</summary>
    const int PixelsAPart = 1 << 18;

    int copied;
    int versionUnderWay = -1;

    /// <summary>The picture's version that the device holds.</summary>
    internal int Version { get; private set; } = -1;

    /// <summary>Copies the next rows; true when the copy is complete.</summary>
    /// <param name="picture">What to copy.</param>
    /// <param name="work">Memory that all pictures share for turning their rows round; it grows as needed.</param>
    internal bool UploadPart(Picture picture, ref Color32[] work)
    {
        Gl.BindTexture(TextureTarget.Texture2D, Name);
        var (width, height) = (picture.Width, picture.Height);
        if (versionUnderWay < 0)
        {
            Gl.TexImage2D(
                TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        }
        if (versionUnderWay != picture.Version) (versionUnderWay, copied) = (picture.Version, 0);

        var rows = Math.Min(height - copied, Math.Max(1, PixelsAPart / width));
        if (work.Length < rows * width) work = new Color32[rows * width];
        // The device counts rows from below.
        for (var y = 0; y < rows; y++)
            picture.Pixels.AsSpan((height - 1 - copied - y) * width, width).CopyTo(work.AsSpan(y * width));
        Gl.TexSubImage2D<Color32>(
            TextureTarget.Texture2D, 0, 0, copied, (uint)width, (uint)rows, PixelFormat.Rgba, PixelType.UnsignedByte, work);
        copied += rows;
        if (copied < height) return false;
        if (picture.Mipmaps) Gl.GenerateMipmap(TextureTarget.Texture2D);
        Version = versionUnderWay;
        return true;
    }
}
