/*
 * Paints the world map and the pieces that go with it, and adds each to the bundle as its own
 * sprite. Land builds the island in layers, from the sea through grounds, streams and roads to the
 * sights, which Places sets out for each area. MiddleOf turns an area's number into a point, and
 * grounds and sights both rely on it. The coast, streams and roads are fixed paths in the map's
 * pixels, so they don't follow when the grid is changed.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using Velmor.Game.WorldMap;
using static Velmor.Content.Interface.Pen;
using static Velmor.Content.Palette;

namespace Velmor.Content.Interface;

/// <summary>The flat map of the world: an island of nine areas, each with the sights of its places.</summary>
static class FlatMap
{
    const int Width = 1580, Height = 900;
    const int AreaWidth = 480, AreaHeight = 270;

    const string Coast = "M 110 70 Q 200 30 380 52 Q 560 26 760 50 Q 1000 22 1220 48 Q 1440 30 1500 110 Q 1550 260 1516 420 "
        + "Q 1556 600 1520 760 Q 1490 868 1330 856 Q 1180 884 1060 846 Q 900 880 720 854 Q 560 830 420 862 Q 200 884 100 810 "
        + "Q 40 700 84 600 Q 130 540 78 440 Q 40 330 70 220 Q 60 110 110 70 Z";

    /// <summary>The streams of mist, which lie where their icons stand in the template, and the one before the last area.</summary>
    const string Streams = "M 1040 592 Q 1160 566 1270 588 Q 1400 610 1540 580 M 1040 322 Q 1160 296 1270 318 Q 1400 340 1540 310 "
        + "M 1036 30 Q 1010 110 1030 182 Q 1050 260 1040 322 M 556 322 Q 530 390 550 452 Q 570 520 548 590 "
        + "M 50 312 Q 180 340 310 318 Q 440 296 556 322";

    const string Roads = "M 1270 760 Q 1230 660 1270 588 Q 1320 500 1270 450 Q 1230 390 1270 318 Q 1300 230 1200 200 "
        + "Q 1100 170 1030 182 Q 880 220 790 200 Q 740 330 790 450 Q 660 480 550 452 Q 420 420 310 470 Q 270 390 310 318 Q 330 260 310 200";

    /// <summary>
    /// By the number of the area. Places reads it as well, so it needs an entry for each area that
    /// AreaTable counts.
    /// </summary>
    static readonly Color32[] Grounds = [Grass, Sky, Meadow, Ash, Moss, Brook, Sand, Straw, Frost];

    [Bundle("ui/flatmap")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("Land", Width, Height, 0, Land);
        sheet.Add("Clouds", 520, 300, 0, Clouds);
        sheet.Add("Outline", 96, 96, 40, Outline);
        sheet.Add("Caravan", 128, 128, 0, Caravan);
        sheet.Add("Night", 72, 72, 0, Night);
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    /// <summary>
    /// The numbers start at the lower right, climb a column and go on in the next one to the left.
    /// Area 0 lies at 790 + 480 = 1270 and 450 + 270 = 720.
    /// </summary>
    static SKPoint MiddleOf(int area) =>
        new(Width / 2f + (1 - area / AreaTable.Rows) * AreaWidth, Height / 2f + (1 - area % AreaTable.Rows) * AreaHeight);

    static void Land(SKCanvas canvas)
    {
        var sea = Box(3, 3, Width - 3, Height - 3, 28);
        var coast = Shape(Coast);
        canvas.Within(sea, () =>
        {
            canvas.Fill(sea, Water);
            // Half of this pale line lies on the land and is covered by it later, which leaves a
            // rim of 17 in the water.
            canvas.Stroke(coast, Mix(Water, Snow, 0.45f), 34);
        });
        canvas.Stroke(sea, Ink, 4);
        canvas.Within(coast, () =>
        {
            canvas.Fill(coast, Parchment);
            foreach (var (area, ground) in Grounds.Index())
            {
                var (x, y) = (MiddleOf(area).X, MiddleOf(area).Y);
                // The patches are 540 by 320 in cells of 480 by 270. They overlap and are blurred,
                // so that the grounds run into one another without a seam.
                canvas.Fill(Box(x - 270, y - 160, x + 270, y + 160, 60), Mix(ground, Parchment, 0.3f), 1, 22);
            }
            canvas.Stroke(Shape(Streams), Mist, 30, 0.9f, 4);
            canvas.Stroke(Shape(Streams), Snow, 5, 0.5f);
        });
        canvas.Stroke(coast, Ink, 4);
        // Comes after the streams, which the roads cross. The sand of 6 over the earth of 12
        // leaves a dark edge of 3 on each side.
        canvas.Stroke(Shape(Roads), Earth, 12);
        canvas.Stroke(Shape(Roads), Sand, 6);
        for (var area = 0; area < AreaTable.Count; area++) Places(canvas, area);
    }

    // They stand in a row, in turn higher and lower, above the plate with the area's name.
    static void Places(SKCanvas canvas, int area)
    {
        const float Spacing = 100;
        var (dungeons, towns) = AreaTable.Places[area];
        // A place without a picture in Sights is left out, and the row closes up around the
        // others. Towns come before dungeons.
        int[] places = [.. towns.Concat(dungeons).Where(Sights.All.ContainsKey)];
        var middle = MiddleOf(area);
        // Centres the row: three places stand at -100, 0 and 100 from the middle, with heights of
        // 36, -14 and 36.
        var left = middle.X - (places.Length - 1) * Spacing / 2;
        var leaves = Mix(Grounds[area], Pine, 0.6f);
        foreach (var (x, y) in new[] { (-186, -50), (-160, 34), (178, -34), (150, 44) })
            canvas.Place(middle.X + x, middle.Y + y, 0.55f, c => Sights.Tree(c, leaves));
        foreach (var (index, place) in places.Index())
            canvas.Place(left + index * Spacing, middle.Y + (index % 2 == 0 ? 36 : -14), 0.85f, Sights.All[place].Draw);
    }

    static void Clouds(SKCanvas canvas)
    {
        var clouds = Box(60, 60, 460, 240, 60);
        (int X, int Y, int Radius)[] puffs =
        [
            (84, 100, 62), (180, 76, 62), (280, 70, 56), (372, 80, 60), (444, 116, 58),
            (440, 196, 62), (346, 226, 58), (248, 230, 56), (156, 222, 60), (78, 188, 60),
        ];
        // Joins the puffs into one path, so that the line below follows the outer edge and no
        // circle shows inside. They stay at least 14 pixels from the picture's edge, which leaves
        // room for line and shadow.
        foreach (var (x, y, radius) in puffs) clouds = clouds.Op(Shape(Sights.Disc(x, y, radius)), SKPathOp.Union);
        canvas.Shadow(clouds, 5, 0.25f);
        canvas.Fill(clouds, Paper);
        canvas.Stroke(clouds, ParchmentEdge, 4);
        canvas.Stroke(Shape("M 130 150 Q 160 110 204 136 M 290 190 Q 330 150 376 180 M 270 116 Q 300 88 336 110"), Linen, 5);
    }

    /// <summary>
    /// Has a border of 40 around a middle of 16, and the corners end within it at 8 + 28 = 36. In
    /// this class the name Outline means this method, so the line widths here are written as
    /// numbers.
    /// </summary>
    static void Outline(SKCanvas canvas)
    {
        canvas.Stroke(Box(8, 8, 88, 88, 28), Ink, 12);
        canvas.Stroke(Box(8, 8, 88, 88, 28), Glow, 6);
    }

    static void Caravan(SKCanvas canvas)
    {
        // The arc's centre lies at about (64, 52), so the disc of 39 leaves an even ring of 11
        // inside the radius of 50. The tip is at (64, 124).
        canvas.Raised(Shape("M 64 124 L 44 98 A 50 50 0 1 1 84 98 Z"), Brick, 5);
        canvas.Fill(Shape(Sights.Disc(64, 52, 39)), Glow);
        canvas.Place(64, 77, 0.58f, Sights.All[Sights.Road].Draw);
    }

    /// <summary>The sign of a special dungeon.</summary>
    static void Night(SKCanvas canvas)
    {
        canvas.Raised(Shape(Sights.Disc(36, 36, 32)), Dusk, 5);
        canvas.Fill(Shape("M 40 15 A 20 20 0 1 0 55 43 A 17 17 0 0 1 40 15 Z"), Glow);
    }
}
