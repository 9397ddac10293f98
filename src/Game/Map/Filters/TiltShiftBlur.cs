using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>Keeps a band or a circle of the picture sharp and blurs the rest, so that a land looks like a model of itself.</summary>
public sealed class TiltShiftBlur : Component, IImageStep
{
    static readonly int Area = ShaderProperty.Id("_Area");
    static readonly int Shape = ShaderProperty.Id("_Shape");

    [Setting] public Mode mode;
    [Setting] public Quality quality = Quality.Blur;
    [Setting] public float maxBlurSize = 1;
    [Setting] public bool isCircular;

    // In halves of the picture's height, from its middle: the sharp circle's radius, the middle of circle or band, half the
    // band's height, and by how much more the band swells in its middle.
    [Setting] public float circleSize = 0.8f;
    [Setting] public Vector2 center;
    [Setting] public float height = 0.3f;
    [Setting] public float bulge;

    [Setting] public string shader = "Filter/TiltShift";

    readonly Softener softener = new();
    readonly Material material = new("Filter/TiltShift");

    public enum Mode
    {
        Picture,

        /// <summary>Shows how much is blurred where.</summary>
        Mask,
    }

    /// <summary>How often the picture is blurred.</summary>
    public enum Quality
    {
        Shrink,
        Blur,
        Fine,
    }

    public bool HasWork => DrawingSystem.Of(World).AffordsOrnaments;

    public void CopyFrom(TiltShiftBlur source)
    {
        (mode, quality, maxBlurSize, shader) = (source.mode, source.quality, source.maxBlurSize, source.shader);
        (isCircular, circleSize, center, height, bulge) =
            (source.isCircular, source.circleSize, source.center, source.height, source.bulge);
    }

    public void Process(DrawingSystem drawing, RenderTexture source, RenderTexture target)
    {
        material.Shader = shader;
        material.SetVector(Area, new(center, isCircular ? circleSize : height, bulge));
        material.SetVector(Shape, new(isCircular ? 1 : 0, mode == Mode.Mask ? 1 : 0, 0, 0));
        softener.Mix(drawing, source, target, material, (int)quality, maxBlurSize);
    }
}
