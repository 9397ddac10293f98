using System.Runtime.InteropServices;

namespace Velmor.Engine;

/// <summary>How a texture answers between its pixels.</summary>
public enum TextureFilter
{
    Point,
    Bilinear,
}

/// <summary>How a texture answers beyond its edges.</summary>
public enum TextureWrap
{
    Clamp,
    Repeat,
    /// <summary>Repeats, from left to right as its mirror image by turns.</summary>
    MirrorAcross,
}

/// <summary>Something that shaders can read colours from.</summary>
public abstract class Texture : DrawingAsset
{
    public int Width { get; protected init; }

    public int Height { get; protected init; }

    public TextureFilter Filter { get; set; } = TextureFilter.Bilinear;

    public TextureWrap Wrap { get; set; } = TextureWrap.Clamp;
}

/// <summary>A texture whose pixels the program knows: rows from the top, four bytes a pixel.</summary>
public sealed class Picture : Texture, IPacked<Picture>
{
    const int PixelBytes = 4;

    readonly Lock taking = new();

    /// <summary>The pixels as they were packed. Most pictures are only drawn, and then the device's copy is enough.</summary>
    readonly PackedBytes? packed;
    Color32[]? pixels;

    public Picture(int width, int height, Color32[]? pixels = null)
    {
        if (width < 1 || height < 1) throw new ArgumentException($"A picture can't be {width} x {height}");
        if (pixels is not null && pixels.Length != width * height)
            throw new ArgumentException($"{pixels.Length} pixels don't fill {width} x {height}");
        (Width, Height) = (width, height);
        this.pixels = pixels ?? new Color32[width * height];
    }

    Picture(int width, int height, PackedBytes bytes)
    {
        if (width < 1 || height < 1 || bytes.Length != (long)width * height * PixelBytes)
            throw new InvalidDataException($"{bytes.Length} bytes don't fill {width} x {height}");
        (Width, Height, packed) = (width, height, bytes);
    }

    /// <summary>Call <see cref="Changed"/> after writing here.</summary>
    public Color32[] Pixels => pixels ?? TakePixels();

    /// <summary>The same for a glance, without a copy that stays.</summary>
    internal ReadOnlySpan<Color32> PixelsToRead => pixels ?? MemoryMarshal.Cast<byte, Color32>(packed!.Span);

    /// <summary>Smaller copies for far surfaces; off for pictures that are rewritten or drawn to the pixel.</summary>
    public bool Mipmaps { get; init; }

    /// <summary>Grows with every change, so that whoever keeps a copy knows when to renew it.</summary>
    public int Version { get; private set; }

    public void Changed() => Version++;

    public static Picture Read(AssetReader reader) => new(reader.ReadInt(), reader.ReadInt(), reader.ReadAllInPlace(PixelBytes))
    {
        Mipmaps = reader.ReadBool(),
        Filter = (TextureFilter)reader.ReadInt(),
        Wrap = (TextureWrap)reader.ReadInt(),
    };

    public void Write(AssetWriter writer)
    {
        writer.Write(Width);
        writer.Write(Height);
        writer.WriteAll<Color32>(Pixels);
        writer.Write(Mipmaps);
        writer.Write((int)Filter);
        writer.Write((int)Wrap);
    }

    /// <summary>Pixels that nobody but the device has asked for can be read again from their package.</summary>
    internal override void OnPrepared() => packed?.LetGo();

    Color32[] TakePixels()
    {
        lock (taking)
        {
            pixels ??= MemoryMarshal.Cast<byte, Color32>(packed!.Span).ToArray();
            packed?.LetGo();
            return pixels;
        }
    }
}
