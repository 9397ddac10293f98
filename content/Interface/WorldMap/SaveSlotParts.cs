/*
 * Paints each picture onto a shared sprite sheet under a name, makes the sheet, and then fetches
 * the sprites back by those same names to fill the bundle, so both halves of Draw must spell them
 * alike. The views are built from Sights: one by day for each entry of Sights.All, and one by
 * night for each of ExtraStagePlaces, whose numbers must therefore be keys there. View lays sky,
 * hills, tree and sight over one another, and Night differs from Day only in its colours.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using Velmor.Game.WorldMap;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The pictures of the save and load windows.</summary>
static class SaveSlotParts
{
    const int ViewWidth = 480, ViewHeight = 152;

    /// <summary>The place that each view of a special stage shows, by night.</summary>
    static readonly int[] ExtraStagePlaces = [13, 0, 1, 2, 3, 4, 5, 7, 9, 12, 11, 6, 10, 8];

    [Bundle("ui/saveload_common_tex")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("Moon", 520, 760, 0, Moon);
        sheet.Add("Writing", 200, 140, 0, c => Book(c, Palette.Brick, "M 100 62 Q 106 18 158 4 Q 158 46 110 58 L 96 78 Z", Palette.Snow));
        sheet.Add("Reading", 200, 140, 0, c => Book(c, Palette.Teal, "M 100 4 L 134 38 H 114 V 70 H 86 V 38 H 66 Z", Palette.Marigold));
        int[] panels = [1, 2, 3, 4];
        foreach (var panel in panels) sheet.Add($"Number{panel}", 76, 76, 0, c => Number(c, panel));
        foreach (var (place, sight) in Sights.All) sheet.Add($"Day{place}", ViewWidth, ViewHeight, 0, c => View(c, sight, isNight: false));
        foreach (var place in ExtraStagePlaces)
            sheet.Add($"Night{place}", ViewWidth, ViewHeight, 0, c => View(c, Sights.All[place], isNight: true));

        var sprites = sheet.Make().Sprites;
        foreach (var name in new[] { "Moon", "Writing", "Reading" }) bundle.Add(name, sprites[name]);
        // Positions in these lists carry meaning: slotImgList[0] is Number1, extraStageImgList[0]
        // is Night13, and locationImgList[i] shows the first place whose LocationIndex is i.
        // PlaceAt names its fallback because the plain default of an int, 0, is a place itself.
        bundle.Add("Pictures", new SaveSlotPictures
        {
            slotImgList = [.. panels.Select(panel => sprites[$"Number{panel}"])],
            locationImgList = [.. Enumerable.Range(0, SaveSlotPictures.LocationCount).Select(index => sprites[$"Day{PlaceAt(index)}"])],
            extraStageImgList = [.. ExtraStagePlaces.Select(place => sprites[$"Night{place}"])],
        });
    }

    // Places without a drawing share the view of the road.
    static int PlaceAt(int index) => Sights.All.Keys.FirstOrDefault(place => SaveSlotPictures.LocationIndex(place) == index, Sights.Road);

    /// <summary>
    /// The frame is 40 wider than the picture, so its right corners, rounded by 16, fall outside
    /// and only the left ones show.
    /// </summary>
    static void View(SKCanvas canvas, Sights.Sight sight, bool isNight) => canvas.Within(Box(0, 0, ViewWidth + 40, ViewHeight, 16), () =>
    {
        // Night tints the land and the leaves; the sight's own parts and the glowing disc keep
        // their colours.
        Color32 Lit(Color32 color) => isNight ? Mix(color, Palette.Dusk, 0.55f) : color;

        canvas.Fill(Box(0, 0, ViewWidth, ViewHeight, 0), isNight ? Mix(Palette.Dusk, Palette.Ink, 0.4f) : Palette.Sky);
        canvas.Fill(Shape(Sights.Disc(226, 34, 17)), Palette.Glow);
        canvas.Fill(Shape("M 0 96 Q 60 56 150 88 Q 260 48 350 86 Q 420 66 480 80 V 152 H 0 Z"), Lit(Mix(sight.Ground, Palette.Sky, 0.55f)));
        canvas.Fill(Shape("M 0 120 Q 130 100 260 118 Q 380 130 480 110 V 152 H 0 Z"), Lit(sight.Ground));
        // Places on water (9, 11 and 36) get no tree. The test goes by colour, so land of that
        // very colour would lose its tree too.
        if (sight.Ground != Palette.Water) canvas.Place(262, 130, 0.9f, c => Sights.Tree(c, Lit(Palette.Leaf)));
        canvas.Place(128, 136, 1.15f, sight.Draw);
    });

    static void Number(SKCanvas canvas, int panel)
    {
        canvas.Raised(Shape(Sights.Disc(38, 38, 34)), Palette.Brick, 6);
        using var font = new SKFont(InstalledFonts.Find("ExtraBold"), 46);
        using var paint = Drawing.Fill(Palette.Paper);
        canvas.DrawText($"{panel}", 38, 54, SKTextAlign.Center, font, paint);
    }

    static void Book(SKCanvas canvas, Color32 cover, string sign, Color32 signColor)
    {
        canvas.Inked(Box(14, 62, 186, 134, 10), cover);
        // The path returns to its start and then runs down to 128 once more, which draws the fold
        // between the pages.
        canvas.Inked(Shape("M 100 64 Q 66 44 24 54 V 120 Q 66 110 100 128 Q 134 110 176 120 V 54 Q 134 44 100 64 V 128"), Palette.Paper);
        canvas.Stroke(Shape("M 40 74 Q 64 70 86 80 M 40 94 Q 64 90 86 100 M 160 94 Q 136 90 114 100"), Palette.ParchmentEdge, 5);
        canvas.Inked(Shape(sign), signColor);
    }

    static void Moon(SKCanvas canvas)
    {
        // Both arcs bulge to the right over a chord of 680: the outer one reaches an x of about
        // 397, the flatter inner one about 320, which leaves a sickle some 76 thick.
        var sickle = Shape("M 110 40 A 345 345 0 0 1 110 720 A 380 380 0 0 0 110 40 Z");
        canvas.Fill(sickle, Palette.Glow, 0.5f, 12);
        canvas.Raised(sickle, Palette.Glow, 12);
        foreach (var (x, y, size) in new[] { (350, 70, 1f), (250, 330, 0.7f), (380, 690, 0.8f) })
            canvas.Place(x, y, size, c => c.Inked(Shape("M 0 -30 Q 4 -4 30 0 Q 4 4 0 30 Q -4 4 -30 0 Q -4 -4 0 -30 Z"), Palette.Gold, 3));
    }
}
