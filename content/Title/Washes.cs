using SkiaSharp;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.Content.Title;

/// <summary>Colours that run into one another, for skies and lights.</summary>
static class Washes
{
    /// <summary>Fills a shape with colours that follow one another at even steps from one point to another.</summary>
    public static void Wash(this SKCanvas canvas, SKPath shape, SKPoint from, SKPoint to, params SKColor[] colors)
    {
        using var shader = SKShader.CreateLinearGradient(from, to, colors, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true, IsDither = true };
        canvas.DrawPath(shape, paint);
    }

    /// <summary>A round light that fades towards its rim.</summary>
    public static void Halo(this SKCanvas canvas, float x, float y, float radius, Color32 color, float alpha)
    {
        SKColor[] colors = [color.Ink(alpha), color.Ink(alpha * 0.45f), color.Ink(alpha * 0.14f), color.Ink(0)];
        using var shader = SKShader.CreateRadialGradient(new SKPoint(x, y), radius, colors, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <summary>A star of four points.</summary>
    public static SKPath Star(float x, float y, float radius)
    {
        var waist = radius * 0.14f;
        var star = new SKPath();
        star.MoveTo(x, y - radius);
        star.QuadTo(x + waist, y - waist, x + radius, y);
        star.QuadTo(x + waist, y + waist, x, y + radius);
        star.QuadTo(x - waist, y + waist, x - radius, y);
        star.QuadTo(x - waist, y - waist, x, y - radius);
        return star;
    }
}
