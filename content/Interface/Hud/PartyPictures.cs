using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The pictures of playing together: readiness, the arrows to members off the screen, and the clock of a spell.</summary>
static class PartyPictures
{
    /// <summary>In squares of 96, as the runes are.</summary>
    static readonly (string Spell, string Lines)[] SpellSigns =
    [
        ("Fire", ArtifactPictures.Runes[0].Sign),
        ("Frost", ArtifactPictures.Runes[1].Sign),
        ("Thunder", ArtifactPictures.Runes[2].Sign),
        ("Gravity", "M 48 28 V 56 M 36 45 L 48 57 L 60 45 M 32 67 H 64"),
        ("Holy", "M 48 28 L 54 42 L 68 48 L 54 54 L 48 68 L 42 54 L 28 48 L 42 42 Z"),
        ("Raise", ArtifactPictures.Runes[4].Sign),
        ("Haste", "M 32 32 L 46 48 L 32 64 M 50 32 L 64 48 L 50 64"),
        ("Slow", "M 35 30 H 61 L 35 66 H 61 Z"),
        ("Stop", "M 40 32 V 64 M 56 32 V 64"),
        ("Cure", ArtifactPictures.Runes[3].Sign),
        ("Clear", "M 30 41 Q 39 31 48 41 T 66 41 M 30 57 Q 39 47 48 57 T 66 57"),
        ("Skyvor", "M 42 46 A 10 10 0 1 0 42.1 46 M 52 42 L 66 28 M 57 50 L 67 40 M 44 38 L 54 28"),
    ];

    [Bundle("ui/together")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        foreach (var (seat, color) in HudPictures.SeatColors.Index()) sheet.Add($"Arrow{seat}", 150, 150, 0, c => Arrow(c, color));
        foreach (var (spell, lines) in SpellSigns)
            sheet.Add(spell, 72, 72, 0, c => c.Place(-31, -31, 1.4f, sign => sign.Stroke(Shape(lines), Palette.Ink, 5)));
        sheet.Add("Ready", 80, 72, 34, c => c.Inked(Box(3, 3, 77, 69, 30), Palette.Fern, 3));
        sheet.Add("Pressed", 96, 88, 38, c => c.Inked(Box(6, 10, 90, 80, 28), Mix(Palette.Fern, Palette.Paper, 0.5f)));
        sheet.Add("Dot", 24, 24, 0, c => c.Inked(Box(5, 5, 19, 19, 7), Palette.ParchmentEdge, 2));
        sheet.Add("DotChosen", 24, 24, 0, c => c.Inked(Box(2, 2, 22, 22, 10), Palette.Marigold, 2.5f));
        sheet.Add("ClockRim", 190, 190, 0, ClockRim);
        sheet.Add("Hub", 84, 84, 0, c => c.Inked(Box(3, 3, 81, 81, 39), Palette.Paper));
        sheet.Add("Hand", 28, 100, 0, c => c.Inked(Shape("M 14 4 L 23 96 H 5 Z"), Palette.Paper, 3));
        sheet.Add("HandLight", 64, 120, 0, c => c.Fill(Box(16, 14, 48, 108, 16), Palette.Snow, 1, blur: 7));
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    /// <summary>A round frame with a tip that points up.</summary>
    static void Arrow(SKCanvas canvas, Color32 color)
    {
        canvas.Inked(Box(25, 25, 125, 125, 50).Op(Shape("M 46 38 L 75 3 L 104 38 Z"), SKPathOp.Union), color);
        canvas.Fill(Box(36, 36, 114, 114, 39), Mix(color, Palette.Paper, 0.72f));
    }

    static void ClockRim(SKCanvas canvas)
    {
        var rim = Box(9, 9, 181, 181, 86);
        canvas.Stroke(rim, Palette.Ink, 14);
        canvas.Stroke(rim, Palette.Gold, 7);
    }
}
