/*
 * Draws round signs that show a player's state or an action on him, and files each sprite under
 * its own name. The signs share one method, Sign, which takes a colour and the path data of the
 * mark; LobbySigns calls it too.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>Where another player is, and what choosing him offers. Each differs in its shape too, not only in colour.</summary>
static class FriendSigns
{
    [Bundle("ui/friend_common_tex")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("Online", 64, 64, 0, c => Sign(c, Palette.Fern, "M 20 33 L 29 42 L 44 23"));
        sheet.Add("Playing", 64, 64, 0, c => Sign(c, Palette.Marigold, "M 21 21 L 43 43 M 43 21 L 21 43 M 19 35 L 29 45 M 45 35 L 35 45"));
        sheet.Add("Offline", 64, 64, 0, c => Sign(c, Palette.Stone, "M 23 23 H 41 L 23 41 H 41"));
        sheet.Add("Follow", 64, 64, 0, c => Sign(c, Palette.Teal, "M 19 32 H 45 M 32 19 V 45"));
        sheet.Add("Unfollow", 64, 64, 0, c => Sign(c, Palette.ParchmentEdge, "M 19 32 H 45"));
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    /// <summary>
    /// The mark is stroked, not filled, so open lines work. It should stay centred on (32, 32), the
    /// middle of a disc of radius 28, with room for its width of 6.
    /// </summary>
    public static void Sign(SKCanvas canvas, Color32 color, string strokes)
    {
        canvas.Inked(Box(4, 4, 60, 60, 28), color);
        canvas.Stroke(Shape(strokes), Palette.Paper, 6);
    }
}
