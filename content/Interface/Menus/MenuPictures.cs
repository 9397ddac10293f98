/*
 * Draws the sprites of two bundles, one for the pause menu and one for the ring of commands, with
 * the strokes that Pen provides. Both bundle methods fill a sheet with names, sizes and drawing
 * callbacks, then pass it to Add, which makes the atlas and files it with its sprites. The
 * coordinates in the callbacks are fixed numbers that suit the size given beside the name, so the
 * two have to change together.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>What the pause menu and the ring of commands need beside the kit.</summary>
static class MenuPictures
{
    [Bundle("ui/menu")]
    static void DrawMenu(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        // The radius of 52 is half the box's side of 104, which turns the rounded box into a
        // circle.
        sheet.Add("Medallion", 112, 112, 0, c => c.Raised(Box(4, 4, 108, 108, 52), Palette.Linen));
        sheet.Add("MedallionLit", 112, 112, 0, c => c.Raised(Box(4, 4, 108, 108, 52), Palette.Glow));
        sheet.Add("Slip", 64, 64, 20, c => Slip(c, Palette.Paper, 0.42f));
        sheet.Add("SlipChosen", 64, 64, 20, c => Slip(c, Palette.Glow, 1));
        sheet.Add("Action", 96, 72, 30, ActionButton);
        sheet.Add("Worn", 44, 44, 0, Worn);
        sheet.Add("ArmsDovran", 128, 148, 0, c => Arms(c, Palette.Fern, Wheel));
        sheet.Add("ArmsPimsy", 128, 148, 0, c => Arms(c, Palette.Brick, Acorn));
        sheet.Add("ArmsOska", 128, 148, 0, c => Arms(c, Palette.Dusk, Moon));
        sheet.Add("ArmsVarlin", 128, 148, 0, c => Arms(c, Palette.Teal, Waves));
        Add(bundle, sheet);
    }

    [Bundle("ui/ring")]
    static void DrawRing(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("Dish", 340, 104, 0, Dish);
        sheet.Add("LampOn", 28, 28, 0, c => Lamp(c, Palette.Spark));
        sheet.Add("LampOff", 28, 28, 0, c => Lamp(c, Palette.Bark));
        Add(bundle, sheet);
    }

    /// <summary>
    /// Make runs once, so that the atlas and the sprites filed beside it come from the same result.
    /// </summary>
    static void Add(BundleMaker bundle, SpriteSheet sheet)
    {
        var atlas = sheet.Make();
        bundle.Add("Pictures", atlas);
        foreach (var (name, sprite) in atlas.Sprites) bundle.Add(name, sprite);
    }

    /// <summary>A row lets the ground shine through, so that it stays warm when it is greyed.</summary>
    static void Slip(SKCanvas canvas, Color32 color, float alpha)
    {
        canvas.Fill(Box(2, 2, 62, 62, 15), color, alpha);
        canvas.Stroke(Box(2, 2, 62, 62, 15), Palette.ParchmentEdge, 2.5f);
    }

    static void ActionButton(SKCanvas canvas)
    {
        canvas.Fill(Box(3, 3, 93, 69, 24), Palette.Paper, 0.55f);
        canvas.Stroke(Box(3, 3, 93, 69, 24), Palette.Ink, Outline);
    }

    static void Worn(SKCanvas canvas)
    {
        canvas.Inked(Box(3, 3, 41, 41, 19), Palette.Teal, 3);
        canvas.Stroke(Shape("M 13 23 L 20 30 L 31 15"), Palette.Snow, 5);
    }

    static void Arms(SKCanvas canvas, Color32 field, Action<SKCanvas> charge)
    {
        var shield = Shape("M 64 4 Q 92 18 122 14 Q 126 114 64 144 Q 2 114 6 14 Q 36 18 64 4 Z");
        canvas.Fill(shield, field);
        // The clip keeps the inner 10 of this 20 wide stroke. The ink line drawn next covers 2 of
        // those, which leaves a gold rim of 8.
        canvas.Within(shield, () => canvas.Stroke(shield, Palette.Gold, 20));
        canvas.Stroke(shield, Palette.Ink, Outline);
        // The charge is drawn last and without a clip, so its own coordinates must keep it within
        // the rim.
        charge(canvas);
    }

    static void Wheel(SKCanvas canvas)
    {
        // Rim, spokes and hub share the centre (64, 68). The hub comes last to cover the crossing
        // of the spokes.
        canvas.Stroke(Box(36, 40, 92, 96, 28), Palette.Cream, 8);
        canvas.Stroke(Shape("M 64 40 V 96 M 40 54 L 88 82 M 88 54 L 40 82"), Palette.Cream, 5);
        canvas.Inked(Box(56, 60, 72, 76, 8), Palette.Gold, 3);
    }

    static void Acorn(SKCanvas canvas)
    {
        canvas.Stroke(Shape("M 64 44 Q 64 34 71 30"), Palette.Ink, 5);
        canvas.Inked(Shape("M 43 64 H 85 Q 86 98 64 110 Q 42 98 43 64 Z"), Palette.Cream, 3);
        // The cap reaches down to 68 while the nut starts at 64, so drawing it last hides the
        // joint and the foot of the stem.
        canvas.Inked(Shape("M 36 68 Q 36 42 64 42 Q 92 42 92 68 Z"), Palette.Gold, 3);
    }

    static void Moon(SKCanvas canvas)
    {
        // The outer arc goes the long way round and the inner one cuts the hollow. The tips lie
        // about 59 apart, so the inner radius of 30 is barely above the least that can span them.
        canvas.Inked(Shape("M 66 36 A 34 34 0 1 0 94 88 A 30 30 0 0 1 66 36 Z"), Palette.Cream, 3);
        canvas.Fill(Shape("M 84 44 L 88 55 L 99 59 L 88 63 L 84 74 L 80 63 L 69 59 L 80 55 Z"), Palette.Spark);
    }

    static void Waves(SKCanvas canvas)
    {
        canvas.Inked(Box(51, 32, 77, 58, 13), Palette.Gold, 3);
        // Each "t" mirrors the bend before it, so crests and troughs alternate every 16 units. The
        // lower row starts with a trough.
        canvas.Stroke(Shape("M 32 76 q 8 -12 16 0 t 16 0 t 16 0 t 16 0 M 40 98 q 8 12 16 0 t 16 0 t 16 0"), Palette.Cream, 7);
    }

    static void Dish(SKCanvas canvas)
    {
        var dish = Box(6, 6, 334, 96, 45);
        canvas.Fill(dish, Palette.Ink, 0.72f);
        // Gold of width 4 over ink of width 10 leaves 3 of ink showing on either side.
        canvas.Stroke(dish, Palette.Ink, 10);
        canvas.Stroke(dish, Palette.Gold, 4);
    }

    static void Lamp(SKCanvas canvas, Color32 color) => canvas.Inked(Shape("M 14 2 L 26 14 L 14 26 L 2 14 Z"), color, 3);
}
