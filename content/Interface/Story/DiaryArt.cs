/*
 * Draws the diary's landscapes, portraits and bookmark, and converts its table of entries into an
 * asset. Draw paints each sight and model once into a sheet, then builds the DiaryPictures arrays
 * by looking the sprites up by name. The arrays follow the order of the tables above, so moving an
 * entry changes which picture a number means. Rows works independently and fills another bundle.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using Velmor.Game.Caravan;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The diary's pictures and portraits, and the rows that tell which page has which.</summary>
static class DiaryArt
{
    const int Width = 480, Height = 320;
    const int PortraitSize = 256;

    /// <summary>The <see cref="Sights"/> that pages show, by picture number: the dungeons, the road (14), then the towns.</summary>
    static readonly int[] Pictures = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, Sights.Road, 31, 32, 33, 34, 35, 36, 39, 40];

    /// <summary>The picture number of each episode.</summary>
    static readonly int[] Episodes = [14, 15, 0, 19, 17, 21, 16, 6, 20, 4, 12, 3, 18, 8, 5, 22];

    /// <summary>The models of those who are told of, by name number.</summary>
    static readonly string[] Portraits = ["n101", "n102", "n103", "n104", "n107", "n109", "n108", "n111", "n113", "m001", "m002", "m004"];

    [Bundle("ui/diary_common_tex")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        foreach (var sight in Pictures) sheet.Add($"Sight{sight}", Width, Height, 0, canvas => Landscape(canvas, Sights.All[sight]));
        foreach (var model in Portraits.Distinct())
        {
            // The portrait is made at the sprite's size, so Medallion can draw it unscaled at (0,
            // 0). Being declared inside the loop, it stays tied to its own drawing action.
            var portrait = Faces.Image(Portrait.Of(bundle.Get<Template>($"{model}:{model}"), PortraitSize));
            sheet.Add(model, PortraitSize, PortraitSize, 0, canvas => Medallion(canvas, portrait));
        }
        sheet.Add("Bookmark", 96, 240, 0, Bookmark);
        var sprites = sheet.Make().Sprites;
        bundle.Add("Bookmark", sprites["Bookmark"]);
        // Episodes holds positions in Pictures, not sight numbers: the second episode has 15,
        // Pictures[15] is 31, and so it gets "Sight31". Inserting into the middle of Pictures
        // would shift the episodes after it.
        bundle.Add("Pictures", new DiaryPictures
        {
            allEntryImages = [.. Pictures.Select(sight => sprites[$"Sight{sight}"])],
            episodeImages = [.. Episodes.Select(picture => sprites[$"Sight{Pictures[picture]}"])],
            characterProfileImages = [.. Portraits.Select(model => sprites[model])],
        });
    }

    [Bundle("resources")]
    static void Rows(BundleMaker bundle)
    {
        // Only the rows themselves are stored; the keys of the table are dropped.
        var rows = EpisodeEntryIdsAsset.ReadTable(bundle.ReadText("ui/diary_common_data/episode_entry_ids.csv"));
        bundle.Add("EpisodeEntryIds", new EpisodeEntryIdsAsset { DiaryEntryMasterDataList = [.. rows.Values] });
    }

    static void Landscape(SKCanvas canvas, Sights.Sight sight)
    {
        var frame = Box(4, 4, Width - 4, Height - 4, 22);
        // Layers go from back to front: sky, sun, pale far hills, near ground, trees, then the
        // sight itself. The near ground reaches beyond the frame, so the clip hides its ink line
        // at the sides and bottom.
        canvas.Within(frame, () =>
        {
            canvas.Fill(frame, Mix(Palette.Sky, Palette.Paper, 0.55f));
            canvas.Fill(Shape(Sights.Disc(404, 66, 30)), Palette.Glow);
            canvas.Fill(Shape("M 0 200 Q 90 130 200 190 Q 350 120 480 180 V 320 H 0 Z"), Mix(sight.Ground, Palette.Paper, 0.55f));
            canvas.Inked(Shape("M -8 246 Q 240 206 488 246 V 330 H -8 Z"), sight.Ground, 3);
            canvas.Place(52, 256, 1.3f, c => Sights.Tree(c, Palette.Leaf));
            canvas.Place(432, 262, 1.1f, c => Sights.Tree(c, Palette.Fern));
            canvas.Place(Width / 2f, 276, 2.1f, sight.Draw);
        });
        // Drawn outside the clip, which would otherwise cut off the outer half of the line.
        canvas.Stroke(frame, Palette.Ink, Outline);
    }

    static void Medallion(SKCanvas canvas, SKImage portrait)
    {
        var ring = Box(4, 4, PortraitSize - 4, PortraitSize - 4, PortraitSize / 2);
        canvas.Fill(ring, Palette.Linen);
        canvas.Within(ring, () => canvas.DrawImage(portrait, 0, 0));
        canvas.Stroke(ring, Palette.Ink, Outline);
    }

    static void Bookmark(SKCanvas canvas)
    {
        canvas.Inked(Shape("M 6 4 H 90 V 234 L 48 200 L 6 234 Z"), Palette.Teal);
        // The gold lines stop at y 208, above the slanted lower edge, which is at about y 225
        // where x is 17.
        canvas.Stroke(Shape("M 17 8 V 208 M 79 8 V 208"), Palette.Gold, 3);
        canvas.Inked(Shape("M 34 134 L 68 156 L 34 178 Z"), Palette.Glow, 3);
    }
}
