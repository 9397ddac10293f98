using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>Makes the blurred copy of a picture that a filter mixes into the sharp one.</summary>
sealed class Softener
{
    /// <summary>The copy has this many lines whatever the picture's size, so the blur is as wide, and as cheap, on every screen.</summary>
    const int Lines = 240;
    const int Across = 0, Down = 1;

    static readonly int Spread = ShaderProperty.Id("_Spread");
    static readonly int SoftTexture = ShaderProperty.Id("_SoftTex");

    readonly Material blur = new("Blur");

    /// <summary>Copies a picture through a material that reads the blurred one as "_SoftTex".</summary>
    internal void Mix(DrawingSystem drawing, RenderTexture source, RenderTexture target, Material mixer, int rounds, float spread)
    {
        var width = Math.Max(source.Width * Lines / source.Height, 1);
        var (soft, halfway) = (drawing.TakeTemporary(width, Lines), drawing.TakeTemporary(width, Lines));
        drawing.Copy(source, soft);
        blur.SetFloat(Spread, spread);
        for (var round = 0; round < rounds; round++)
        {
            drawing.Copy(soft, halfway, blur, Across);
            drawing.Copy(halfway, soft, blur, Down);
        }
        mixer.SetTexture(SoftTexture, soft);
        drawing.Copy(source, target, mixer);
        drawing.Return(soft);
        drawing.Return(halfway);
    }
}
