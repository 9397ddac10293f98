/*
 * Adds up soft round puffs, scattered from a fixed seed, into a density for each pixel, and turns
 * that into a grey texture for the bundle.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.Engine;

namespace Velmor.Content.Effects;

/// <summary>Fair-weather clouds from below, for their shadows. The picture repeats without a seam.</summary>
static class Clouds
{
    const int Size = 128;
    const int Puffs = 26;

    [Bundle("resources")]
    static void Pack(BundleMaker bundle)
    {
        var random = new Random(3);
        var puffs = Enumerable.Range(0, Puffs)
            .Select(_ => (Middle: new Vector2(random.NextSingle(), random.NextSingle()), Radius: 0.05f + 0.06f * random.NextSingle()))
            .ToArray();
        var picture = new Picture(Size, Size) { Wrap = TextureWrap.Repeat };
        for (var i = 0; i < picture.Pixels.Length; i++)
        {
            var place = new Vector2(i % Size, i / Size) / Size;
            // Around folds the distance, so from 0.1 to 0.9 is only 0.2 and a puff at one edge
            // also reaches in over the opposite one.
            var density = puffs.Sum(puff => MathF.Exp(-Around(place - puff.Middle).LengthSquared() / (puff.Radius * puff.Radius)));
            // A density up to 0.45 stays black; from about 0.78 on it is white.
            var cover = Math.Clamp((density - 0.45f) * 3, 0, 1);
            picture.Pixels[i] = (Color32)new Color(cover, cover, cover);
        }
        bundle.Add("Clouds", picture);
    }

    /// <summary>The shortest way, also over the picture's edges.</summary>
    static Vector2 Around(Vector2 way) => way - Vector2.Round(way);
}
