/*
 * Paints a dusk landscape of 1280 by 720 units from back to front: sky, two far ridges, trees and
 * wagon, then two near ridges. Paint works on a canvas that the caller gives, and Draw uses it to
 * make a picture. Each step covers part of what is already there, so the order of the calls makes
 * the depth.
 */
using SkiaSharp;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The ground of the result screen and of the naming: the caravan on its way home, over the hills at dusk.</summary>
static class EveningPicture
{
    public const int Width = 1280;
    public const int Height = 720;
    const int Stars = 70;

    static readonly Color32 Night = Mix(Palette.Dusk, Palette.Ink, 0.45f);

    public static Picture Draw() => Drawing.Picture(Width, Height, Paint);

    public static void Paint(SKCanvas canvas)
    {
        Sky(canvas);
        Hills(canvas, "M 0 470 Q 140 390 300 450 T 620 470 T 960 430 T 1280 450", Mix(Palette.Plum, Palette.Rose, 0.35f));
        Hills(canvas, "M 0 520 Q 200 460 420 530 T 860 520 T 1280 500", Mix(Palette.Plum, Palette.Dusk, 0.6f));
        foreach (var (x, y, size) in ((float, float, float)[])[(90, 592, 1.2f), (160, 582, 0.8f), (1090, 602, 0.9f), (1170, 596, 1.3f)])
            canvas.Place(x, y, size, Fir);
        canvas.Place(350, 570, 1.2f, Wagon);
        // Comes after the trees and the wagon to hide their feet: at x 350 this ridge lies near
        // 565, while the wagon stands at 570.
        Hills(canvas, "M 0 590 Q 300 556 620 564 T 1280 600", Night);
        Hills(canvas, "M 0 650 Q 320 690 700 660 T 1280 640", Mix(Night, Palette.Ink, 0.5f));
    }

    static void Sky(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsDither = true };
        paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, 500),
            [Night.Ink(), Palette.Dusk.Ink(), Palette.Rose.Ink(), Palette.Straw.Ink()], [0, 0.35f, 0.78f, 1], SKShaderTileMode.Clamp);
        canvas.DrawPaint(paint);
        // The fixed seed puts the stars in the same places at each drawing.
        var random = new Random(7);
        for (var star = 0; star < Stars; star++)
        {
            var (x, y, size) = (random.Next(Width), random.Next(260), 2 + random.Next(3));
            // Stars fade towards the horizon, from full strength at y 0 to less than 0.08 at 259,
            // the lowest they can lie.
            canvas.Fill(Box(x, y, x + size, y + size, size), Palette.Glow, 1 - y / 280f);
        }
        canvas.Fill(Box(290, 360, 530, 600, 120), Palette.Glow, 0.6f, 40);
        // The disc's middle, (410, 480), lies about on the first ridge, so the hills later hide
        // its lower half.
        canvas.Fill(Box(320, 390, 500, 570, 90), Palette.Glow);
    }

    /// <summary>
    /// A ridge must start at x 0 and end at the right edge, since the outline drops straight down
    /// from its end and returns along the bottom.
    /// </summary>
    static void Hills(SKCanvas canvas, string ridge, Color32 color) => canvas.Fill(Shape($"{ridge} V {Height} H 0 Z"), color);

    /// <summary>
    /// The trunk's foot is the origin and up is negative, so the point given to Place is where the
    /// tree stands.
    /// </summary>
    static void Fir(SKCanvas canvas) =>
        canvas.Fill(
            Shape("M -5 0 V -18 H -32 L -14 -48 H -24 L -9 -76 H -16 L 0 -108 L 16 -76 H 9 L 24 -48 H 14 L 32 -18 H 5 V 0 Z"), Night);

    static void Wagon(SKCanvas canvas)
    {
        canvas.Fill(Shape("M -52 -20 V -42 Q -60 -84 -36 -84 H 20 Q 44 -84 36 -42 V -20 Z"), Night);
        canvas.Stroke(Shape("M 34 -28 L 78 -32 M 34 -72 H 52 V -64"), Night, 4);
        canvas.Fill(Box(66, -48, 122, -16, 15), Night);
        canvas.Fill(Box(110, -62, 138, -38, 11), Night);
        canvas.Stroke(Shape("M 76 -20 L 72 0 M 86 -20 L 90 0 M 106 -20 L 102 0 M 114 -20 L 120 0 M 118 -60 L 113 -70"), Night, 6);
        // Each wheel is 28 units across and touches the ground at 0.
        foreach (var x in (float[])[-32, 16]) canvas.Stroke(Box(x - 14, -28, x + 14, 0, 14), Night, 5);
        canvas.Fill(Box(42, -68, 62, -48, 10), Palette.Crystal, 0.8f, 5);
        canvas.Fill(Shape("M 52 -65 L 57 -57 L 52 -49 L 47 -57 Z"), Palette.Snow);
        canvas.Fill(Box(-20, -66, 2, -48, 6), Palette.Marigold);
    }
}
