/*
 * Turns a place's layout into its minimap sprite and packs it with the offset that belongs to it.
 * Pack finds the layout from the bundle's name, sets up the canvas so that the rest can draw in
 * units of the place, then draws the land and the props over it. DrawLand gets its shapes from
 * AreaOf and its colours from ColorOf, which samples the same Ground.At that colours the place.
 */
using System.Numerics;
using SkiaSharp;
using Velmor.Content.Interface;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Places;
using Velmor.Engine;
using Velmor.Game.Hud;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Places;

/// <summary>Draws the minimap of a place from its layout: where one can walk, the water, and what stands in the way.</summary>
static class MinimapPicture
{
    const string Prefix = "minimap_";

    /// <summary>Room for the ink around the land, in units of the place.</summary>
    const float Margin = 4;

    public static void Pack(BundleMaker bundle)
    {
        // For ui/minimap_stg001map001 this is minimap_stg001map001, and the layout is
        // maps/stg001map001.layout. The class is written with its namespace because Path alone
        // means the ground of that name here.
        var name = System.IO.Path.GetFileName(bundle.Bundle);
        var file = $"maps/{name[Prefix.Length..]}.layout";
        var layout = Layout.Parse(file, bundle.ReadText(file));
        var scale = name == Prefix + MiniMapController.VillageMap ? MiniMapController.VillageScale : MiniMapController.DefaultScale;
        var corner = layout.Corner - new Vector2(Margin);
        var size = (layout.Size + new Vector2(2 * Margin)) * scale;

        var sheet = new SpriteSheet();
        // The cast drops fractions, so one pixel is added to keep the last strip. A land 100 wide
        // at scale 2 gives (100 + 8) * 2 + 1 = 217.
        sheet.Add(name, (int)size.X + 1, (int)size.Y + 1, 0, canvas =>
        {
            // Scale has to come before the shift: the canvas then moves points in units of the
            // place first and enlarges them afterwards.
            canvas.Scale(scale);
            canvas.Translate(-corner.X, -corner.Y);
            DrawLand(canvas, layout);
            foreach (var prop in layout.Props) DrawProp(canvas, prop);
        });
        bundle.Add(name, new MinimapAsset { texture = sheet.Make().Sprites[name], pointOffset = new Vector2(-corner.X, corner.Y) * scale });
    }

    static void DrawLand(SKCanvas canvas, Layout layout)
    {
        var open = AreaOf(layout, ground => !ground.Closed);
        var grounds = Cells(layout).Select(cell => layout[cell.Column, cell.Row]).Distinct().ToList();
        // Closed water and lava are drawn first, so that the land and its outline lie over their
        // edges. Other closed grounds are left blank.
        foreach (var water in grounds.Where(ground => ground.Closed && ground is Water or Lava))
            canvas.Fill(AreaOf(layout, ground => ground == water), ColorOf(water));

        // Corners are rounded for each ground by itself, which leaves small gaps where grounds
        // meet. This first fill shows through there instead of nothing. It needs at least one open
        // ground, or First throws.
        canvas.Fill(open, ColorOf(grounds.First(ground => !ground.Closed)));
        canvas.Within(open, () =>
        {
            foreach (var each in grounds.Where(ground => !ground.Closed))
            {
                var area = AreaOf(layout, ground => ground == each);
                canvas.Fill(area, ColorOf(each));
                if (each.Steep) canvas.Stroke(area, Palette.FadedInk, 1.5f);
            }
        });
        canvas.Stroke(open, Palette.Bark, 3);
    }

    static void DrawProp(SKCanvas canvas, Prop prop)
    {
        canvas.Save();
        canvas.Translate(prop.At.X, prop.At.Y);
        canvas.RotateDegrees(-prop.Facing);
        switch (prop)
        {
            case House house:
                var roof = Box(-house.Width / 2, -house.Depth / 2, house.Width / 2, house.Depth / 2, 3);
                canvas.Fill(roof, Washed(house.Roof));
                canvas.Stroke(roof, Palette.Bark, 2);
                // The ridge of the roof. Invariant keeps a point in numbers such as 7.5, where
                // some cultures would write a comma and spoil the path.
                canvas.Stroke(Shape(FormattableString.Invariant($"M {-house.Width / 2} 0 h {house.Width}")), Palette.Bark, 1.5f);
                break;
            // The corner radius is half the side, so this box is a circle.
            case Tree or Fir: canvas.Fill(Box(-7, -7, 7, 7, 7), Palette.Pine, 0.4f); break;
            case Boulder or Pillar or Well or Wagon or Tent: canvas.Fill(Box(-6, -6, 6, 6, 4), Palette.FadedInk, 0.35f); break;
        }
        canvas.Restore();
    }

    static IEnumerable<(int Column, int Row)> Cells(Layout layout) =>
        Enumerable.Range(0, layout.Columns * layout.Rows).Select(cell => (cell % layout.Columns, cell / layout.Columns));

    /// <summary>The letters of these grounds as one shape with round corners.</summary>
    static SKPath AreaOf(Layout layout, Func<Ground, bool> belongs)
    {
        using var region = new SKRegion();
        foreach (var (column, row) in Cells(layout).Where(cell => belongs(layout[cell.Column, cell.Row])))
            region.Op(SKRectI.Create(column, row, 1, 1), SKRegionOperation.Union);
        using var outline = region.GetBoundaryPath() ?? new SKPath();
        // The region counts in whole cells. It is scaled to units of the place before rounding,
        // because the corner radius is given in those units.
        outline.Transform(SKMatrix.CreateScaleTranslation(Layout.Cell, Layout.Cell, layout.Corner.X, layout.Corner.Y));
        using var rounding = new SKPaint { PathEffect = SKPathEffect.CreateCorner(Layout.Cell) };
        return rounding.GetFillPath(outline);
    }

    static Color32 ColorOf(Ground ground)
    {
        const int Samples = 64;
        var sum = Vector4.Zero;
        // Averages 64 spread points, so patches and flowers count by their share. An edge of 0.4
        // stays clear of the border colours.
        for (var i = 0; i < Samples; i++) sum += ground.At(new(i * 13, i * 7), edge: 0.4f);
        sum /= Samples;
        return Washed(new Color(sum.X, sum.Y, sum.Z));
    }

    /// <summary>Pale, so that the icons stand out.</summary>
    static Color32 Washed(Color color) => Mix((Color32)color, Palette.Paper, 0.4f);
}
