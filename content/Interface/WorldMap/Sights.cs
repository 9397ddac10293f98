/*
 * Keeps the drawings of places as data: a place's number leads to a Sight, which holds the colour
 * of its ground and a list of coloured SVG paths. SaveSlotParts takes the ground for its hills,
 * moves the canvas to where the sight shall stand and has Draw paint the parts. In the paths y
 * grows downwards, so whatever rises above the ground has a negative y. The numbers have gaps (13
 * is followed by 15, 36 by 39), so look places up by key and not by position, and fall back to
 * Road for a number that has no entry.
 */
using SkiaSharp;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;
using static Velmor.Content.Palette;

namespace Velmor.Content.Interface;

/// <summary>What each place is known by, as a small drawing. It stands on (0, 0), about 120 wide and 100 high.</summary>
static class Sights
{
    /// <summary>Stands for every place that has no drawing of its own.</summary>
    public const int Road = 15;

    /// <summary>
    /// Goes to Inked with each part of a sight and of the tree, so that the two match when they
    /// stand side by side in a view. A change here shows in all of them.
    /// </summary>
    const float Line = 3;

    /// <summary>By the numbers of the places' names.</summary>
    public static readonly IReadOnlyDictionary<int, Sight> All = new Dictionary<int, Sight>
    {
        [0] = new(Grass,
            (Stone, "M -56 0 V -50 H 56 V 0 Z"), (Water, "M -30 -52 H 30 Q 32 -20 44 2 H -44 Q -32 -20 -30 -52 Z"),
            (Leather, "M -40 -48 V -76 H 40 V -48 H 30 V -66 H -30 V -48 Z"),
            (Snow, "M -46 4 Q -36 -16 -22 -4 Q 0 -20 20 -4 Q 36 -16 46 4 Z")),
        [1] = new(Moss,
            (Stone, "M -58 0 V -76 H -30 V -58 H 30 V -76 H 58 V 0 Z"), (Fox, "M -22 0 V -28 A 22 22 0 0 1 22 -28 V 0 Z M 0 0 V -50"),
            (Teal, "M -64 -76 L -44 -100 L -24 -76 Z M 24 -76 L 44 -100 L 64 -76 Z")),
        [2] = new(Earth,
            (Slate, "M -64 0 L -44 -56 L -14 -88 L 28 -74 L 64 0 Z"), (Leather, "M -26 0 V -50 H 26 V 0 Z"),
            (Coal, "M -17 0 V -41 H 17 V 0 Z")),
        [3] = new(Straw,
            (Cream, "M -24 0 L -20 -50 H 2 L 6 0 Z M 30 0 L 32 -26 H 44 L 46 0 Z"),
            (Marigold, "M -58 -48 Q -48 -96 -9 -96 Q 30 -96 40 -48 Z"), (Brick, "M 16 -24 Q 22 -50 38 -50 Q 56 -50 62 -24 Z")),
        [4] = new(Meadow,
            (Bark, "M -32 0 V -34 H -22 V 0 Z"), (Leaf, Disc(-27, -58, 32)), (Brick, Disc(-38, -54, 6) + Disc(-16, -68, 6)),
            (Stone, "M 14 0 V -44 A 24 24 0 0 1 60 -56 L 50 -48 A 12 12 0 0 0 28 -42 V 0 Z")),
        [5] = new(Meadow,
            (Moss, "M -64 0 V -20 H 64 V 0 Z"), (Grass, "M -48 -20 V -40 H 44 V -20 Z"), (Meadow, "M -28 -40 V -58 H 24 V -40 Z"),
            (Bark, "M -4 -58 V -98 H 1 V -58 Z"), (Brick, "M 1 -98 L 36 -88 L 1 -78 Z")),
        [6] = new(Cave,
            (Coal, "M -64 0 L -20 -68 H 20 L 64 0 Z"), (Ember, "M -20 -68 H 20 L 28 -52 L 12 -56 L 4 -34 L -8 -54 L -28 -50 Z"),
            (Ash, Disc(6, -86, 10) + Disc(26, -96, 7))),
        [7] = new(Cobble,
            (Leather, "M -46 0 V -76 H 46 V 0 H 34 V -64 H -34 V 0 Z"), (Brick, "M -58 -74 L 0 -100 L 58 -74 Z"),
            (Gold, "M -24 -18 Q -16 -26 -16 -44 A 16 16 0 0 1 16 -44 Q 16 -26 24 -18 Z")),
        [8] = new(Moss,
            (Pine, "M -66 0 Q -50 -78 0 -78 Q 50 -78 66 0 Z"), (Stone, "M -34 0 V -26 A 34 34 0 0 1 34 -26 V 0 Z"),
            (Chestnut, "M -22 0 V -24 A 22 22 0 0 1 22 -24 V 0 Z M 0 0 V -46")),
        [9] = new(Water,
            (Cream, "M -52 0 V -56 H 14 V 0 Z"), (Teal, "M -62 -54 L -19 -94 L 24 -54 Z"),
            (Leather, Disc(30, -30, 30) + "M 0 -30 H 60 M 30 0 V -60 M 9 -51 L 51 -9 M 51 -51 L 9 -9")),
        [10] = new(Sand,
            (Snow, "M -64 0 L -36 -44 L -8 0 Z"), (Frost, "M -14 0 L -20 -62 L 2 -94 L 22 -62 L 16 0 Z M 2 -94 V 0"),
            (Snow, "M 18 0 L 42 -34 L 66 0 Z")),
        [11] = new(Water,
            (Moss, "M -62 2 Q 0 -34 62 2 Z"), (Snow, "M -26 -12 V -58 H -16 V -14 Z M 18 -14 V -44 H 28 V -12 Z"),
            (Brook, Disc(-21, -74, 24) + Disc(25, -58, 18))),
        [12] = new(Cobble,
            (Linen, "M -54 0 V -48 H 54 V 0 Z M -34 0 V -48 M -12 0 V -48 M 12 0 V -48 M 34 0 V -48"),
            (Plum, "M -60 -48 Q -50 -98 0 -98 Q 50 -98 60 -48 Z"), (Paper, Disc(0, -72, 15) + "M 0 -82 V -72 H 8")),
        [13] = new(Snow,
            (Frost, "M -40 -52 L 58 -100 L 34 -62 L 64 -66 L 4 -8 Z"), (Mist, Disc(-20, -30, 30)), (Dusk, Disc(-26, -28, 13))),
        [Road] = new(Grass,
            (Cream, "M -46 -32 V -56 Q -46 -84 -16 -84 H 16 Q 46 -84 46 -56 V -32 Z M -16 -32 V -84 M 16 -32 V -84"),
            (Leather, "M -52 -16 V -36 H 52 V -16 Z"), (Straw, Disc(-28, -14, 14) + Disc(28, -14, 14))),
        [31] = new(Grass,
            (Cream, "M -56 0 V -44 H 4 V 0 Z M 14 0 V -32 H 56 V 0 Z"), (Brick, "M -66 -42 L -26 -86 L 14 -42 Z"),
            (Straw, "M 6 -30 L 35 -62 L 64 -30 Z"), (Leather, "M -35 0 V -26 H -17 V 0 Z")),
        [32] = new(Moss,
            (Coal, "M 10 -60 V -98 H 24 V -60 Z"), (Brick, "M -30 -34 V -62 L 0 -82 L 32 -62 V -34 Z"),
            (Stone, "M -64 0 V -36 H 64 V 0 H 30 A 30 24 0 0 0 -30 0 Z")),
        [33] = new(Meadow,
            (Cream, "M -50 0 V -32 H -16 V -60 H 16 V -32 H 50 V 0 Z"),
            (Dusk, "M -24 -58 L 0 -104 L 24 -58 Z M -58 -30 L -34 -54 L -16 -30 Z M 16 -30 L 34 -54 L 58 -30 Z"), (Gold, Disc(0, -38, 7))),
        [34] = new(Straw,
            (Brick, "M -58 0 V -44 L -22 -76 L 14 -44 V 0 Z"), (Cream, "M -38 0 V -32 H -6 V 0 Z M -38 0 L -6 -32 M -38 -32 L -6 0"),
            (Gold, "M 20 0 Q 22 -48 42 -48 Q 62 -48 64 0 Z")),
        [35] = new(Grass,
            (Stone, "M -26 0 L -17 -58 H 17 L 26 0 Z"), (Glow, "M -15 -58 V -80 H 15 V -58 Z"), (Teal, "M -26 -78 L 0 -102 L 26 -78 Z"),
            (Leather, "M -8 0 V -22 H 8 V 0 Z")),
        [36] = new(Water,
            (Leather, "M -56 -26 H 56 Q 46 0 28 0 H -28 Q -46 0 -56 -26 Z"), (Snow, "M 2 -32 V -100 Q 44 -66 44 -32 Z"),
            (Coal, "M -6 -32 V -84 L -42 -32 Z")),
        [39] = new(Leaf,
            (Bark, "M -16 0 Q -8 -20 -10 -48 H 10 Q 8 -20 16 0 Z"), (Pine, Disc(-32, -56, 24) + Disc(32, -56, 24)),
            (Fern, Disc(0, -70, 30))),
        [40] = new(Moss,
            (Mist, "M -50 -8 A 18 18 0 0 1 -44 -44 A 26 26 0 0 1 4 -58 A 22 22 0 0 1 42 -42 A 17 17 0 0 1 48 -8 Z"),
            (Stone, "M -62 0 V -68 L -52 -80 L -42 -68 V 0 Z M 42 0 V -68 L 52 -80 L 62 -68 V 0 Z")),
    };

    /// <summary>
    /// Stands on (0, 0) like the sights and is 62 high, from the foot of the trunk to the top of
    /// the crown at 40 + 22. The caller chooses the colour of the leaves, which lets a night view
    /// pass a darker one; the trunk is the same by day and night.
    /// </summary>
    public static void Tree(SKCanvas canvas, Color32 leaves)
    {
        canvas.Inked(Box(-5, -24, 5, 0, 2), Bark, Line);
        // The crown reaches down to -18 and the trunk up to -24, so they overlap by 6. Painted
        // second, the crown hides the trunk's upper end and leaves no gap between them.
        canvas.Inked(Shape(Disc(0, -40, 22)), leaves, Line);
    }

    /// <summary>
    /// Writes a circle as path text, so that it can be joined with other text into one part. It
    /// takes two half circles, because an SVG arc that ends where it began draws nothing. Disc(38,
    /// 38, 34) starts at the left edge, 4 38, goes 68 to the right over the top and 68 back along
    /// the bottom. The spaces at both ends keep numbers and letters apart when texts are joined,
    /// and the invariant culture keeps the minus sign one that a path can hold.
    /// </summary>
    public static string Disc(int x, int y, int radius) =>
        FormattableString.Invariant(
            $" M {x - radius} {y} a {radius} {radius} 0 1 1 {2 * radius} 0 a {radius} {radius} 0 1 1 {-2 * radius} 0 Z ");

    /// <param name="Ground">The colour of the land around it.</param>
    public sealed record Sight(Color32 Ground, params (Color32 Color, string Path)[] Parts)
    {
        /// <summary>
        /// Paints around the canvas's present origin and neither moves nor clears anything, so the
        /// caller has to place the canvas first. SaveSlotParts does so by handing this method to
        /// Place.
        /// </summary>
        public void Draw(SKCanvas canvas)
        {
            // The order of the parts is their depth: a later one covers the earlier. In place 2
            // the dark opening comes last, so that it lies on the door frame, which itself lies on
            // the rock.
            foreach (var (color, path) in Parts) canvas.Inked(Shape(path), color, Line);
        }
    }
}
