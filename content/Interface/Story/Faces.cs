/*
 * Renders portraits from the character models and files them under the names by which faces are
 * looked up. Draw settles a model for each face number, draws each model once, and lets several
 * atlas names share one sprite. DrawLookAlikes makes larger framed portraits for a separate
 * bundle. Both convert the rendered pixels through Image, which DiaryArt uses too.
 */
using System.Runtime.InteropServices;
using SkiaSharp;
using Velmor.Content.People;
using Velmor.ContentBuilder;
using Velmor.Engine;
using Velmor.Game.Menus;

namespace Velmor.Content.Interface;

/// <summary>The round pictures of people beside their names and words. They are drawn from the models themselves.</summary>
static class Faces
{
    const int Size = 96;

    /// <summary>People with a face of their own, by its number; the party's looks come before them in rows of four.</summary>
    static readonly (int Face, string Model)[] Known =
    [
        (39, "n101"), (34, "n102"), (35, "n103"), (36, "n104"), (71, "n105"), (79, "n106"), (38, "n110"),
        (66, "n915"), (67, "n915"), (68, "n915"), (69, "n915"), (70, "n915"), (101, "n915"),
        (90, "m001"), (91, "m002"), (92, "m003"), (93, "m005"),
        (112, "c104"), (113, "c204"), (114, "c304"), (115, "c404"), (116, "c504"), (117, "c604"), (118, "c704"), (119, "c804"),

        // A member's relatives, tribe by tribe.
        (33, "c104"), (41, "c204"), (32, "c102"), (40, "c201"), (37, "c101"), (47, "c200"),
        (73, "c303"), (74, "c403"), (49, "c304"), (55, "c404"), (54, "c301"), (56, "c401"),
        (75, "c504"), (76, "c601"), (57, "c503"), (60, "c604"), (58, "c502"), (61, "c602"),
        (77, "c703"), (78, "c803"), (62, "c704"), (64, "c804"), (63, "c701"), (65, "c801"),
    ];

    [Bundle("ui/uicommonresource_common_tex")]
    static void Draw(BundleMaker bundle)
    {
        // For an unlisted number Array.Find returns a default tuple whose Model is null, so Look
        // decides: face 5 gives "c201", and face 48 wraps round to "c500". A number listed twice
        // would take its first entry.
        var models = Enumerable.Range(0, 120).Select(face => Array.Find(Known, k => k.Face == face).Model ?? Look(face)).ToList();
        var sheet = new SpriteSheet();
        // Union drops repeats, so "n915" is drawn once although six numbers use it.
        foreach (var model in models.Union(LookAlikes.Models.Select(look => $"c{look}")))
        {
            var portrait = Image(Portrait.Of(bundle.Get<Template>($"{model}:{model}"), Size));
            sheet.Add(model, Size, Size, 0, canvas => canvas.DrawImage(portrait, 0, 0));
        }
        var drawn = sheet.Make();
        var faces = Enumerable.Range(0, models.Count).ToDictionary(face => $"face_a_{face}", face => drawn.Sprites[models[face]]);
        // Assigning by key tolerates repeated models, where building a dictionary from them would
        // throw. A Known model is drawn only if its face number is below 120, so raise that count
        // before adding higher numbers.
        foreach (var model in LookAlikes.Models.Select(look => $"c{look}").Concat(Known.Select(known => known.Model)))
            faces[$"face_{model}"] = drawn.Sprites[model];
        bundle.Add("Face", new SpriteAtlas(faces));
    }

    [Bundle("ui/monomanefaces")]
    static void DrawLookAlikes(BundleMaker bundle)
    {
        const int Large = 192;
        var sheet = new SpriteSheet();
        // Looks that share a face number would give the same sprite name, so only the first of
        // them is drawn.
        foreach (var look in LookAlikes.Models.DistinctBy(MenuData.GetFaceNoFromModelNo))
        {
            var portrait = Image(Portrait.Of(bundle.Get<Template>($"c{look}:c{look}"), Large));
            sheet.Add($"face_monomane_{MenuData.GetFaceNoFromModelNo(look)}", Large, Large, 0, canvas =>
            {
                var medallion = Pen.Box(3, 3, Large - 3, Large - 3, Large / 2f);
                canvas.Fill(medallion, Palette.Paper);
                canvas.Within(medallion, () => canvas.DrawImage(portrait, 0, 0));
                canvas.Stroke(medallion, Palette.Ink, Pen.Outline);
            });
        }
        bundle.Add("Faces", sheet.Make());
    }

    /// <summary>The party's looks; who has no face of his own borrows one of them.</summary>
    static string Look(int face) => $"c{face / 4 % 8 + 1}0{face % 4}";

    /// <summary>
    /// Reads the pixel memory directly, so each pixel must be four bytes in the order red, green,
    /// blue, alpha, with rows unpadded and colours not multiplied by alpha. The image keeps its own
    /// copy.
    /// </summary>
    internal static SKImage Image(Picture picture) =>
        SKImage.FromPixelCopy(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul),
            MemoryMarshal.AsBytes(picture.Pixels.AsSpan()).ToArray());
}
