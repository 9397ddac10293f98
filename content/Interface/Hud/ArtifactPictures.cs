/*
 * Draws artifacts and crystals on one sprite sheet and puts each sprite into the bundle under its
 * own name. A picture is a coloured outline with ink lines on top, both written as SVG path text
 * on a grid of 96 units. The numbers in the names come from the order of the tables, Kinds first
 * and then Runes, so an entry inserted in the middle renames those after it.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The pictures of recent finds: eight kinds of artifacts, eight runes, and the crystals that hold a likeness.</summary>
static class ArtifactPictures
{
    const int Size = 96;
    /// <summary>
    /// The names run from Crystal0 to Crystal34.
    /// </summary>
    const int Crystals = 35;

    /// <summary>In the order in which the panel asks for them: a shape, its colour, and what is drawn on it.</summary>
    static readonly (string Body, Color32 Color, string Lines)[] Kinds =
    [
        ("M 36 46 Q 26 10 48 10 Q 70 10 60 46 L 78 62 V 84 H 18 V 62 Z", Palette.Iron, "M 18 64 H 78 M 37 46 H 59"), // seal
        // horn
        ("M 10 22 Q 26 58 62 32 L 70 18 Q 92 40 84 70 L 70 66 Q 16 88 10 22 Z", Palette.Straw, "M 62 32 Q 72 48 70 66 M 32 43 L 27 65"),
        ("M 20 12 H 78 V 84 H 26 Q 18 84 18 76 Z", Palette.Dusk, "M 30 12 V 70 M 19 72 H 78 M 54 28 L 64 41 L 54 54 L 44 41 Z"), // book
        // satchel
        ("M 16 34 Q 16 22 28 22 H 68 Q 80 22 80 34 L 84 82 H 12 Z", Palette.Leather, "M 16 44 Q 48 68 80 44 M 34 22 Q 48 0 62 22"),
        // locket
        ("M 48 88 C 10 62 14 36 32 34 Q 44 34 48 44 Q 52 34 64 34 C 82 36 86 62 48 88 Z", Palette.Rose, "M 48 42 L 26 8 M 48 42 L 70 8"),
        ("M 14 74 Q 26 64 26 42 A 22 26 0 0 1 70 42 Q 70 64 82 74 Z", Palette.Gold, "M 40 76 Q 48 92 56 76 M 48 16 V 8"), // bell
        ("M 22 76 Q 16 22 82 10 Q 82 68 22 76 Z", Palette.Brook, "M 12 88 L 62 32"), // feather
        ("M 22 12 H 74 Q 76 50 54 58 V 74 L 68 86 H 28 L 42 74 V 58 Q 20 50 22 12 Z", Palette.Fox, "M 23 28 H 73"), // cup
    ];

    /// <summary>Fire, ice, thunder, healing, life, moon, clear and sun.</summary>
    internal static readonly (Color32 Color, string Sign)[] Runes =
    [
        (Palette.Ember, "M 48 28 Q 68 54 56 66 H 40 Q 28 54 42 44 Z"),
        (Palette.Frost, "M 48 28 V 68 M 31 38 L 65 58 M 65 38 L 31 58"),
        (Palette.Spark, "M 54 27 L 38 50 H 58 L 42 70"),
        (Palette.Meadow, "M 48 31 V 65 M 31 48 H 65"),
        (Palette.Rose, "M 48 70 V 48 Q 32 48 32 32 Q 48 32 48 48 Q 48 32 64 32 Q 64 48 48 48"),
        (Palette.Mist, "M 56 29 A 20 20 0 1 0 64 61 A 18 18 0 0 1 56 29"),
        (Palette.Sky, "M 30 41 Q 39 31 48 41 T 66 41 M 30 57 Q 39 47 48 57 T 66 57"),
        (Palette.Marigold, "M 38 48 A 10 10 0 1 1 38 49 M 48 26 V 29 M 48 67 V 70 M 26 48 H 29 M 67 48 H 70"),
    ];

    /// <summary>
    /// There are fewer colours than crystals, so Draw goes round the list: crystal 9 is Fox again,
    /// and crystal 34 is Frost.
    /// </summary>
    static readonly Color32[] CrystalColors =
        [Palette.Fox, Palette.Iron, Palette.Sky, Palette.Earth, Palette.Snow, Palette.Gold, Palette.Mist, Palette.Frost, Palette.Crystal];

    [Bundle("ui/recentartifacts")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        foreach (var (index, kind) in Kinds.Index()) Add($"Artifact{index}", kind.Body, kind.Color, kind.Lines);
        // The runes carry on the count after the kinds, from Artifact8 to Artifact15, and share
        // one outline; only colour and sign differ.
        foreach (var (index, rune) in Runes.Index())
            Add($"Artifact{Kinds.Length + index}", "M 30 10 L 68 8 L 84 34 L 78 80 L 40 88 L 14 70 L 14 30 Z", rune.Color, rune.Sign);
        // The arc of the head ends one unit away from its start, because SVG leaves out an arc
        // whose two ends are the same point.
        for (var index = 0; index < Crystals; index++)
            Add($"Crystal{index}", "M 48 5 L 78 28 V 68 L 48 91 L 18 68 V 28 Z", CrystalColors[index % CrystalColors.Length],
                "M 39 38 A 9 9 0 1 1 39 39 M 33 66 Q 48 44 63 66");
        // The sprites are taken only after the last Add, since Make turns the sheet as a whole
        // into sprites.
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);

        void Add(string name, string body, Color32 color, string lines) => sheet.Add(name, Size, Size, 0, (SKCanvas canvas) =>
        {
            canvas.Raised(Shape(body), color, 5);
            // The lines go on second, or the body would cover them.
            canvas.Stroke(Shape(lines), Palette.Ink, 4);
        });
    }
}
