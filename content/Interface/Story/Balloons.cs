/*
 * Builds the sprites and text materials of dialogue windows. Draw collects the shapes in one
 * sheet, then adds each sprite to the bundle under its own name. After that it adds one LightInk
 * material for each message colour, read from the game's own colour table.
 */
using System.Numerics;
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>What dialogue windows are made of.</summary>
static class Balloons
{
    /// <summary>
    /// Gives LightInk0 to LightInk12; UIConstValues.tColor must have at least this many entries,
    /// because LightInk indexes it unchecked.
    /// </summary>
    const int MessageColorCount = 13;

    [Bundle("ui/message")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("Speech", 112, 112, 46, Speech);
        sheet.Add("Hint", 80, 80, 32, c => c.Fill(Box(2, 2, 78, 72, 24), Palette.Ink, 0.72f));
        sheet.Add("Tail", 44, 32, 0, Tail);
        sheet.Add("NamePlate", 72, 58, new Vector4(30, 0, 30, 0), c => c.Inked(Box(3, 3, 69, 55, 24), Palette.Brick));
        sheet.Add("Medallion", 128, 128, 0, c => c.Fill(Box(4, 4, 124, 124, 60), Mix(Palette.Sky, Palette.Paper, 0.45f)));
        sheet.Add("MedallionRim", 128, 128, 0, MedallionRim);
        sheet.Add("Bar", 8, 8, 0, c => c.Clear(SKColors.White));
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
        for (var color = 0; color < MessageColorCount; color++) bundle.Add($"LightInk{color}", LightInk(color));
    }

    static void Speech(SKCanvas canvas)
    {
        var balloon = Box(8, 5, 104, 100, 34);
        canvas.Shadow(balloon, 5, 0.3f);
        canvas.Fill(balloon, Palette.Paper, 0.94f);
        // The 18 wide stroke is centred on the outline and clipped to the balloon, so only its
        // inner half shows as shading. The ink line comes last to cover the clipped edge.
        canvas.Within(balloon, () => canvas.Stroke(balloon, Palette.Sand, 18, 0.8f, 4));
        canvas.Stroke(balloon, Palette.Ink, Outline);
    }

    /// <summary>Points to the left; its open end covers the balloon's line.</summary>
    static void Tail(SKCanvas canvas)
    {
        canvas.Fill(Shape("M 44 3 L 37 3 L 4 16 L 37 29 L 44 29 Z"), Mix(Palette.Paper, Palette.Sand, 0.6f));
        // This line stays open at x 38 while the fill runs on to 44, so no ink closes the end that
        // joins the balloon.
        canvas.Stroke(Shape("M 38 3 L 4 16 L 38 29"), Palette.Ink, Outline);
    }

    static void MedallionRim(SKCanvas canvas)
    {
        var rim = Box(7, 7, 121, 121, 57);
        // Gold 5 wide over ink 12 wide leaves 3.5 of ink on either side.
        canvas.Stroke(rim, Palette.Ink, 12);
        canvas.Stroke(rim, Palette.Gold, 5);
    }

    /// <summary>A message colour for letters that have no paper below them.</summary>
    static Material LightInk(int color)
    {
        var ink = new Material(TextMaterial.Shader);
        ink.SetColor(TextMaterial.FaceColor, UIConstValues.tColor[color].Face);
        ink.SetColor(TextMaterial.OutlineColor, UIConstValues.tColor[color].Outline);
        ink.SetFloat(TextMaterial.OutlineWidth, 0.35f);
        ink.SetFloat(TextMaterial.FaceDilate, 0.4f);
        return ink;
    }
}
