/*
 * Replaces the camera's picture with MainRenderTexture, which Initialize makes and which each late
 * frame checks against the screen's size. Until the first Initialize there is no texture, and the
 * step has no work.
 */
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Keeps a texture of the screen's size, and shows that in place of its camera's picture.</summary>
public sealed class MorxCameraRTPost : Component, IImageStep
{
    [Setting] public RenderTextureFormat RTFormat;

    public RenderTexture? MainRenderTexture { get; private set; }

    public bool HasWork => MainRenderTexture is not null;

    public void Initialize()
    {
        var screen = DrawingSystem.Of(World).ScreenSize;
        // While the size stays the same the texture object stays too. A change of size destroys
        // it, so users must read MainRenderTexture anew rather than hold on to it.
        if (MainRenderTexture is { } texture && new PixelSize(texture.Width, texture.Height) == screen) return;
        MainRenderTexture?.Destroy();
        MainRenderTexture = new(screen.Width, screen.Height, RTFormat) { Name = "MorxCameraRT:MainRenderTexture" };
    }

    public void Process(DrawingSystem drawing, RenderTexture source, RenderTexture target) => drawing.Copy(MainRenderTexture!, target);

    protected override void OnCreated() => MorxSystem.Initialize();

    protected override void OnLateFrame() => Initialize();

    protected override void OnDestroyed()
    {
        MainRenderTexture?.Destroy();
        MainRenderTexture = null;
    }
}
