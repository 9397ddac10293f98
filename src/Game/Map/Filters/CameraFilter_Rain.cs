/*
 * Draws rain by copying a camera's picture through one material of its own. Process hands the
 * settings to the shader anew on each call, so a changed setting shows in the next picture, and
 * HasWork tells that there is something to draw only while Fade is above 0. CopyFrom takes over
 * another instance's settings but not its material.
 */
using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>Paints streaks of rain over a camera's picture. The weather of stages is another thing: it falls in the scene.</summary>
public sealed class CameraFilter_Rain : Component, IImageStep
{
    static readonly int Streaks = ShaderProperty.Id("_Streaks");
    static readonly int Look = ShaderProperty.Id("_Look");

    [Setting] public string shader = "Filter/Rain";
    [Setting] public float Fade = 1;
    [Setting] public float Intensity = 0.5f;
    [Setting] public float DirectionX = 0.12f;
    [Setting] public float Size = 1;
    [Setting] public float Speed = 1;
    [Setting] public float Distortion = 0.01f;
    [Setting] public bool StormFlash;

    readonly Material material = new("Filter/Rain");

    public bool HasWork => Fade > 0;

    public void CopyFrom(CameraFilter_Rain source)
    {
        (shader, Fade, Intensity, DirectionX) = (source.shader, source.Fade, source.Intensity, source.DirectionX);
        (Size, Speed, Distortion, StormFlash) = (source.Size, source.Speed, source.Distortion, source.StormFlash);
    }

    public void Process(DrawingSystem drawing, RenderTexture source, RenderTexture target)
    {
        material.Shader = shader;
        // The shader sees only four plain numbers in each vector, so their order here must match
        // what it reads.
        material.SetVector(Streaks, new(DirectionX, Size, Speed, Distortion));
        material.SetVector(Look, new(Fade, Intensity, StormFlash ? 1 : 0, 0));
        drawing.Copy(source, target, material);
    }
}
