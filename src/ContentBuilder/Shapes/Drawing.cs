using System.Runtime.InteropServices;
using SkiaSharp;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>Draws pictures from lines and areas.</summary>
public static class Drawing
{
    public static Picture Picture(int width, int height, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Transparent);
        draw(surface.Canvas);
        var pixels = new Color32[width * height];
        var handle = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try
        {
            using var image = surface.Snapshot();
            image.ReadPixels(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul), handle.AddrOfPinnedObject(),
                width * 4, 0, 0);
        }
        finally
        {
            handle.Free();
        }
        return new Picture(width, height, pixels);
    }

    public static SKColor Ink(this Color32 c, float alpha = 1) => new(c.R, c.G, c.B, (byte)(c.A * alpha));

    public static SKPaint Fill(Color32 color, float alpha = 1) => new() { Color = color.Ink(alpha), IsAntialias = true };

    /// <summary>A round-ended line.</summary>
    public static SKPaint Line(Color32 color, float width, float alpha = 1) => new()
    {
        Color = color.Ink(alpha),
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };
}
