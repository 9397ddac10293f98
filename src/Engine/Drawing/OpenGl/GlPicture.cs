using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>A picture in the device's memory, with its smaller copies if it wants them.</summary>
sealed unsafe class GlPicture(IDrawingDevice device, GL gl, GlGarbage garbage) : GlTexture(device, gl, garbage)
{
    int versionUnderWay = -1;
    int level;
    Color32[] halved = [];
    int width;
    int height;
    int copied;

    /// <summary>The picture's version that the device holds.</summary>
    internal int Version { get; private set; } = -1;

    /// <summary>Copies the next rows; true when the copy is complete.</summary>
    /// <param name="picture">What to copy.</param>
    /// <param name="most">How many pixels to copy, though never less than a row.</param>
    /// <param name="work">Memory that all pictures share for turning their rows round; it grows as needed.</param>
    internal bool UploadPart(Picture picture, int most, ref Color32[] work)
    {
        Gl.BindTexture(TextureTarget.Texture2D, Name);
        if (versionUnderWay != picture.Version)
        {
            versionUnderWay = picture.Version;
            SetLike(picture);
            Begin(0, picture.Width, picture.Height);
        }
        var pixels = level == 0 ? picture.PixelsToRead : halved;
        CopyRows(pixels, most, ref work);
        if (copied < height) return false;
        if (picture.Mipmaps && (width > 1 || height > 1))
        {
            // Software drawing would take long to make the smaller copies, and all at once.
            halved = Halve(pixels, width, height);
            Begin(level + 1, Math.Max(width / 2, 1), Math.Max(height / 2, 1));
            return false;
        }
        halved = [];
        Version = versionUnderWay;
        return true;
    }

    void Begin(int newLevel, int newWidth, int newHeight)
    {
        level = newLevel;
        width = newWidth;
        height = newHeight;
        copied = 0;
        if (Version >= 0) return;
        Gl.TexImage2D(
            TextureTarget.Texture2D, level, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba,
            PixelType.UnsignedByte, null);
    }

    void CopyRows(ReadOnlySpan<Color32> pixels, int most, ref Color32[] work)
    {
        var rows = Math.Min(height - copied, Math.Max(1, most / width));
        if (work.Length < rows * width) work = new Color32[rows * width];
        // The device counts rows from below.
        for (var y = 0; y < rows; y++)
            pixels.Slice((height - 1 - copied - y) * width, width).CopyTo(work.AsSpan(y * width));
        Gl.TexSubImage2D<Color32>(
            TextureTarget.Texture2D, level, 0, copied, (uint)width, (uint)rows, PixelFormat.Rgba, PixelType.UnsignedByte, work);
        copied += rows;
    }

    /// <summary>Each pixel of the result is the mean of four.</summary>
    static Color32[] Halve(ReadOnlySpan<Color32> pixels, int width, int height)
    {
        var (halfWidth, halfHeight) = (Math.Max(width / 2, 1), Math.Max(height / 2, 1));
        var result = new Color32[halfWidth * halfHeight];
        var source = MemoryMarshal.Cast<Color32, uint>(pixels);
        var target = MemoryMarshal.Cast<Color32, uint>(result.AsSpan());
        var (right, down) = (width > 1 ? 1 : 0, height > 1 ? width : 0);
        for (var y = 0; y < halfHeight; y++)
        {
            for (var x = 0; x < halfWidth; x++)
            {
                var at = y * 2 * width + x * 2;
                target[y * halfWidth + x] = Mean(source[at], source[at + right], source[at + down], source[at + down + right]);
            }
        }
        return result;
    }

    /// <summary>Adds every second colour component at once, since the sums of four need more than 8 bits.</summary>
    static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint half = 0x00FF00FF;
        var even = (a & half) + (b & half) + (c & half) + (d & half) + 0x00020002;
        var odd = (a >> 8 & half) + (b >> 8 & half) + (c >> 8 & half) + (d >> 8 & half) + 0x00020002;
        return even >> 2 & half | (odd >> 2 & half) << 8;
    }
}
