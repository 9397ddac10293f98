/*
 * Paints the square cards for dungeons and crystals from a table of colours and SVG paths, and
 * adds each to the bundle as a sprite of its own. Draw asks View for each dungeon that can be
 * entered, by day and, but for the last, by night, and Gem for each element. View clips sky,
 * ground and things to the rounded frame and darkens them for the night. It is public and draws on
 * any canvas it is given, so a card can also be painted outside this bundle.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;
using static Velmor.Content.Palette;

namespace Velmor.Content.Interface;

/// <summary>The cards of the dialog before a dungeon: each dungeon by day and by night, and the crystal in each element.</summary>
static class Entrances
{
    /// <summary>
    /// The paths in the table are written for a card of this size; changing it alone would move the
    /// frame but not what stands inside.
    /// </summary>
    public const int Size = 232;

    /// <summary>The dungeon at the journey's end has no entrance on the world map.</summary>
    const int Entered = 14;

    /// <summary>By the number of the dungeon: its sky, its ground, and what stands there, from back to front.</summary>
    static readonly (Color32 Sky, Color32 Ground, (Color32 Color, string Shape)[] Things)[] Dungeons =
    [
        (Sky, Grass, [(Stone, "M 30 96 H 202 V 168 H 30 Z"), (Frost, "M 84 108 H 148 V 170 H 84 Z"),
            (Water, "M 70 168 H 162 Q 176 200 214 232 H 18 Q 56 200 70 168 Z"),
            (Leather, "M 70 64 H 86 V 170 H 70 Z M 146 64 H 162 V 170 H 146 Z"), (Bark, "M 58 72 H 174 V 90 H 58 Z")]),
        (Sky, Moss, [(Leather, "M 16 176 V 104 L 28 88 L 40 104 L 52 88 L 64 104 H 168 L 180 88 L 192 104 L 204 88 L 216 104 V 176 Z"),
            (Fox, "M 62 184 V 96 A 54 54 0 0 1 170 96 V 184 Z"), (Coal, "M 86 184 V 104 A 30 30 0 0 1 146 104 V 184 Z")]),
        (Frost, Cobble, [(Stone, "M 0 172 V 84 H 44 V 58 H 132 V 80 H 186 V 108 H 232 V 172 Z"),
            (Coal, "M 62 172 V 130 A 32 32 0 0 1 126 130 V 172 Z"), (Slate, "M 136 160 H 208 L 198 200 H 146 Z"),
            (Iron, "M 146 160 Q 156 132 172 146 Q 190 132 198 160 Z")]),
        (Glow, Moss, [(Bark, "M 70 184 L 76 110 H 92 L 98 184 Z M 160 188 L 164 136 H 176 L 180 188 Z"),
            (Marigold, "M 28 116 Q 14 70 54 62 Q 70 24 108 48 Q 150 54 138 116 Z"),
            (Ember, "M 130 146 Q 124 96 170 92 Q 216 96 210 146 Z")]),
        (Sky, Meadow, [(Stone, "M 34 176 V 110 A 82 82 0 0 1 150 36 L 138 62 A 54 54 0 0 0 62 110 V 176 Z"),
            (Bark, "M 140 190 L 144 134 H 160 L 164 190 Z"), (Leaf, "M 104 140 Q 96 84 152 80 Q 208 84 200 140 Z"),
            (Brick, "M 122 118 a 9 9 0 1 0 0.1 0 Z M 154 94 a 9 9 0 1 0 0.1 0 Z M 180 116 a 9 9 0 1 0 0.1 0 Z")]),
        (Frost, Leaf, [(Snow, "M 110 104 L 114 52 H 126 L 130 104 Z"),
            (Brick, "M 120 52 L 88 30 L 98 20 Z M 120 52 L 142 20 L 152 30 Z M 120 52 L 152 74 L 142 84 Z M 120 52 L 98 84 L 88 74 Z"),
            (Straw, "M 66 130 Q 66 102 118 102 Q 170 102 170 130 Z"), (Meadow, "M 34 162 Q 34 128 118 128 Q 200 128 200 162 Z"),
            (Grass, "M 0 200 Q 0 158 118 158 Q 232 158 232 200 Z")]),
        (Rose, Coal, [(Ash, "M 104 62 Q 76 40 104 28 Q 124 8 146 28 Q 168 48 130 62 Z"), (Chestnut, "M 22 180 L 86 76 H 146 L 210 180 Z"),
            (Ember, "M 86 76 H 146 L 158 98 Q 140 96 136 128 Q 122 138 116 104 Q 96 116 74 96 Z")]),
        (Sky, Cobble, [(Stone, "M 44 184 V 72 H 68 V 184 Z M 164 184 V 72 H 188 V 184 Z"), (Brick, "M 26 76 L 116 26 L 206 76 Z"),
            (Bark, "M 116 144 a 11 11 0 1 0 0.1 0 Z"), (Gold, "M 78 152 Q 90 140 90 112 A 26 26 0 0 1 142 112 Q 142 140 154 152 Z")]),
        (Cave, Slate, [(Stone, "M 26 180 V 116 A 90 84 0 0 1 206 116 V 180 Z"), (Coal, "M 56 180 V 118 A 60 58 0 0 1 176 118 V 180 Z"),
            (Leather, "M 124 132 H 180 Q 196 168 180 204 H 124 Q 108 168 124 132 Z"), (Iron, "M 117 160 H 187 V 172 H 117 Z")]),
        (Sky, Water, [(Cream, "M 40 182 V 96 H 136 V 182 Z"), (Brick, "M 26 100 L 88 40 L 150 100 Z"),
            (Leather, "M 156 100 a 48 48 0 1 0 0.1 0 Z"),
            (Straw, "M 156 148 L 144 112 H 168 Z M 156 148 L 192 136 V 160 Z M 156 148 L 168 184 H 144 Z M 156 148 L 120 160 V 136 Z")]),
        (Glow, Sand, [(Frost, "M 20 196 Q 60 170 150 180 Q 220 186 206 204 Q 110 224 20 196 Z"),
            (Crystal, "M 60 184 L 44 120 L 62 96 L 84 118 L 92 184 Z M 140 186 L 152 128 L 176 112 L 186 138 L 168 186 Z"),
            (Snow, "M 92 190 L 88 80 L 116 44 L 144 80 L 140 190 Z")]),
        (Brook, Deep, [(Snow, "M 64 180 L 68 84 H 82 L 86 180 Z M 160 170 L 163 112 H 173 L 176 170 Z"),
            (Fern, "M 28 96 Q 28 38 76 38 Q 124 38 122 96 Z M 134 120 Q 136 76 168 76 Q 202 76 202 120 Z"),
            (Moss, "M 22 198 Q 74 154 130 198 Z M 130 178 Q 168 148 208 178 Z")]),
        (Mist, Slate, [(Linen, "M 34 186 V 116 H 80 V 64 H 152 V 116 H 198 V 186 Z"), (Plum, "M 68 66 L 116 20 L 164 66 Z"),
            (Paper, "M 116 74 a 22 22 0 1 0 0.1 0 Z"), (Ink, "M 116 82 V 96 L 126 102 L 116 96 Z"),
            (Bark, "M 96 186 V 152 A 20 20 0 0 1 136 152 V 186 Z")]),
        (Dusk, Cave, [(Frost, "M 66 84 Q 140 30 224 14 Q 190 90 130 150 Z"), (Slate, "M 96 72 a 46 46 0 1 0 0.1 0 Z"),
            (Crystal, "M 92 98 a 22 22 0 1 0 0.1 0 Z")]),
        (Plum, Mist, [(Glow, "M 116 34 a 58 58 0 1 0 0.1 0 Z"), (Dusk, "M 116 54 a 38 38 0 1 0 0.1 0 Z"),
            (Snow, "M 96 148 H 136 L 146 168 H 86 Z M 78 176 H 154 L 166 198 H 66 Z M 56 206 H 176 L 190 232 H 42 Z")]),
    ];

    /// <summary>
    /// Builds a new path each time it is read, so View works with three separate ones.
    /// </summary>
    static SKPath Frame => Box(3, 3, Size - 3, Size - 3, 30);

    /// <summary>
    /// Makes 14 cards by day (0 to 13) and 13 by night (0 to 12), then the crystals and the badge.
    /// The table has a fifteenth dungeon, number 14, which gets no card here and can be drawn
    /// through View.
    /// </summary>
    [Bundle("ui/worldmapui_common_tex")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        for (var number = 0; number < Entered; number++)
        {
            // The lambdas need a copy for each pass. They would otherwise share the loop's one
            // variable, which stands at 14 after the loop, and a card painted later would show the
            // wrong dungeon.
            var dungeon = number;
            sheet.Add($"Entrance{dungeon}", Size, Size, 0, c => View(c, dungeon, isNight: false));
            // The last one knows no night.
            if (dungeon < Entered - 1) sheet.Add($"EntranceByNight{dungeon}", Size, Size, 0, c => View(c, dungeon, isNight: true));
        }
        // No copy is needed here, as foreach gives each pass its own variables.
        foreach (var (name, color, shape) in WorldMapParts.Elements)
            sheet.Add($"CrystalOf{name}", Size, Size, 0, c => Gem(c, color, shape));
        sheet.Add("NightBadge", 80, 80, 0, NightBadge);
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    /// <summary>
    /// The number must be from 0 to 14, a place in Dungeons; any other throws. Each layer covers
    /// the ones before it: sky, stars, ground, then the things in the order of the table.
    /// </summary>
    public static void View(SKCanvas canvas, int dungeon, bool isNight)
    {
        var (sky, ground, things) = Dungeons[dungeon];
        canvas.Within(Frame, () =>
        {
            // The night has one sky for all dungeons, so the sky of the table counts by day only.
            canvas.Fill(Frame, isNight ? Mix(Dusk, Ink, 0.45f) : sky);
            // Each star is a box of 6 by 6 with corners of 3, and so a dot. They are painted
            // before the things, which may hide them, and keep their full colour because they
            // don't pass through Lit.
            if (isNight)
                foreach (var (x, y) in new[] { (26, 40), (58, 20), (150, 18), (204, 70), (18, 82) })
                    canvas.Fill(Box(x - 3, y - 3, x + 3, y + 3, 3), Spark);
            // Runs from -8 to 240, beyond the card's 232, so that the ink line around the ground
            // shows only along its upper edge, which rises from 168 at the sides to 156 in the
            // middle.
            canvas.Inked(Shape("M -8 168 Q 116 144 240 168 V 240 H -8 Z"), Lit(ground));
            foreach (var (color, shape) in things) canvas.Inked(Shape(shape), Lit(color));
        });
        // Stands outside Within, so that the clip doesn't cut off the outer half of the line.
        canvas.Stroke(Frame, Ink, Outline);

        // By day the colour stays as it is. By night it is mixed with a dark tone that ground and
        // things share, which draws them together while they keep some of their own colour.
        Color32 Lit(Color32 color) => isNight ? Mix(color, Mix(Dusk, Ink, 0.2f), 0.5f) : color;
    }

    /// <summary>
    /// Shows an element's sign on a cut gem. The blurred fill comes first and glows out from behind
    /// the sharp one, and the pale left half makes the facet; the outline follows, so neither fill
    /// covers it.
    /// </summary>
    static void Gem(SKCanvas canvas, Color32 color, string sign)
    {
        var gem = Shape("M 116 18 L 184 76 L 168 160 L 116 214 L 64 160 L 48 76 Z");
        canvas.Inked(Frame, Mix(color, Paper, 0.72f));
        canvas.Fill(gem, color, 0.7f, blur: 12);
        canvas.Fill(gem, color);
        canvas.Fill(Shape("M 116 18 L 48 76 L 64 160 L 116 214 L 82 150 L 74 82 Z"), Snow, 0.4f);
        canvas.Stroke(gem, Ink, Outline);
        // The point (36, 36) of the sign lands at 51 + 36 * 1.8 = 115.8 and 46 + 36 * 1.8 = 110.8,
        // near the middle of the card. The line of 1.6 grows as well, to about 2.9.
        canvas.Place(51, 46, 1.8f, c => c.Inked(Shape(sign), Paper, 1.6f));
    }

    static void NightBadge(SKCanvas canvas)
    {
        // The box is 72 wide with corners of 36, and so a circle.
        canvas.Inked(Box(4, 4, 76, 76, 36), Dusk);
        canvas.Inked(Shape("M 44 16 A 24 24 0 1 0 63 48 A 20 20 0 0 1 44 16 Z"), Spark, 3);
    }
}
