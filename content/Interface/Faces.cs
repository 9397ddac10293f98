using System.Runtime.InteropServices;
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;

namespace Velmor.Content.Interface;

/// <summary>The round pictures of people beside their names and words. They are drawn from the models themselves.</summary>
static class Faces
{
    const int Size = 96;

    /// <summary>People with a face of their own, by its number; the party's looks come before them in rows of four.</summary>
    static readonly (int Face, string Model)[] Known =
    [
        (33, "n101"), (34, "n102"), (35, "n103"), (36, "n104"), (71, "n105"), (79, "n106"), (37, "n110"),
        (66, "n915"), (67, "n915"), (68, "n915"), (69, "n915"), (70, "n915"), (101, "n915"),
        (90, "m001"), (91, "m002"), (92, "m003"), (93, "m005"),
        (112, "c104"), (113, "c204"), (114, "c304"), (115, "c404"), (116, "c504"), (117, "c604"), (118, "c704"), (119, "c804"),
    ];

    [Bundle("ui/uicommonresource_common_tex")]
    static void Draw(BundleMaker bundle)
    {
        var models = Enumerable.Range(0, 120).Select(face => Array.Find(Known, k => k.Face == face).Model ?? Look(face)).ToList();
        var sheet = new SpriteSheet();
        foreach (var model in models.Distinct())
        {
            var portrait = Image(Portrait.Of(bundle.Get<Template>($"{model}:{model}"), Size));
            sheet.Add(model, Size, Size, 0, canvas => canvas.DrawImage(portrait, 0, 0));
        }
        var drawn = sheet.Make();
        bundle.Add("Face", new SpriteAtlas(Enumerable.Range(0, models.Count)
            .ToDictionary(face => $"face_a_{face}", face => drawn.Sprites[models[face]])));
    }

    /// <summary>The party's looks; who has no face of his own borrows one of them.</summary>
    static string Look(int face) => $"c{face / 4 % 8 + 1}0{face % 4}";

    static SKImage Image(Picture picture) =>
        SKImage.FromPixelCopy(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul),
            MemoryMarshal.AsBytes(picture.Pixels.AsSpan()).ToArray());
}
