using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>Turns a camera's picture brown while it is enabled.</summary>
public sealed class CameraFilter_Sepia : Component, IImageStep
{
    static readonly int BrightnessId = ShaderProperty.Id("_Brightness");
    static readonly int StrengthId = ShaderProperty.Id("_Strength");

    [Setting] public float Brightness;

    /// <summary>How far the picture is from grey.</summary>
    [Setting] public float Strength = 0.05f;

    /// <summary>Without one the picture stays as it is.</summary>
    [Setting] public Material? SCMaterial;

    public void CopyFrom(CameraFilter_Sepia source) =>
        (SCMaterial, Brightness, Strength) = (source.SCMaterial, source.Brightness, source.Strength);

    public void Process(DrawingSystem drawing, RenderTexture source, RenderTexture target)
    {
        SCMaterial?.SetFloat(BrightnessId, Brightness);
        SCMaterial?.SetFloat(StrengthId, Strength);
        drawing.Copy(source, target, SCMaterial);
    }
}
