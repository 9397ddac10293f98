namespace Velmor.Engine;

/// <summary>What a pixel of a <see cref="RenderTexture"/> holds.</summary>
public enum RenderTextureFormat
{
    /// <summary>Red, green, blue and alpha with 8 bits each.</summary>
    Color,
    /// <summary>One number with 32 bits.</summary>
    Float,
    /// <summary>Distance from the camera only.</summary>
    Depth,
}

/// <summary>A texture that cameras and copies draw into.</summary>
public sealed class RenderTexture : Texture
{
    public RenderTexture(int width, int height, RenderTextureFormat format = RenderTextureFormat.Color, bool hasDepth = true)
    {
        if (width < 1 || height < 1) throw new ArgumentException($"A render texture can't be {width} x {height}");
        Width = width;
        Height = height;
        Format = format;
        HasDepth = hasDepth || format == RenderTextureFormat.Depth;
    }

    /// <summary>A texture of the same kind and size as another one.</summary>
    public RenderTexture(RenderTexture like) : this(like.Width, like.Height, like.Format, like.HasDepth)
    {
        Filter = like.Filter;
        Wrap = like.Wrap;
        Samples = like.Samples;
    }

    public RenderTextureFormat Format { get; }

    /// <summary>Whether objects drawn into it can hide one another, and masks work.</summary>
    public bool HasDepth { get; }

    /// <summary>How often each pixel at an edge is looked at, to smooth it.</summary>
    public int Samples { get; init; } = 1;
}
