/*
 * Draws the pictures for making, entering and finding a room, the small marks of those screens,
 * and the badges for devices. The three large pictures are kept as data, a ground colour with
 * coloured paths, and Way sets each on its patch of ground. The other sprites are drawn straight
 * in their callbacks or through TickBox, Device and FriendSigns.Sign. Both bundle methods file the
 * sprites singly, without the atlas.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;
using static Velmor.Content.Interface.Sights;
using static Velmor.Content.Palette;

namespace Velmor.Content.Interface;

/// <summary>The pictures of the three ways into a room, and the small signs of those screens.</summary>
static class LobbySigns
{
    /// <summary>A tent that waits for guests.</summary>
    static readonly Sights.Sight MakeRoom = new(Grass,
        (Brick, "M 0 -94 L 26 -86 L 0 -78 Z M 0 -94 V -70"), (Cream, "M -56 0 Q -20 -36 0 -72 Q 20 -36 56 0 Z"),
        (Teal, "M -56 0 Q -20 -36 0 -72 Q -14 -32 -34 0 Z M 56 0 Q 20 -36 0 -72 Q 14 -32 34 0 Z"), (Glow, "M -16 0 L 0 -40 L 16 0 Z"));

    /// <summary>A notice board.</summary>
    static readonly Sights.Sight EnterRoom = new(Moss,
        (Bark, "M -42 0 V -30 H -33 V 0 Z M 33 0 V -30 H 42 V 0 Z"), (Earth, "M -50 -20 V -76 H 50 V -20 Z"),
        (Brick, "M -58 -74 L -46 -90 H 46 L 58 -74 Z"), (Paper, "M -42 -66 L -18 -68 L -16 -34 L -40 -32 Z M 20 -64 H 42 V -38 H 20 Z"),
        (Glow, "M -10 -60 L 14 -58 L 12 -26 L -12 -28 Z"));

    /// <summary>A compass.</summary>
    static readonly Sights.Sight QuickMatch = new(Meadow,
        (Gold, Disc(0, -86, 8)), (Gold, Disc(0, -40, 41)), (Paper, Disc(0, -40, 32)), (Brick, "M 19 -62 L 7 -34 L -7 -46 Z"),
        (Slate, "M -19 -18 L 7 -34 L -7 -46 Z"));

    /// <summary>
    /// StagePictures adds "Stages" and "Solvane" under this same bundle name, so a new sprite here
    /// needs a name apart from those.
    /// </summary>
    [Bundle("ui/multimatching_common_tex")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("MakeRoom", 280, 230, 0, c => Way(c, MakeRoom));
        sheet.Add("EnterRoom", 280, 230, 0, c => Way(c, EnterRoom));
        sheet.Add("QuickMatch", 280, 230, 0, c => Way(c, QuickMatch));
        sheet.Add("Moon", 200, 200, 0, c =>
        {
            c.Inked(Shape("M 112 16 A 84 84 0 1 0 180 124 A 68 68 0 0 1 112 16 Z"), Glow);
            c.Inked(Shape("M 150 34 Q 153 55 174 58 Q 153 61 150 82 Q 147 61 126 58 Q 147 55 150 34 Z"), Gold, 3);
        });
        sheet.Add("Unticked", 56, 56, 0, TickBox);
        sheet.Add("Ticked", 56, 56, 0, c =>
        {
            // The empty box is drawn by the same method as for "Unticked", so that ticking changes
            // nothing but the mark.
            TickBox(c);
            c.Stroke(Shape("M 15 28 L 26 39 L 47 11"), Brick, 9);
        });
        sheet.Add("Unpicked", 56, 56, 0, c => c.Inked(Shape(Disc(28, 28, 23)), Snow));
        sheet.Add("Picked", 56, 56, 0, c =>
        {
            c.Inked(Shape(Disc(28, 28, 23)), Snow);
            // The ring's ink reaches in to radius 21 and the dot ends at 15, which leaves 6 of
            // Snow between them.
            c.Fill(Shape(Disc(28, 28, 15)), Brick);
        });
        sheet.Add("Waiting", 64, 64, 0, c => FriendSigns.Sign(c, Teal, "M 22 19 H 42 L 22 45 H 42 Z"));
        // Disc gives path data as text, so a further stroke can be joined to it. The slash ends
        // about 14 from the centre, where it meets the ring of radius 15.
        sheet.Add("Block", 64, 64, 0, c => FriendSigns.Sign(c, Brick, Disc(32, 32, 15) + "M 22 42 L 42 22"));
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    /// <summary>On what another player plays.</summary>
    [Bundle("ui/badge")]
    static void DrawBadges(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("Phone", 64, 64, 0, c => Device(c, Box(16, 4, 48, 60, 8), Box(22, 12, 42, 48, 2), Slate));
        sheet.Add("Handheld", 64, 64, 0, c => Device(c, Box(4, 16, 60, 48, 12), Box(19, 22, 45, 42, 2), Slate));
        sheet.Add("OwnHandheld", 64, 64, 0, c => Device(c, Box(4, 16, 60, 48, 12), Box(19, 22, 45, 42, 2), Fern));
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    /// <summary>
    /// A sight is drawn around its foot: x is 0 in the middle and heights are negative. Doubled and
    /// moved to (140, 204), the tent's top at -94 lands at 204 - 188 = 16, still inside the
    /// picture.
    /// </summary>
    static void Way(SKCanvas canvas, Sights.Sight sight)
    {
        // The ellipse takes two half arcs, since an SVG arc that ends where it starts draws
        // nothing.
        canvas.Inked(Shape("M 8 200 A 132 24 0 1 1 272 200 A 132 24 0 1 1 8 200 Z"), sight.Ground);
        canvas.Place(140, 204, 2, sight.Draw);
    }

    static void TickBox(SKCanvas canvas) => canvas.Inked(Box(5, 5, 51, 51, 12), Snow);

    /// <summary>
    /// The screen goes over the body and has no ink line, so the caller must choose a box that lies
    /// inside the body's.
    /// </summary>
    static void Device(SKCanvas canvas, SKPath body, SKPath screen, Color32 color)
    {
        canvas.Inked(body, color);
        canvas.Fill(screen, Frost);
    }
}
