using SkiaSharp;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>What the pictures of the tutorials are put together from.</summary>
static class TutorialFigures
{
    /// <summary>Somebody in a hooded coat, 145 tall, who stands on the origin.</summary>
    public static Action<SKCanvas> Traveller(Color32 coat) => canvas =>
    {
        canvas.Fill(Box(-40, -9, 40, 7, 8), Palette.Ink, 0.25f, blur: 3);
        canvas.Inked(Box(-22, -22, -3, 0, 7), Palette.Bark, 3);
        canvas.Inked(Box(3, -22, 22, 0, 7), Palette.Bark, 3);
        canvas.Inked(Shape("M -18 -76 H 18 Q 36 -50 34 -18 Q 0 -8 -34 -18 Q -36 -50 -18 -76 Z"), coat, 3);
        canvas.Stroke(Shape("M -30 -40 Q 0 -32 30 -40"), Palette.Bark, 6);
        var hood = Shape("M 6 -145 Q 42 -124 38 -92 Q 32 -64 0 -64 Q -32 -64 -38 -92 Q -40 -130 6 -145 Z");
        canvas.Inked(hood, Mix(coat, Palette.Paper, 0.2f), 3);
        canvas.Inked(Box(-26, -116, 26, -71, 22), Palette.Peach, 3);
        canvas.Stroke(Shape("M -10 -98 v 5 M 10 -98 v 5"), Palette.Ink, 5.5f);
        canvas.Stroke(Shape("M -5 -83 Q 0 -79 5 -83"), Palette.Ink, 2.5f);
    };

    /// <summary>From its upper left corner.</summary>
    public static void WagonOnWheels(SKCanvas canvas)
    {
        Indicators.Wagon(canvas);
        canvas.Place(24, 112, 1, Indicators.Wheel);
        canvas.Place(112, 112, 1, Indicators.Wheel);
    }

    /// <summary>It points to the right, around the origin.</summary>
    public static void Arrow(SKCanvas canvas) => canvas.Inked(Shape("M -46 -13 H 8 V -32 L 48 0 L 8 32 V 13 H -46 Z"), Palette.Marigold);

    /// <summary>Around the origin.</summary>
    public static Action<SKCanvas> Gem(Color32 color) => canvas =>
    {
        var gem = Shape("M 0 -66 L 38 -16 L 0 66 L -38 -16 Z");
        canvas.Stroke(gem, Palette.Glow, 22, 0.8f, blur: 10);
        canvas.Fill(gem, color);
        canvas.Fill(Shape("M 0 -66 L -6 -8 L 0 66 L -38 -16 Z"), Palette.Snow, 0.5f);
        canvas.Stroke(gem, Palette.Ink, Outline);
    };

    /// <summary>A rock with a dark mouth, out of which two eyes look. It stands on the origin.</summary>
    public static Action<SKCanvas> Cave(Color32 rock, Color32 eyes) => canvas =>
    {
        canvas.Inked(Shape("M -160 0 Q -156 -110 -96 -160 Q -60 -226 20 -214 Q 100 -206 122 -130 Q 160 -80 164 0 Z"), rock);
        canvas.Stroke(Shape("M -112 -80 l 18 -26 M 70 -160 l 22 20 M -40 -180 l 30 -8 M 112 -60 l 10 22"),
            Mix(rock, Palette.Ink, 0.35f), 6);
        canvas.Inked(Shape("M -68 0 V -72 A 68 68 0 0 1 68 -72 V 0 Z"), Palette.Ink);
        canvas.Fill(Shape("M -40 -88 L -10 -74 Q -36 -58 -40 -88 Z M 40 -88 L 10 -74 Q 36 -58 40 -88 Z"), eyes);
    };
}
