/*
 * Draws the large pictures that stand behind members and adds them to sheets that its callers own.
 * AddLands and AddSeats are the ways in: MemberSigns calls them while it fills a sheet, and makes
 * the sheet afterwards. The lands come from a table of colours and paths that Land paints inside
 * one arched window, while the moon, wheel and seat have methods of their own.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;
using static Velmor.Content.Palette;

namespace Velmor.Content.Interface;

/// <summary>The large pictures behind members: the lands of the tribes, the moon, a wagon's wheel and an empty seat.</summary>
static class MemberBackdrops
{
    /// <summary>
    /// The window and the paths in Lands are written for 520 by 780 units and are not scaled, so
    /// another size needs new paths.
    /// </summary>
    const int LandWidth = 520;
    const int LandHeight = 780;
    const int WheelSize = 480;

    /// <summary>Hills, burrows, forest and river, from back to front.</summary>
    static readonly (Color32 Sky, Color32 Ground, (Color32 Color, string Shape)[] Things)[] Lands =
    [
        (Sky, Grass, [(Snow, "M 70 210 Q 60 160 120 164 Q 160 120 200 168 Q 250 170 236 210 Z"), (Slate, "M 200 560 L 400 270 L 600 560 Z"),
            (Snow, "M 400 270 L 452 346 L 416 334 L 396 356 L 374 334 L 348 346 Z"), (Leaf, "M -80 620 Q 90 220 340 620 Z"),
            (Meadow, "M 200 640 Q 440 360 640 640 Z")]),
        (Glow, Moss, [(Marigold, "M 390 170 a 60 60 0 1 0 0.1 0 Z"), (Meadow, "M -60 620 Q 70 300 260 620 Z"),
            (Straw, "M 260 620 Q 440 340 600 620 Z"), (Bark, "M 40 620 V 548 A 40 40 0 0 1 120 548 V 620 Z"),
            (Bark, "M 410 620 V 560 A 34 34 0 0 1 478 560 V 620 Z")]),
        (Brook, Fern, [(Leaf, "M 260 150 L 350 330 H 316 L 410 620 H 110 L 204 330 H 170 Z"),
            (Pine, "M 60 230 L 140 400 H 108 L 190 620 H -70 L 12 400 H -20 Z"),
            (Pine, "M 460 270 L 540 430 H 508 L 590 620 H 330 L 412 430 H 380 Z")]),
        (Frost, Sand, [(Snow, "M 290 230 Q 280 180 340 184 Q 380 140 420 188 Q 470 190 456 230 Z"),
            (Meadow, "M -40 480 Q 120 340 330 480 Z"),
            (Water, "M -10 460 Q 260 440 530 460 V 640 H -10 Z"), (Fern, "M 44 620 Q 50 480 30 400 Q 74 480 66 620 Z"),
            (Leaf, "M 70 620 Q 80 520 112 450 Q 100 540 92 620 Z M 450 620 Q 454 510 486 430 Q 476 540 472 620 Z")]),
    ];

    /// <summary>
    /// The arch is half a circle of radius 246, half the distance from 14 to 506, and 14 units stay
    /// free on each side. The path is asked for anew at each use.
    /// </summary>
    static SKPath Window => Shape("M 14 736 V 260 A 246 246 0 0 1 506 260 V 736 Q 506 766 476 766 H 44 Q 14 766 14 736 Z");

    public static void AddLands(SpriteSheet sheet)
    {
        // The position in Lands becomes the name, Land0 to Land3, so reordering the table gives
        // the names to other pictures.
        foreach (var (tribe, land) in Lands.Index())
            sheet.Add($"Land{tribe}", LandWidth, LandHeight, 0, c => Land(c, land.Sky, land.Ground, land.Things));
        sheet.Add("Moon", 360, 360, 0, Moon);
    }

    public static void AddSeats(SpriteSheet sheet)
    {
        sheet.Add("Wheel", WheelSize, WheelSize, 0, Wheel);
        sheet.Add("Seat", 200, 200, 0, Seat);
    }

    // Pale and with thin lines, so that the member stands out before it.
    static void Land(SKCanvas canvas, Color32 sky, Color32 ground, (Color32 Color, string Shape)[] things)
    {
        // Many shapes run past the picture, to x = -80 or 640 for instance, and count on Within to
        // keep them to the window.
        canvas.Within(Window, () =>
        {
            canvas.Fill(Window, sky);
            foreach (var (color, shape) in things) canvas.Inked(Shape(shape), color, 2);
            // The ground comes after the things and its edge lies between 590 and 610, so it hides
            // the bases that end at 620.
            canvas.Inked(Shape("M -10 610 Q 260 570 530 610 V 790 H -10 Z"), ground, 2);
            canvas.Fill(Window, Paper, 0.35f);
            // The shadow follows the veil of paper, which would otherwise pale it too. It is
            // centred on x = 260, the middle of the land.
            canvas.Fill(Box(130, 690, 390, 740, 130), Ink, 0.25f, blur: 8);
        });
        // Both strokes follow the same edge. The ink is 24 wide and reaches 2 units from the
        // border of the picture; the parchment, 16 wide, leaves 4 units of ink on either side.
        // Swapped, the ink would hide the parchment.
        canvas.Stroke(Window, Ink, 24);
        canvas.Stroke(Window, ParchmentEdge, 16);
    }

    static void Moon(SKCanvas canvas)
    {
        // Two arcs join the same horns: the long one of radius 152 is the moon's outer edge, and
        // the short one of radius 120 runs back and cuts out the hollow.
        var crescent = Shape("M 150 30 A 152 152 0 1 1 30 210 A 120 120 0 0 0 150 30 Z");
        canvas.Fill(crescent, Glow, 0.5f, blur: 9);
        canvas.Inked(crescent, Glow);
    }

    static void Wheel(SKCanvas canvas)
    {
        const int Spokes = 12;
        // With the origin in the middle, the rings are centred and the spokes can turn about it.
        // The rim reaches 218 + 16 = 234 of the 240 units available.
        canvas.Translate(WheelSize / 2f, WheelSize / 2f);
        canvas.Stroke(Box(-218, -218, 218, 218, 218), Linen, 32);
        canvas.Stroke(Box(-36, -36, 36, 36, 36), Linen, 28);
        for (var spoke = 0; spoke < Spokes; spoke++)
        {
            // A spoke runs from 44 to 206, while the hub ends at 50 and the rim begins at 202, so
            // both ends overlap and no gap shows.
            canvas.Fill(Shape("M 44 -9 L 206 -6 V 6 L 44 9 Z"), Linen);
            // The turns add up: twelve of 30 degrees bring the canvas back to where it began.
            canvas.RotateDegrees(360f / Spokes);
        }
    }

    /// <summary>A stool, and above it the sign that somebody can be added.</summary>
    static void Seat(SKCanvas canvas)
    {
        // The legs begin at 140 and the stool's top, drawn next, reaches down to 146, so it covers
        // where they join.
        canvas.Inked(Shape("M 58 140 H 76 L 64 194 H 48 Z M 142 140 H 124 L 136 194 H 152 Z"), Bark);
        canvas.Inked(Box(34, 120, 166, 146, 13), Leather);
        canvas.Inked(Box(54, 8, 146, 100, 46), Fern);
        canvas.Stroke(Shape("M 100 32 V 76 M 78 54 H 122"), Paper, 12);
    }
}
