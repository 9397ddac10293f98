/*
 * Draws the painting tools, the runner's portrait and the shouted calls for three bundles, and
 * offers Moon to other code that has a canvas for it. The bundle methods each fill a sheet with
 * callbacks and then make it, so whatever a callback captures has to be ready by then. Tools and
 * runner are filed as single sprites, while the calls are filed as a whole atlas.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The pictures of the nest's screens and of the two games.</summary>
static class PastimeParts
{
    /// <summary>
    /// Moon draws for a square canvas of this side; its craters stand at fixed places and don't
    /// follow a change of this number.
    /// </summary>
    public const int MoonSize = 512;

    /// <summary>
    /// The tools are drawn with fixed coordinates for 128, and only the runner's medallion is
    /// worked out from this value.
    /// </summary>
    const int Size = 128;

    // A tool works where it touches the lower left of its picture.
    [Bundle("ui/zibpaint_common_tex")]
    static void DrawTools(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        foreach (var (name, color) in new[] { ("Red", Palette.Brick), ("Blue", Palette.Dusk), ("Green", Palette.Leaf) })
            sheet.Add(name, Size, Size, 0, canvas => Brush(canvas, color));
        sheet.Add("Sponge", Size, Size, 0, Sponge);
        // The number in the name is the frame and the angle is each blade's turn from the middle:
        // Scissors0 opens by 40 degrees in all, Scissors2 by 4.
        foreach (var (frame, degrees) in new[] { 20, 11, 2 }.Index())
            sheet.Add($"Scissors{frame}", Size, Size, 0, canvas => Scissors(canvas, degrees));
        sheet.Add("Paint", Size, Size, 0, canvas => Brush(canvas, Palette.Marigold));
        sheet.Add("Turn", Size, Size, 0,
            canvas => canvas.Stroke(Shape("M 88 38 A 52 26 0 1 1 44 37 M 26 22 L 48 36 L 32 56"), Palette.Ink, 11));
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    [Bundle("ui/cowrace_common_tex")]
    static void DrawRunner(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        var portrait = Faces.Image(Portrait.Of(bundle.Get<Template>("m002:m002"), Size));
        sheet.Add("Runner", Size, Size, 0, canvas =>
        {
            // The radius of 64 is more than half the side of 122, so Skia reduces it to 61 and the
            // box becomes a circle.
            var medallion = Box(3, 3, Size - 3, Size - 3, Size / 2f);
            canvas.Fill(medallion, Palette.Meadow);
            canvas.Within(medallion, () => canvas.DrawImage(portrait, 0, 0));
            canvas.Stroke(medallion, Palette.Ink, Outline);
        });
        bundle.Add("Runner", sheet.Make().Sprites["Runner"]);
    }

    [Bundle("ui/varlinjump_tex.{language}")]
    static void DrawCalls(BundleMaker bundle)
    {
        // The codes are the bundle's own: "gr" picks the German words and "sp" the Spanish. Any
        // other variant gets the English ones.
        var (jump, duck) = bundle.Variant switch
        {
            "jp" => ("ぴょん！", "ふせて！"),
            "fr" => ("Hop !", "En bas !"),
            "gr" => ("Hopp!", "Ducken!"),
            "it" => ("Hop!", "Giù!"),
            "sp" => ("¡Hop!", "¡Abajo!"),
            _ => ("Hop!", "Duck!"),
        };
        var sheet = new SpriteSheet();
        Add("Jump", jump);
        Add("Duck", duck);
        bundle.Add("Calls", sheet.Make());

        void Add(string name, string call) => sheet.Add(name, 240, 80, 0, canvas =>
        {
            using var font = new SKFont(InstalledFonts.Find("ExtraBold"), 52);
            using var rim = Drawing.Line(Palette.Ink, 10);
            using var ink = Drawing.Fill(Palette.Paper);
            // The rim goes first, so the letters cover its inner half and 5 of ink remains outside
            // them.
            canvas.DrawText(call, 120, 58, SKTextAlign.Center, font, rim);
            canvas.DrawText(call, 120, 58, SKTextAlign.Center, font, ink);
        });
    }

    public static void Moon(SKCanvas canvas)
    {
        var disc = Box(36, 36, MoonSize - 36, MoonSize - 36, MoonSize / 2f);
        // The blurred disc shines out into the margin of 36; the solid one then covers its middle.
        canvas.Fill(disc, Palette.Glow, 0.6f, 14);
        canvas.Fill(disc, Mix(Palette.Glow, Palette.Cream, 0.5f));
        // Each crater is a centre and a radius. They all lie inside the disc of radius 220, the
        // farthest reaching about 193, so no clip is needed.
        foreach (var (x, y, radius) in new[] { (130, 190, 38), (176, 118, 18), (384, 170, 28), (396, 318, 40), (136, 338, 22) })
            canvas.Fill(Box(x - radius, y - radius, x + radius, y + radius, radius), Palette.Linen, 0.55f);
    }

    static void Brush(SKCanvas canvas, Color32 color)
    {
        canvas.Inked(Shape("M 52 60 L 106 10 Q 122 6 118 22 L 68 76 Z"), Palette.Straw);
        canvas.Inked(Shape("M 10 118 Q 8 76 40 66 L 62 88 Q 52 120 10 118 Z"), color);
        // The metal band comes last to hide where handle and bristles meet.
        canvas.Inked(Shape("M 38 68 L 50 56 L 72 78 L 60 90 Z"), Palette.Iron);
    }

    static void Sponge(SKCanvas canvas)
    {
        canvas.Raised(Box(8, 52, 100, 120, 24), Palette.Straw);
        foreach (var (x, y, radius) in new[] { (90, 46, 22), (56, 34, 14), (108, 14, 9) })
            canvas.Inked(Box(x - radius, y - radius, x + radius, y + radius, radius), Palette.Frost, 3);
    }

    static void Scissors(SKCanvas canvas, float degrees)
    {
        foreach (var side in new[] { -1, 1 })
        {
            canvas.Save();
            // Each half is drawn upright with its tip below, then turned about the pivot (62, 66),
            // which brings the tip to the lower left. At 20 degrees the halves stand at 25 and 65.
            // Save and Restore keep the first turn from adding to the second.
            canvas.RotateDegrees(45 + side * degrees, 62, 66);
            canvas.Inked(Shape($"M 62 130 Q {62 + side * 18} 90 {62 + side * 6} 46 H {62 - side * 6} Z"), Palette.Iron, 3);
            var grip = Box(50 + side * 8, 14, 74 + side * 8, 46, 12);
            canvas.Stroke(grip, Palette.Ink, 13);
            canvas.Stroke(grip, Palette.Brick, 7);
            canvas.Restore();
        }
    }
}
