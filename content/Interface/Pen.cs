using SkiaSharp;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.Content.Interface;

/// <summary>The strokes that pictures of the interface are drawn with, so that all are of one hand.</summary>
static class Pen
{
    /// <summary>The width of the ink line around a shape.</summary>
    public const float Outline = 4;

    public static SKPath Box(float left, float top, float right, float bottom, float radius)
    {
        var path = new SKPath();
        path.AddRoundRect(new SKRect(left, top, right, bottom), radius, radius);
        return path;
    }

    /// <summary>A closed shape with straight sides.</summary>
    public static SKPath Corners(params (float X, float Y)[] corners)
    {
        var path = new SKPath();
        path.AddPoly([.. corners.Select(c => new SKPoint(c.X, c.Y))]);
        return path;
    }

    /// <summary>A shape from the path data of SVG: "M 0 0 L 8 4 Q 4 4 0 8 Z".</summary>
    public static SKPath Shape(string data) => SKPath.ParseSvgPathData(data);

    public static Color32 Mix(Color32 a, Color32 b, float part) => (Color32)Color.Lerp(a, b, part);

    public static void Fill(this SKCanvas canvas, SKPath shape, Color32 color, float alpha = 1, float blur = 0) =>
        canvas.Draw(shape, Drawing.Fill(color, alpha), blur);

    public static void Stroke(this SKCanvas canvas, SKPath shape, Color32 color, float width, float alpha = 1, float blur = 0) =>
        canvas.Draw(shape, Drawing.Line(color, width, alpha), blur);

    /// <summary>A flat shape with a line of ink around it.</summary>
    public static void Inked(this SKCanvas canvas, SKPath shape, Color32 color, float line = Outline)
    {
        canvas.Fill(shape, color);
        canvas.Stroke(shape, Palette.Ink, line);
    }

    /// <summary>A shape that stands out: a light edge above, a darker lip below, ink around.</summary>
    public static void Raised(this SKCanvas canvas, SKPath shape, Color32 color, float lip = 8)
    {
        canvas.Within(shape, () =>
        {
            canvas.Fill(shape, Mix(color, Palette.Bark, 0.38f));
            canvas.Translate(0, -lip);
            canvas.Fill(shape, Mix(color, Palette.Snow, 0.65f));
            canvas.ClipPath(shape, antialias: true);
            canvas.Translate(0, lip + 6);
            canvas.Fill(shape, color);
        });
        canvas.Stroke(shape, Palette.Ink, Outline);
    }

    /// <summary>The soft shadow that a shape throws on what lies below it.</summary>
    public static void Shadow(this SKCanvas canvas, SKPath shape, float drop, float alpha = 0.35f)
    {
        canvas.Translate(0, drop);
        canvas.Fill(shape, Palette.Ink, alpha, drop * 0.8f);
        canvas.Translate(0, -drop);
    }

    /// <summary>Draws something moved and scaled; a scale below 0 turns it by half a circle.</summary>
    public static void Place(this SKCanvas canvas, float x, float y, float scale, Action<SKCanvas> draw)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        draw(canvas);
        canvas.Restore();
    }

    /// <summary>Draws only inside a shape.</summary>
    public static void Within(this SKCanvas canvas, SKPath shape, Action draw)
    {
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        draw();
        canvas.Restore();
    }

    static void Draw(this SKCanvas canvas, SKPath shape, SKPaint paint, float blur)
    {
        using (paint)
        {
            if (blur > 0) paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
            canvas.DrawPath(shape, paint);
        }
    }
}
