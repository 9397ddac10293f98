using System.Numerics;
using SkiaSharp;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>What a face can show; the order is that of the sheet, four in a row from the top left.</summary>
public enum Look
{
    Calm,
    Blink,
    Joy,
    Pain,
    Speak,
    Anger,
    Sleep,
    Wonder,
}

/// <summary>How a face is drawn. Lengths are parts of half the face's width.</summary>
public sealed record FaceStyle(Color32 Skin, Color32 Lines)
{
    public Color32 Iris { get; init; } = new(70, 45, 40);

    public Color32 Blush { get; init; } = new(232, 120, 96);

    public float EyeGap { get; init; } = 0.45f;

    public float EyeHeight { get; init; } = 0.08f;

    public Vector2 EyeSize { get; init; } = new(0.17f, 0.26f);

    /// <summary>Degrees by which the outer ends of the eyes are raised.</summary>
    public float Slant { get; init; }

    public bool Lashes { get; init; }

    public float BrowWidth { get; init; } = 0.07f;

    public float MouthHeight { get; init; } = -0.45f;

    public float MouthWidth { get; init; } = 0.2f;
}

/// <summary>Draws all looks of a face side by side, so that moving the texture changes the look.</summary>
public static class FaceSheet
{
    public const int Columns = 4;
    public const int Rows = 2;
    const int Size = 128;

    /// <summary>The place in the sheet for a place in the first look; both run from the lower left.</summary>
    public static Vector2 Cell(float u, float v) => new(u / Columns, 1 - (1 - v) / Rows);

    /// <summary>How far the texture moves to show a look.</summary>
    public static Vector2 Offset(Look look) => new((int)look % Columns / (float)Columns, (int)look / Columns / (float)Rows);

    public static Picture Draw(FaceStyle style) => Drawing.Picture(Columns * Size, Rows * Size, canvas =>
    {
        canvas.Clear(style.Skin.Ink());
        foreach (var look in Enum.GetValues<Look>())
        {
            canvas.Save();
            canvas.ClipRect(SKRect.Create((int)look % Columns * Size, (int)look / Columns * Size, Size, Size));
            canvas.Translate(((int)look % Columns + 0.5f) * Size, ((int)look / Columns + 0.5f) * Size);
            canvas.Scale(Size / 2f, -Size / 2f);
            new Pen(canvas, style, look).Draw();
            canvas.Restore();
        }
    });

    /// <summary>Draws one look in a square from -1 to 1 with y upward.</summary>
    sealed class Pen(SKCanvas canvas, FaceStyle style, Look look)
    {
        public void Draw()
        {
            foreach (var side in (float[])[-1, 1])
            {
                Cheek(side);
                Eye(side);
                Brow(side);
            }
            Mouth();
        }

        void Cheek(float side)
        {
            using var paint = Drawing.Fill(style.Blush, look is Look.Joy or Look.Sleep ? 0.55f : 0.3f);
            canvas.DrawOval(side * (style.EyeGap + 0.2f), style.EyeHeight - style.EyeSize.Y - 0.13f, 0.15f, 0.09f, paint);
        }

        void Eye(float side)
        {
            canvas.Save();
            canvas.Translate(side * style.EyeGap, style.EyeHeight);
            canvas.Scale(side, 1);
            canvas.RotateDegrees(style.Slant);
            var (w, h) = (style.EyeSize.X, style.EyeSize.Y);
            using var line = Drawing.Line(style.Lines, 0.07f);
            switch (look)
            {
                case Look.Blink: Arc(line, w * 1.2f, -0.05f); break;
                case Look.Sleep: Arc(line, w * 1.25f, -0.12f); break;
                case Look.Joy: Arc(line, w * 1.3f, 0.17f); break;
                case Look.Pain:
                    canvas.DrawLine(-w, 0, w, h * 0.55f, line);
                    canvas.DrawLine(-w, 0, w, -h * 0.55f, line);
                    break;
                default: Open(w, look == Look.Wonder ? h * 1.15f : h); break;
            }
            if (style.Lashes && look is not (Look.Pain or Look.Joy))
            {
                using var lash = Drawing.Line(style.Lines, 0.05f);
                var top = look is Look.Blink or Look.Sleep ? 0 : h * 0.75f;
                canvas.DrawLine(w * 0.7f, top, w * 1.55f, top + h * 0.3f, lash);
            }
            canvas.Restore();
        }

        void Open(float w, float h)
        {
            using var dark = Drawing.Fill(style.Lines);
            using var iris = Drawing.Fill(style.Iris);
            using var light = Drawing.Fill(new(255, 255, 255));
            canvas.DrawOval(0, 0, w, h, dark);
            canvas.DrawOval(0, -h * 0.28f, w * 0.72f, h * 0.58f, iris);
            canvas.DrawOval(-w * 0.28f, h * 0.38f, w * 0.34f, h * 0.26f, light);
            canvas.DrawOval(w * 0.3f, -h * 0.45f, w * 0.16f, h * 0.12f, light);
        }

        void Brow(float side)
        {
            if (style.BrowWidth <= 0) return;
            var (w, y) = (style.EyeSize.X * 1.15f, style.EyeHeight + style.EyeSize.Y + 0.17f);
            var (inner, outer) = look switch
            {
                Look.Anger => (-0.12f, 0.06f),
                Look.Pain => (0.05f, -0.06f),
                Look.Joy or Look.Wonder => (0.08f, 0.05f),
                _ => (0.03f, -0.02f),
            };
            using var line = Drawing.Line(style.Lines, style.BrowWidth);
            canvas.DrawLine(side * (style.EyeGap - w), y + inner, side * (style.EyeGap + w), y + outer, line);
        }

        void Mouth()
        {
            canvas.Save();
            canvas.Translate(0, style.MouthHeight);
            var w = style.MouthWidth;
            using var line = Drawing.Line(style.Lines, 0.07f);
            using var inside = Drawing.Fill(new(150, 62, 58));
            switch (look)
            {
                case Look.Speak or Look.Wonder: canvas.DrawOval(0, 0, w * 0.6f, w * 0.7f, inside); break;
                case Look.Joy:
                    using (var smile = new SKPath())
                    {
                        smile.MoveTo(-w * 1.2f, 0.05f);
                        smile.QuadTo(0, -w * 2.1f, w * 1.2f, 0.05f);
                        smile.Close();
                        canvas.DrawPath(smile, inside);
                    }
                    break;
                case Look.Pain or Look.Anger: Arc(line, w * 0.8f, 0.08f); break;
                default: Arc(line, w, -0.09f); break;
            }
            canvas.Restore();
        }

        /// <summary>A line bent upward or downward in its middle.</summary>
        void Arc(SKPaint line, float w, float bend)
        {
            using var path = new SKPath();
            path.MoveTo(-w, -bend / 2);
            path.QuadTo(0, bend * 1.5f, w, -bend / 2);
            canvas.DrawPath(path, line);
        }
    }
}
