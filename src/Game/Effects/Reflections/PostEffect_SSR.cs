/*
 * Copies the camera's colour and depth after its solid objects are drawn, and publishes the copies
 * as global textures. OnStarted makes the buffers and subscribes Capture; disabling and enabling
 * then remove and restore that subscription.
 */
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Lets transparent surfaces read its camera's solid picture: as "_SceneColorTexture" and "_SceneDepthTexture".</summary>
public sealed class PostEffect_SSR : Component
{
    static readonly int CameraDepth = ShaderProperty.Id("_CameraDepthTexture");
    static readonly int SceneDepth = ShaderProperty.Id("_SceneDepthTexture");
    static readonly int SceneColor = ShaderProperty.Id("_SceneColorTexture");

    Camera? camera_;
    RenderTexture? colorBuffer_;
    RenderTexture? depthBuffer_;

    protected override void OnStarted()
    {
        camera_ = Get<Camera>();
        if (camera_ is null)
        {
            // With camera_ left null, the other methods do nothing, since no buffer is made and
            // Capture is never subscribed.
            World.Log.Error("Fatal Error: Camera component is null !!");
            return;
        }
        camera_.WantsDepthTexture = true;
        var (width, height) = DrawingSystem.Of(World).ScreenSize;
        colorBuffer_ = new(width, height, hasDepth: false) { Name = "CaptureBuffer(BeforeAlpha)" };
        // Point filtering keeps depths unmixed: between 0.2 and 0.8 a blend could read 0.5, where
        // no surface lies.
        depthBuffer_ = new(
            width, height, RenderTextureFormat.Float, hasDepth: false) { Name = "CaptureDepth", Filter = TextureFilter.Point };
        camera_.AfterSolid += Capture;
    }

    /// <summary>
    /// Does nothing until OnStarted has found the camera, which keeps Capture from being subscribed
    /// twice at the start.
    /// </summary>
    protected override void OnEnabled() => camera_?.AfterSolid += Capture;

    protected override void OnDisabled() => camera_?.AfterSolid -= Capture;

    protected override void OnDestroyed()
    {
        colorBuffer_?.Destroy();
        depthBuffer_?.Destroy();
    }

    void Capture(Camera camera)
    {
        var drawing = DrawingSystem.Of(World);
        // If no depth texture has been published, the buffer keeps its former content and is still
        // handed out below.
        if (drawing.Globals.TryGet(CameraDepth, out Texture? depth)) drawing.Copy(depth!, depthBuffer_!);
        drawing.Copy(camera.ActiveTarget!, colorBuffer_!);
        drawing.Globals.SetTexture(SceneDepth, depthBuffer_);
        drawing.Globals.SetTexture(SceneColor, colorBuffer_);
    }
}
