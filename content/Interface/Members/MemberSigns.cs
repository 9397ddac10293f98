/*
 * Draws the small numbered signs for members and fills four bundles with them. The tables hold,
 * for each sign, coloured paths from back to front; Add turns a table into sprites named by a word
 * and a position, and Draw paints one sign. Each bundle method starts a sheet of its own, fills it
 * from the tables it needs, makes it and adds the sprites one by one. A table used by two bundles
 * is therefore drawn into both, and editing it changes both.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;
using static Velmor.Content.Palette;

namespace Velmor.Content.Interface;

/// <summary>
/// The small pictures of the screens on which members are made and chosen. Each is a few flat shapes, from back to front.
/// </summary>
static class MemberSigns
{
    /// <summary>
    /// The paths are written directly in these 128 units and Draw does not scale them, so the
    /// number cannot change by itself.
    /// </summary>
    const int Size = 128;

    /// <summary>
    /// The position is the tribe's number and becomes part of the name, Tribe0 to Tribe3.
    /// MemberBackdrops.Lands counts its four lands the same way, so the two orders must stay in
    /// step. A circle such as "a 13 13 0 1 0 0.1 0 Z" starts at its top and ends 0.1 to the side,
    /// because an arc that ends exactly where it starts draws nothing.
    /// </summary>
    static readonly (Color32 Color, string Shape)[][] Tribes =
    [
        [(Leaf, "M 50 106 Q 88 10 122 106 Z"), (Grass, "M 6 110 Q 44 -22 96 110 Z"), (Straw, "M 104 16 a 13 13 0 1 0 0.1 0 Z")],
        [(Fox, "M 10 110 Q 14 44 64 44 Q 114 44 118 110 Z"), (Bark, "M 42 110 V 90 A 22 22 0 0 1 86 90 V 110 Z"),
            (Leaf, "M 64 44 Q 34 40 34 12 Q 62 14 64 44 Z M 64 44 Q 70 16 96 18 Q 92 44 64 44 Z")],
        [(Bark, "M 56 118 V 88 H 72 V 118 Z"), (Pine, "M 64 8 L 94 46 H 82 L 110 94 H 18 L 46 46 H 34 Z")],
        [(Ember, "M 36 76 Q 44 22 96 14 Q 78 44 92 76 Z"),
            (Water, "M 8 72 Q 26 56 45 72 Q 64 88 83 72 Q 102 56 120 72 V 96 Q 120 112 104 112 H 24 Q 8 112 8 96 Z")],
    ];

    /// <summary>
    /// Eight signs, Trade0 to Trade7. New ones belong at the end, as an entry put in between would
    /// renumber those after it.
    /// </summary>
    static readonly (Color32 Color, string Shape)[][] Trades =
    [
        [(Slate, "M 8 62 H 116 V 82 Q 90 84 90 100 L 102 116 H 38 L 50 100 Q 50 84 8 62 Z"),
            (Leather, "M 52 26 L 112 38 L 110 49 L 50 38 Z"),
            (Iron, "M 32 8 L 60 14 L 52 54 L 24 48 Z")],
        [(Iron, "M 92 116 L 110 14 Q 118 8 119 18 Z"), (Plum, "M 24 32 H 76 V 100 H 24 Z"), (Rose, "M 24 56 L 76 48 V 68 L 24 76 Z"),
            (Earth, "M 12 18 H 88 V 32 H 12 Z M 12 100 H 88 V 114 H 12 Z")],
        [(Leaf, "M 78 50 Q 62 24 80 8 Q 92 24 88 40 Q 104 26 122 36 Q 108 58 84 56 Z"),
            (Ember, "M 14 116 Q 30 56 62 40 Q 90 42 92 68 Q 72 100 14 116 Z")],
        [(Straw, "M 40 40 Q 18 32 24 10 Q 34 26 50 28 Z M 88 40 Q 110 32 104 10 Q 94 26 78 28 Z"),
            (Chestnut, "M 36 44 Q 8 40 6 58 Q 22 70 36 62 Z M 92 44 Q 120 40 122 58 Q 106 70 92 62 Z"),
            (Snow, "M 34 90 Q 26 26 64 26 Q 102 26 94 90 Z"), (Rose, "M 50 80 H 78 A 18 18 0 0 1 78 116 H 50 A 18 18 0 0 1 50 80 Z"),
            (Ink, "M 50 56 a 3 3 0 1 0 0.1 0 Z M 78 56 a 3 3 0 1 0 0.1 0 Z M 54 96 v 4 M 74 96 v 4")],
        [(Cream, "M 38 120 L 48 52 H 80 L 90 120 Z"), (Brick, "M 44 54 L 64 28 L 84 54 Z"),
            (Straw, "M 64 52 L 16 26 L 30 8 Z M 64 52 L 96 8 L 112 24 Z M 64 52 L 112 78 L 98 96 Z M 64 52 L 32 96 L 16 80 Z")],
        [(Teal, "M 88 64 L 120 38 Q 112 64 120 90 Z M 44 40 Q 58 14 78 24 L 72 46 Z"), (Sky, "M 8 64 Q 50 10 98 64 Q 50 118 8 64 Z"),
            (Ink, "M 32 56 a 3 3 0 1 0 0.1 0 Z M 48 48 Q 56 64 48 80 Q 56 64 48 48")],
        [(Linen, "M 42 42 L 30 14 Q 56 24 82 14 L 70 42 Z"), (Leather, "M 42 40 H 70 Q 122 114 56 114 Q -10 114 42 40 Z"),
            (Gold, "M 96 72 a 23 23 0 1 0 0.1 0 Z")],
        [(Frost, "M 52 24 H 76 V 52 Q 118 76 96 108 Q 64 130 32 108 Q 10 76 52 52 Z"),
            (Mist, "M 27 80 Q 64 70 101 80 Q 104 96 96 108 Q 64 130 32 108 Q 24 96 27 80 Z"), (Leather, "M 48 8 H 80 V 26 H 48 Z")],
    ];

    /// <summary>A lark, a flute, a horn and a drum.</summary>
    static readonly (Color32 Color, string Shape)[][] Voices =
    [
        [(Brick, "M 100 36 L 122 32 L 104 46 L 120 54 L 100 56 Z"),
            (Spark, "M 8 60 L 50 66 Q 50 22 80 22 Q 108 24 104 60 Q 98 108 56 106 Q 22 100 8 60 Z"),
            (Marigold, "M 36 78 Q 62 66 78 72 Q 66 102 36 78 Z"), (Ink, "M 84 40 a 3 3 0 1 0 0.1 0 Z")],
        [(Meadow, "M 18 24 H 41 V 116 H 18 Z M 64 24 H 87 V 86 H 64 Z"), (Grass, "M 41 24 H 64 V 101 H 41 Z M 87 24 H 110 V 71 H 87 Z"),
            (Leather, "M 14 42 H 114 V 56 H 14 Z")],
        [(Gold, "M 8 62 L 18 56 Q 48 96 72 24 L 120 64 Q 50 140 8 62 Z"),
            (Chestnut, "M 72 24 Q 84 8 108 30 Q 128 52 120 64 Q 86 64 72 24 Z")],
        [(Brick, "M 16 50 H 112 V 96 Q 64 132 16 96 Z"), (Straw, "M 16 58 L 40 108 L 64 70 L 88 108 L 112 58 L 88 100 L 64 62 L 40 100 Z"),
            (Cream, "M 16 48 A 48 22 0 0 1 112 48 A 48 22 0 0 1 16 48 Z")],
    ];

    /// <summary>
    /// Both figures have the same head, a circle of radius 23 from y = 8 to 54, and differ in
    /// colour and in the body that begins at 62.
    /// </summary>
    static readonly (Color32 Color, string Shape)[][] Genders =
    [
        [(Teal, "M 30 62 H 98 L 84 120 H 44 Z"), (Teal, "M 64 8 a 23 23 0 1 0 0.1 0 Z")],
        [(Plum, "M 52 62 H 76 L 102 120 H 26 Z"), (Plum, "M 64 8 a 23 23 0 1 0 0.1 0 Z")],
    ];

    /// <summary>Setting out, imitating and leaving.</summary>
    static readonly (Color32 Color, string Shape)[][] Actions =
    [
        [(Leather, "M 24 10 H 36 V 120 H 24 Z"), (Brick, "M 36 16 Q 76 6 116 22 L 96 46 L 116 72 Q 76 56 36 68 Z")],
        [(Mist, "M 14 22 Q 64 40 114 22 Q 122 112 64 118 Q 6 112 14 22 Z"),
            (Ink, "M 32 60 Q 44 48 54 62 Z M 96 60 Q 84 48 74 62 Z M 44 86 Q 64 108 84 86 Z")],
        [(Leather, "M 26 118 V 48 A 38 38 0 0 1 102 48 V 118 Z"), (Gold, "M 84 68 a 7 7 0 1 0 0.1 0 Z")],
    ];

    /// <summary>
    /// The creation screens get tribes, voices, genders and the lands, which bring the large moon
    /// with them. The sprites come from two sheets, and so from two separate results of Make, but
    /// end up in one bundle.
    /// </summary>
    [Bundle("ui/charactermaker_common_tex")]
    static void DrawCreation(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        Add(sheet, "Tribe", Tribes);
        Add(sheet, "Voice", Voices);
        Add(sheet, "Gender", Genders);
        MemberBackdrops.AddLands(sheet);

        // Every stage loads these, for the page of tastes, but none of the others.
        var trades = new SpriteSheet();
        Add(trades, "Trade", Trades);
        // Names must differ across both sheets, since the joined list goes into the bundle as if
        // it were one. The prefixes see to that: Trade is used only on the second sheet.
        foreach (var (name, sprite) in sheet.Make().Sprites.Concat(trades.Make().Sprites)) bundle.Add(name, sprite);
    }

    /// <summary>
    /// Holds Action0 to Action2 beside the Wheel and Seat that AddSeats puts on the same sheet.
    /// </summary>
    [Bundle("ui/characterselect_common_tex")]
    static void DrawChoice(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        Add(sheet, "Action", Actions);
        MemberBackdrops.AddSeats(sheet);
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    /// <summary>
    /// Needs only Gender0 and Gender1, drawn again here from the table that the creation bundle
    /// uses.
    /// </summary>
    [Bundle("ui/shop_common_tex")]
    static void DrawForSmiths(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        Add(sheet, "Gender", Genders);
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    [Bundle("ui/monomaneui_common_tex")]
    static void DrawLooks(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        Add(sheet, "Tribe", Tribes);
        Add(sheet, "Action", Actions);
        // This moon comes from PastimeParts with its own size. It shares only its name with the
        // one that AddLands draws, and the two go into different bundles.
        sheet.Add("Moon", PastimeParts.MoonSize, PastimeParts.MoonSize, 0, PastimeParts.Moon);
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    /// <summary>
    /// Numbers start at 0, so Add(sheet, "Voice", Voices) gives Voice0 to Voice3. Each turn of the
    /// loop has its own shapes variable, so each delegate keeps the sign it was made for, whenever
    /// it is run. An empty table adds nothing.
    /// </summary>
    static void Add(SpriteSheet sheet, string name, (Color32 Color, string Shape)[][] signs)
    {
        foreach (var (number, shapes) in signs.Index()) sheet.Add($"{name}{number}", Size, Size, 0, canvas => Draw(canvas, shapes));
    }

    /// <summary>
    /// Each shape is inked as it comes, so a later one also covers the outline of those beneath it.
    /// That is why the order within a sign matters: a door must follow its wall.
    /// </summary>
    static void Draw(SKCanvas canvas, (Color32 Color, string Shape)[] shapes)
    {
        foreach (var (color, shape) in shapes) canvas.Inked(Shape(shape), color);
    }
}
