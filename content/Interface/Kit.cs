/*
 * Draws the shared interface pictures onto one sprite sheet and puts the result into the ui/kit
 * bundle. Draw passes the same sheet through three methods that fill it, then makes it into an
 * atlas, and only then are there sprites to add by name. An entry gives a name, a size, usually a
 * border, and a delegate that draws: a lambda, a method below, or one from Papers or PadIcons.
 * Coordinates are the sprite's own, with y growing downwards, and later strokes cover earlier
 * ones.
 */
using System.Numerics;
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The pictures that screens are built from: parchment and ink. The templates in ui/kit put them together.</summary>
static class Kit
{
    /// <summary>
    /// Plate, Thumb and Round are filled with it, and Dial mixes it into its face, so a change here
    /// alters four sprites.
    /// </summary>
    static readonly Color32 White = new(255, 255, 255);
    /// <summary>
    /// Left and right take 60 of a button's 96 units and leave 36 between them; the other two sides
    /// take 62 of 72 and leave 10. The rounded corners end at 3 + 24 = 27, inside the border.
    /// </summary>
    static readonly Vector4 ButtonBorder = new(30, 32, 30, 30);

    [Bundle("ui/kit")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        AddPapers(sheet);
        AddControls(sheet);
        AddSigns(sheet);
        // This must follow the three filling methods, since the atlas holds what the sheet has
        // been given by now.
        var atlas = sheet.WithKeyCaps().Make();
        bundle.Add("Kit", atlas);
        foreach (var (name, sprite) in atlas.Sprites) bundle.Add(name, sprite);
        // The set points at the same atlas. Sprites share the bundle's names with "Kit" and
        // "Keys", so no sprite should take either of those.
        bundle.Add("Keys", new SpriteSet { Atlas = atlas });
    }

    static void AddPapers(SpriteSheet sheet)
    {
        sheet.Add("Page", Papers.PageSize, Papers.PageSize, 128, Papers.Page);
        sheet.Add("Grain", Papers.GrainSize, Papers.GrainSize, 0, Papers.Grain);
        sheet.Add("Sheet", 128, 128, 44, Papers.Sheet);
        sheet.Add("Ribbon", 280, 112, new Vector4(100, 0, 100, 0), Papers.Ribbon);
        sheet.Add("Well", 96, 96, 36, Papers.Well);
        sheet.Add("Rule", 160, 20, new Vector4(40, 0, 40, 0), Papers.Rule);
        sheet.Add("Slip", 64, 64, 20, Slip);
        sheet.Add("Plate", 64, 64, 26, c => c.Fill(Box(1, 1, 63, 63, 22), White));
        sheet.Add("Weave", 48, 48, 0, Weave);
    }

    static void AddControls(SpriteSheet sheet)
    {
        // The three buttons have one box and one border and differ only in colour, so one can
        // replace another without the outline moving.
        sheet.Add("ButtonPlain", 96, 72, ButtonBorder, c => c.Raised(Box(3, 3, 93, 69, 24), Palette.Cream));
        sheet.Add("Button", 96, 72, ButtonBorder, c => c.Raised(Box(3, 3, 93, 69, 24), Palette.Marigold));
        sheet.Add("ButtonChosen", 96, 72, ButtonBorder, c => c.Raised(Box(3, 3, 93, 69, 24), Palette.Glow));
        sheet.Add("Tab", 96, 64, 28, c => c.Inked(Box(3, 3, 93, 61, 24), Palette.Linen, 3));
        sheet.Add("TabChosen", 96, 64, 28, c => c.Raised(Box(3, 3, 93, 61, 24), Mix(Palette.Brook, Palette.Teal, 0.15f), 6));
        sheet.Add("Frame", 112, 88, 42, Frame);
        // Groove and Filling share size, border and box, so a filling at full length covers its
        // groove exactly.
        sheet.Add("Groove", 48, 32, 15, c => c.Inked(Box(3, 3, 45, 29, 13), Palette.ParchmentEdge, 3));
        sheet.Add("Filling", 48, 32, 15, c => c.Inked(Box(3, 3, 45, 29, 13), Palette.Brick, 3));
        sheet.Add("Gauge", 340, 24, 0, c => c.Inked(Box(3, 3, 337, 21, 9), Palette.Brick, 3));
        sheet.Add("Thumb", 20, 32, new Vector4(9, 10, 9, 10), c => c.Fill(Box(1, 1, 19, 31, 9), White));
        sheet.Add("Knob", 56, 56, 0, c => c.Raised(Box(3, 3, 53, 53, 25), Palette.Paper, 6));
        sheet.Add("Box", 52, 52, 0, c => c.Inked(Box(4, 4, 48, 48, 12), Palette.Snow));
    }

    static void AddSigns(SpriteSheet sheet)
    {
        sheet.Add("Pointer", 72, 64, 0, Pointer);
        sheet.Add("Tick", 48, 48, 0, c => c.Stroke(Shape("M 9 25 L 20 37 L 40 11"), Palette.Brick, 9));
        sheet.Add("ArrowLeft", 56, 64, 0,
            c => c.Raised(Shape("M 8 26 L 38 6 Q 48 1 48 12 V 52 Q 48 63 38 58 L 8 38 Q 1 32 8 26 Z"), Palette.Marigold, 6));
        // ArrowLeft mirrored about the middle of the 56 units: each x becomes 56 - x, so 38 turns
        // into 18 and 1 into 55. Change both paths together.
        sheet.Add("ArrowRight", 56, 64, 0,
            c => c.Raised(Shape("M 48 26 L 18 6 Q 8 1 8 12 V 52 Q 8 63 18 58 L 48 38 Q 55 32 48 26 Z"), Palette.Marigold, 6));
        sheet.Add("Return", 56, 56, 0, Return);
        sheet.Add("Dial", 128, 128, 0, Dial);
        sheet.Add("Round", 128, 128, 0, c => c.Fill(Box(2, 2, 126, 126, 62), White));
        sheet.Add("Ring", 128, 128, 0, c => c.Stroke(Box(4, 4, 124, 124, 60), Palette.Ink, 5));
        foreach (var (name, color) in new[] { ("A", Palette.Fern), ("B", Palette.Brick), ("X", Palette.Dusk), ("Y", Palette.Marigold) })
            sheet.Add(name, 64, 64, 0, PadIcons.Button(name, color));
        sheet.Add("Start", 64, 64, 0, PadIcons.Named("PLUS_OR_OPTION"));
        // The name "Start" is given twice, once to a pad picture and once to a key cap, and both
        // are looked up by the same key.
        sheet.AddKeyCap("Start", 64, 64, KeyCaps.For("PLUS_OR_OPTION"));
        foreach (var name in new[] { "L", "R" }) sheet.Add(name, 64, 64, 0, PadIcons.Shoulder(name));
        sheet.Add("ARROW", 64, 64, 0, PadIcons.Named("ARROW"));
    }

    static void Slip(SKCanvas canvas)
    {
        // The shadow goes first. It ends at 63 and the paper at 60, so three units of it show
        // below the slip.
        canvas.Fill(Box(3, 4, 61, 63, 15), Palette.Earth, 0.45f);
        canvas.Fill(Box(3, 2, 61, 60, 15), Palette.Paper);
        canvas.Stroke(Box(3, 2, 61, 60, 15), Palette.ParchmentEdge, 2.5f);
    }

    /// <summary>The cursor's frame. It reaches ten units beyond its control, and covers it.</summary>
    static void Frame(SKCanvas canvas)
    {
        var frame = Box(11, 11, 101, 77, 24);
        canvas.Stroke(frame, Palette.Gold, 13, 0.95f, 2.5f);
        canvas.Raised(frame, Mix(Palette.Marigold, Palette.Glow, 0.42f));
    }

    /// <summary>The cursor's arrow: a pale rim keeps it apart from any ground.</summary>
    /// <summary>The arrow of the button that leads back.</summary>
    public static void Return(SKCanvas canvas) =>
        canvas.Stroke(Shape("M 21 8 L 8 20 L 21 32 M 9 20 H 34 A 13 13 0 0 1 34 46 H 24"), Palette.Ink, 7);

    static void Pointer(SKCanvas canvas)
    {
        // The rim is stroked first and 12 wide. The raised arrow then hides its inner half, which
        // leaves about 6 units of paper colour around the outline.
        var arrow = Shape("M 12 9 Q 40 17 63 31 Q 40 45 12 53 Q 24 31 12 9 Z");
        canvas.Stroke(arrow, Palette.Paper, 12);
        canvas.Raised(arrow, Palette.Brick, 7);
    }

    static void Dial(SKCanvas canvas)
    {
        canvas.Inked(Box(5, 5, 123, 123, 59), Palette.Marigold);
        canvas.Fill(Box(31, 31, 97, 97, 33), Mix(Palette.Marigold, White, 0.4f));
    }

    static void Weave(SKCanvas canvas)
    {
        // The tile joins itself on all sides: the diamond touches the middle of each edge, and
        // each corner holds a quarter of a dot of radius 4, which three neighbouring tiles
        // complete.
        canvas.Fill(Box(0, 0, 48, 48, 0), Palette.Parchment);
        canvas.Stroke(Shape("M 0 24 L 24 0 L 48 24 L 24 48 Z"), Palette.ParchmentEdge, 3);
        canvas.Fill(Box(20, 20, 28, 28, 4), Palette.Brick);
        foreach (var (x, y) in new[] { (0, 0), (48, 0), (0, 48), (48, 48) })
            canvas.Fill(Box(x - 4, y - 4, x + 4, y + 4, 4), Palette.Marigold);
    }
}
