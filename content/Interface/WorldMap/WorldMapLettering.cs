/*
 * Makes the world map's written pictures in two ways. Draw builds a bundle for one language, taken
 * from bundle.Variant, with a plate for each area's name and the endings that follow a year's
 * number; there the text itself is the sprite's name. AddDigits fills a sheet that WorldMapParts
 * owns, since digits are the same in every language. All letters pass through Write, whose y is
 * the baseline and not the top.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using Velmor.Game.WorldMap;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The pictures of the world map's HUD that hold writing: the plates of the areas, and the year's digits and endings.</summary>
static class WorldMapLettering
{
    const int PlateHeight = 104, PlateMargin = 84;
    const float PlateLetters = 46;
    const int DigitWidth = 68, DigitHeight = 96;

    [Bundle("ui/worldmapui_tex.{language}")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        var names = Areas.NamesIn(bundle.Variant);
        foreach (var name in names) AddPlate(sheet, name);
        // The order here is the order of yearModifiers. A language that isn't listed gets an empty
        // list and so no endings.
        string[] endings = bundle.Variant switch
        {
            "us" => ["st", "nd", "rd", "th"],
            "fr" => ["re", "e"],
            "gr" => ["."],
            "it" => ["°"],
            "sp" => ["er", "º"],
            _ => [],
        };
        foreach (var ending in endings) AddEnding(sheet, ending);

        var sprites = sheet.Make().Sprites;
        bundle.Add(nameof(WorldMapPictures), new WorldMapPictures
        {
            areaTextSprites = [.. names.Select(name => sprites[name])],
            yearModifiers = [.. endings.Select(ending => sprites[ending])],
        });
    }

    public static void AddDigits(SpriteSheet sheet)
    {
        for (var digit = 0; digit < 10; digit++)
        {
            // A for loop has a single digit variable, which all the lambdas would share; this copy
            // gives each picture its own text even if it is drawn after the loop has ended.
            var text = $"{digit}";
            sheet.Add($"Digit{digit}", DigitWidth, DigitHeight, 0, c => Write(c, text, DigitWidth / 2f, 88, 104, Palette.Brick));
        }
        var loop = Shape("M 64 64 C 48 40 16 40 16 64 C 16 88 48 88 64 64 C 80 40 112 40 112 64 C 112 88 80 88 64 64 Z");
        sheet.Add("Endless", 128, 128, 0, c => c.Stroke(loop, Palette.Brick, 13));
    }

    static void AddPlate(SpriteSheet sheet, string name)
    {
        using var font = Font(PlateLetters);
        // The board grows with the name: a text 200.7 wide gives 200 + 2 * 84 = 368. Write must
        // use the same font and size as measured here, or long names would no longer fit.
        var width = (int)font.MeasureText(name) + 2 * PlateMargin;
        sheet.Add(name, width, PlateHeight, 0, canvas =>
        {
            // A signpost's board.
            var board = Shape($"M 8 48 L 44 8 H {width - 26} Q {width - 8} 8 {width - 8} 26 V 72 Q {width - 8} 90 {width - 26} 90 H 44 Z");
            canvas.Shadow(board, 5);
            canvas.Raised(board, Palette.Parchment);
            canvas.Inked(Box(42, 39, 58, 55, 8), Palette.Gold, 3);
            Write(canvas, name, width / 2f + 14, 63, PlateLetters, Palette.Ink);
        });
    }

    static void AddEnding(SpriteSheet sheet, string ending)
    {
        // The degree sign hangs high above its baseline, so a baseline of 56, below the 40 high
        // picture, brings it into view. The Spanish º is another character and takes the second
        // branch.
        if (ending is "." or "°") sheet.Add(ending, 32, 40, 0, c => Write(c, ending, 16, ending == "." ? 34 : 56, 68, Palette.Brick));
        else sheet.Add(ending, 72, 60, 0, c => Write(c, ending, 2, 50, 58, Palette.Brick, SKTextAlign.Left));
    }

    static SKFont Font(float size) => new(InstalledFonts.Find("ExtraBold"), size);

    static void Write(SKCanvas canvas, string text, float x, float y, float size, Color32 color, SKTextAlign align = SKTextAlign.Center)
    {
        using var font = Font(size);
        using var paint = Drawing.Fill(color);
        canvas.DrawText(text, x, y, align, font, paint);
    }
}
