using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The window of the minimap and the signs in it.</summary>
static class MinimapParts
{
    const int IconSize = 48;

    [Bundle("ui/minimap_common_tex")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("Paper", 128, 128, 0, c => c.Fill(Box(1, 1, 127, 127, 63), Mix(Palette.Parchment, Palette.ParchmentEdge, 0.6f)));
        sheet.Add("Window", 128, 128, 0, c => c.Fill(Box(2, 2, 126, 126, 62), Palette.Snow, blur: 0.7f));
        sheet.Add("Rim", 340, 340, 0, Rim);
        foreach (var (seat, color) in HudPictures.SeatColors.Index())
        {
            Icon($"Player{seat}", c => Member(c, color));
            Icon($"Arrow{seat}", c => c.Inked(Shape("M 7 10 Q 24 17 41 10 L 24 42 Z"), color));
        }
        Icon("Monster", c => Monster(c, "M 9 7 L 19 14 H 29 L 39 7 Q 46 41 24 41 Q 2 41 9 7 Z", Palette.Brick));
        Icon("Boss", c => Monster(c, "M 7 6 L 17 15 L 24 5 L 31 15 L 41 6 Q 47 43 24 43 Q 1 43 7 6 Z", Palette.Plum));
        Icon("Treasure", Treasure);
        Icon("MapGimmick", c => c.Inked(Shape("M 24 7 L 41 24 L 24 41 L 7 24 Z"), Palette.Mist));
        Icon("WorldMapJump", c => Way(c, Palette.Leaf));
        Icon("MapJump", c => Way(c, Palette.Sky));
        Icon("BossJump", c => Way(c, Palette.Ember));
        Icon("Shop", Shop);
        Icon("CloakRoom", CloakRoom);
        Icon("WaterGate", c => c.Inked(Shape("M 24 5 Q 39 24 38 30 A 14 13 0 0 1 10 30 Q 9 24 24 5 Z"), Palette.Water));
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);

        void Icon(string name, Action<SKCanvas> draw) => sheet.Add(name, IconSize, IconSize, 0, draw);
    }

    static void Rim(SKCanvas canvas)
    {
        var ring = Box(18, 18, 322, 322, 152);
        canvas.Stroke(ring, Palette.Ink, 18);
        canvas.Stroke(ring, Palette.Leather, 11);
        canvas.Stroke(ring, Palette.Linen, 2);
        canvas.Inked(Shape("M 170 3 L 183 28 L 170 23 L 157 28 Z"), Palette.Gold, 3);
    }

    static void Member(SKCanvas canvas, Color32 color)
    {
        canvas.Inked(Box(4, 4, 44, 44, 20), Palette.Snow);
        canvas.Fill(Box(11, 11, 37, 37, 13), color);
    }

    static void Monster(SKCanvas canvas, string head, Color32 color)
    {
        canvas.Inked(Shape(head), color);
        canvas.Stroke(Shape("M 16 25 L 20 28 M 32 25 L 28 28"), Palette.Glow, 5);
    }

    static void Treasure(SKCanvas canvas)
    {
        canvas.Inked(Shape("M 6 39 V 20 Q 6 10 16 10 H 32 Q 42 10 42 20 V 39 Z"), Palette.Gold);
        canvas.Stroke(Shape("M 6 23 H 42 M 24 21 V 29"), Palette.Ink, 4);
    }

    static void Way(SKCanvas canvas, Color32 color)
    {
        canvas.Inked(Shape("M 7 42 V 22 A 17 17 0 0 1 41 22 V 42 Z"), color);
        canvas.Fill(Shape("M 17 42 V 25 A 7 7 0 0 1 31 25 V 42 Z"), Palette.Ink);
    }

    static void Shop(SKCanvas canvas)
    {
        canvas.Inked(Box(11, 20, 37, 40, 2), Palette.Cream, 3);
        canvas.Inked(Shape("M 11 9 H 37 L 43 22 Q 37 29 30 22 Q 24 29 18 22 Q 11 29 5 22 Z"), Palette.Marigold, 3);
    }

    static void CloakRoom(SKCanvas canvas)
    {
        canvas.Inked(Box(9, 9, 39, 39, 3), Palette.Earth, 3);
        canvas.Stroke(Shape("M 10 10 L 38 38 M 38 10 L 10 38"), Palette.Ink, 2.5f);
    }
}
