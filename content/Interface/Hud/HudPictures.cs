/*
 * Draws the HUD's sprites on one sheet and puts each into the bundle by its name. Draw sets names,
 * sizes and colours and leaves the drawing to small methods. Prompt and TouchButton take their
 * sign as an action, so one frame serves several signs; they place it as a drawing on a grid of 64
 * units.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The pictures of a stage's HUD: portraits, hearts, prompts and touch buttons.</summary>
static class HudPictures
{
    /// <summary>By seat; the minimap uses them too.</summary>
    public static readonly Color32[] SeatColors = [Palette.Teal, Palette.Marigold, Palette.Plum, Palette.Fern];

    /// <summary>
    /// Makes a new path at each use, on a grid of 48 units. Shade, border and fills share this
    /// outline, so they match when laid on each other.
    /// </summary>
    static SKPath Heart => Shape("M 24 43 C 3 27 2 17 6 11 C 11 4 20 5 24 13 C 28 5 37 4 42 11 C 46 17 45 27 24 43 Z");

    [Bundle("ui/hud")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        foreach (var (seat, color) in SeatColors.Index()) sheet.Add($"Seat{seat}", 168, 168, 0, c => Medallion(c, color));
        sheet.Add("HeartShade", 48, 48, 0, c => c.Fill(Heart, Mix(Palette.ParchmentEdge, Palette.Bark, 0.35f)));
        sheet.Add("HeartBorder", 48, 48, 0, c => c.Stroke(Heart, Palette.Ink, 3.5f));
        sheet.Add("HeartFill", 48, 48, 0, c => HeartFill(c, Mix(Palette.Brick, new(240, 50, 60), 0.55f)));
        sheet.Add("HeartPoisoned", 48, 48, 0, c => HeartFill(c, Mix(Palette.Mist, new(130, 50, 190), 0.55f)));
        sheet.Add("Unlinked", 64, 64, 0, Unlinked);
        // The corners end at 3 + 30 = 33, within the border of 34, which leaves 12 by 4 units in
        // the middle.
        sheet.Add("Plaque", 80, 72, 34, c => c.Inked(Box(3, 3, 77, 69, 30), Palette.Parchment, 3));
        // Only the sides have a border: the round corners of GaugeFrame end at 2 + 5 = 7.
        sheet.Add("GaugeFrame", 16, 32, new System.Numerics.Vector4(7, 0, 7, 0), GaugeFrame);
        sheet.Add("PromptOther", 128, 144, 0, c => Prompt(c, PadIcons.Named("！")));
        sheet.Add("PromptCarry", 128, 144, 0, c => Prompt(c, Lifting));
        sheet.Add("PromptTravel", 128, 144, 0, c => Prompt(c, Swirl));
        sheet.Add("MenuButton", 128, 128, 0, c => TouchButton(c, PadIcons.Named("メニュー")));
        sheet.Add("ZibButton", 128, 128, 0, c => TouchButton(c, PadIcons.Named("ジブ")));
        sheet.Add("ChatButton", 128, 128, 0, c => TouchButton(c, PadIcons.Named("チャット")));
        sheet.Add("SpecialButton", 128, 128, 0, c => TouchButton(c, Burst));
        sheet.Add("Start", 64, 64, 0, PadIcons.Named("PLUS_OR_OPTION"));
        sheet.AddKeyCap("Start", 64, 64, KeyCaps.For("PLUS_OR_OPTION"));
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    static void Medallion(SKCanvas canvas, Color32 color)
    {
        // The radius is half the width, which makes a circle. The inner one below has the same
        // middle, (84, 82), so the rim is even.
        var rim = Box(8, 6, 160, 158, 76);
        canvas.Shadow(rim, 3);
        canvas.Raised(rim, color, 6);
        canvas.Inked(Box(22, 20, 146, 144, 62), Mix(color, Palette.Paper, 0.72f), 3);
    }

    static void HeartFill(SKCanvas canvas, Color32 color)
    {
        canvas.Fill(Heart, color);
        canvas.Fill(Box(10, 11, 19, 19, 4), Palette.Snow, 0.6f);
    }

    public static void Unlinked(SKCanvas canvas)
    {
        canvas.Inked(Box(3, 3, 61, 61, 29), Palette.Paper);
        canvas.Stroke(Shape("M 20 44 V 38 M 32 44 V 30 M 44 44 V 20"), Palette.Slate, 7);
        // Drawn last, so that it crosses out the three bars.
        canvas.Stroke(Shape("M 14 14 L 50 50"), Palette.Brick, 6);
    }

    static void GaugeFrame(SKCanvas canvas)
    {
        canvas.Inked(Box(2, 2, 14, 30, 5), Palette.Parchment, 3);
        canvas.Fill(Box(6, 6, 10, 26, 1), Palette.Ink);
    }

    /// <summary>A balloon whose tip points down at the spot.</summary>
    static void Prompt(SKCanvas canvas, Action<SKCanvas> sign)
    {
        // Joined into one outline, or ink would run between balloon and tip. The tip begins at
        // 100, above the balloon's lower edge at 108, so the two overlap.
        var balloon = Box(10, 6, 118, 108, 42).Op(Shape("M 46 100 L 64 134 L 82 100 Z"), SKPathOp.Union);
        canvas.Shadow(balloon, 3);
        canvas.Inked(balloon, Palette.Paper);
        // At 1.2 a sign of 64 units grows to about 77, which puts its middle near (64, 57), that
        // of the balloon.
        canvas.Place(26, 19, 1.2f, sign);
    }

    static void TouchButton(SKCanvas canvas, Action<SKCanvas> sign)
    {
        var round = Box(8, 6, 120, 118, 56);
        canvas.Shadow(round, 3);
        canvas.Raised(round, Palette.Linen);
        // At 1.16 the sign is about 74 units wide, centred from side to side and some 3 units
        // above the middle of the circle.
        canvas.Place(27, 22, 1.16f, sign);
    }

    public static void Lifting(SKCanvas canvas)
    {
        canvas.Inked(Shape("M 32 3 L 50 22 H 39 V 36 H 25 V 22 H 14 Z"), Palette.Marigold, 3.5f);
        canvas.Inked(Shape("M 4 36 Q 10 32 15 41 Q 19 46 32 46 Q 45 46 49 41 Q 54 32 60 36 Q 58 61 32 61 Q 6 61 4 36 Z"),
            Palette.Peach, 3.5f);
    }

    static void Swirl(SKCanvas canvas)
    {
        var swirl = Shape("M 32 33 A 5 5 0 0 1 42 33 A 12 12 0 0 1 18 33 A 19 21 0 0 1 56 30 A 26 27 0 0 1 16 54");
        // The wide ink stroke goes first, so that 3 units of it show on each side of the narrower
        // one.
        canvas.Stroke(swirl, Palette.Ink, 11);
        canvas.Stroke(swirl, Palette.Crystal, 5);
    }

    static void Burst(SKCanvas canvas)
    {
        canvas.Inked(Shape("M 32 2 L 39 18 L 55 10 L 48 26 L 62 33 L 47 39 L 54 55 L 38 48 L 32 62 L 25 48 L 10 55 L 17 39 L 2 33 "
            + "L 16 26 L 9 10 L 25 18 Z"), Palette.Ember, 3.5f);
        // A disc about the middle of the star, (32, 33), drawn over its colour.
        canvas.Fill(Box(23, 24, 41, 42, 9), Palette.Glow);
    }
}
