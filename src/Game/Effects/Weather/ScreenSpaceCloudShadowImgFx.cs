using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>Darkens the picture of its camera with the shadows of drifting clouds. All shaders can read its values.</summary>
public sealed class ScreenSpaceCloudShadowImgFx : Component, IImageStep
{
    /// <summary>The ray along the view ends this far before the farthest plane.</summary>
    const float RayMargin = 0.1f;

    static readonly int Enable = ShaderProperty.Id("_SSCS_Enable");
    static readonly int CloudTex = ShaderProperty.Id("_SSCS_CloudTex");
    static readonly int ShadowFactor = ShaderProperty.Id("_SSCS_ShadowFactor");
    static readonly int CloudFactor = ShaderProperty.Id("_SSCS_CloudFactor");
    static readonly int CameraRay = ShaderProperty.Id("_SSCS_WorldSpaceCameraRay");
    static readonly int IsTopDown = ShaderProperty.Id("_SSCS_IsTopDown");
    static readonly int CameraToWorld = ShaderProperty.Id("_SSCS_MainCameraToWorld");
    static readonly int Perspective = ShaderProperty.Id("_SSCS_MainCameraPerse");

    /// <summary>The shadows lie on the ground; else they move with the view.</summary>
    [Setting] public bool isTopDown = true;

    /// <summary>Red tells how thick the clouds are. Without one the sky is clear.</summary>
    [Setting] public Texture? cloudTexture;
    [Setting] public Vector2 cloudTiling = new(2, 2);
    [Setting] public Vector2 cloudWindSpeed = new(0.05f, 0.05f);
    [Setting] public Color shadowColor = new(0, 0.04f, 0.23f);
    [Setting] public float shadowIntensity = 0.3f;
    [Setting] public Material? _material;

    public bool HasWork => cloudTexture is not null && DrawingSystem.Of(World).AffordsOrnaments;

    public bool ReadsDepth => true;

    PropertyBlock Globals => DrawingSystem.Of(World).Globals;

    /// <summary>Hands changed settings to the shaders.</summary>
    public void Refresh()
    {
        var darkening = (Vector4.One - (Vector4)shadowColor) * shadowIntensity;
        Globals.SetVector(ShadowFactor, darkening with { W = 1 });
        Globals.SetTexture(CloudTex, cloudTexture);
        Globals.SetFloat(IsTopDown, isTopDown ? 1 : 0);
    }

    /// <summary>Switches the effect off where it can't be drawn.</summary>
    public void CheckSupport()
    {
        if (_material is not null && DrawingSystem.Of(World).Shaders.Find(_material.Shader) is not null) return;
        World.Log.Warning("ScreenSpaceCloudShadow has been disabled as it's not support shader.");
        Enabled = false;
    }

    public void UpdateParameters()
    {
        if (Current.MainCamera is not { } main) return;
        var opening = MathF.Tan(float.DegreesToRadians(main.FieldOfView) / 2);
        Matrix4x4.Invert(main.View, out var toWorld);
        Globals.SetMatrix(CameraToWorld, toWorld);
        Globals.SetVector(Perspective, new(opening * main.Aspect, opening, -1, 0));
        if (main.Owner != Owner) return;
        var drift = (float)World.Clock.Now * cloudWindSpeed;
        Globals.SetVector(CloudFactor, new(drift, cloudTiling.X, cloudTiling.Y));
        Globals.SetVector(CameraRay, new(main.Transform.Forward * (main.Far - RayMargin), 0));
    }

    public void Process(DrawingSystem drawing, RenderTexture source, RenderTexture target)
    {
        if (_material is null || Current.MainCamera is null)
        {
            World.Log.Warning("No ScreenSpaceCloudShadowImg material. Pass through.");
            drawing.Copy(source, target);
            return;
        }
        UpdateParameters();
        drawing.Copy(source, target, _material);
    }

    protected override void OnEnabled()
    {
        Refresh();
        Globals.SetFloat(Enable, 1);
    }

    protected override void OnStarted() => Refresh();

    protected override void OnDisabled()
    {
        Globals.SetTexture(CloudTex, null);
        Globals.SetFloat(Enable, 0);
    }
}
