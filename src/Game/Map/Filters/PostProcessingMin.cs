/*
 * Adds bloom and a vignette to a picture with the strengths of a profile. Process lets MakeBloom
 * draw the bright parts into a small texture, which Widen spreads through ever smaller copies, and
 * then mixes the result with the picture in the Finish pass. All passes share one material, so its
 * values must be set before the copy that reads them. Whoever ends up holding a temporary texture
 * returns it: Widen its smaller level, Process the one from MakeBloom.
 */
using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>Finishes a camera's picture as a profile says: bloom, then darker corners.</summary>
public sealed class PostProcessingMin : Component, IImageStep
{
    public const int MostBloomLevels = 16;

    /// <summary>The lines of the bloom's first level; each further one has half as many.</summary>
    const int BloomLines = 256;
    const int Bright = 0, Shrink = 1, Grow = 2, Finish = 3;

    static readonly int Threshold = ShaderProperty.Id("_Threshold");
    static readonly int BloomTexture = ShaderProperty.Id("_BloomTex");
    static readonly int Bloom = ShaderProperty.Id("_Bloom");
    static readonly int Vignette = ShaderProperty.Id("_Vignette");

    [Setting] public PostProcessProfile? profile;

    readonly Material material = new("Filter/Finish");

    [Setting] public bool UseBloom { get; set; } = true;

    /// <summary>With each level the bloom reaches twice as far.</summary>
    [Setting] public int MaxBloomPyramidLevel { get; set; } = 4;

    public bool HasWork => profile is not null && DrawingSystem.Of(World).AffordsOrnaments;

    /// <summary>
    /// Needs a profile, which HasWork checks and this method doesn't.
    /// </summary>
    public void Process(DrawingSystem drawing, RenderTexture source, RenderTexture target)
    {
        var blooms = UseBloom && MaxBloomPyramidLevel > 0 && profile!.BloomIntensity > 0;
        var bloom = blooms ? MakeBloom(drawing, source) : null;
        // Set even when null, so that the material doesn't keep the bloom of an earlier call,
        // which has been returned since.
        material.SetTexture(BloomTexture, bloom);
        material.SetFloat(Bloom, profile!.BloomIntensity);
        material.SetFloat(Vignette, profile.Vignette);
        drawing.Copy(source, target, material, Finish);
        if (bloom is not null) drawing.Return(bloom);
    }

    RenderTexture MakeBloom(DrawingSystem drawing, RenderTexture source)
    {
        // Keeps the picture's proportions: 1920 x 1080 gives 455 x 256. The lower limit of 1 keeps
        // a very narrow picture from getting a width of 0.
        var bright = drawing.TakeTemporary(Math.Max(source.Width * BloomLines / source.Height, 1), BloomLines);
        material.SetFloat(Threshold, profile!.BloomThreshold);
        drawing.Copy(source, bright, material, Bright);
        // The bright texture is itself the first level, so 4 levels mean 3 further ones: from 455
        // x 256 down to 227 x 128, 113 x 64 and 56 x 32.
        Widen(drawing, bright, MaxBloomPyramidLevel - 1);
        return bright;
    }

    /// <summary>Mixes ever smaller copies of a level back into it.</summary>
    void Widen(DrawingSystem drawing, RenderTexture level, int further)
    {
        // Halving a side of 1 would give a size of 0.
        if (further <= 0 || Math.Min(level.Width, level.Height) < 2) return;
        var smaller = drawing.TakeTemporary(level.Width / 2, level.Height / 2);
        drawing.Copy(level, smaller, material, Shrink);
        Widen(drawing, smaller, further - 1);
        drawing.Copy(smaller, level, material, Grow);
        drawing.Return(smaller);
    }
}
