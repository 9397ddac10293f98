/*
 * Works as the helper of a MorxCameraRT, which joins it at creation, hands it textures whenever
 * its own are remade, and switches it on when a layer is asked for. For colour and depth alike,
 * the type decides whether it uses no texture, the main camera's copy or one of its own. Process
 * refreshes the copies it owns, draws its layers into the picture and passes that on.
 */
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Draws one more layer for the <see cref="MorxCameraRT"/> of its object, in the frames in which that is asked for.</summary>
public sealed class MorxCameraSub : MorxCameraBase, IImageStep
{
    [Setting] public List<eDrawLayer> DrawLayerTable = [MorxSystem.DrawLayerAfterOpaque];
    [Setting] public RenderTextureType ColorTextureType;
    [Setting] public RenderTextureType DepthTextureType;

    public enum RenderTextureType
    {
        None,
        Owned,

        /// <summary>The main camera's copy.</summary>
        Shared,
    }

    public MorxCameraRT? MainMorxCamera { get; private set; }

    public RenderTexture? ColorTextureCopy { get; private set; }

    public RenderTexture? DepthTextureCopy { get; private set; }

    public bool WorksInPlace => true;

    /// <summary>
    /// Makes the main camera copy its colours even when its own layers do not need them.
    /// </summary>
    internal bool SharesColor => Enabled && ColorTextureType == RenderTextureType.Shared;

    public void SetRenderTexture(RenderTexture color, RenderTexture depth)
    {
        ReleaseRenderTexture();
        ColorTextureCopy = Take(color, ColorTextureType, "MorxCameraSub:ColorTextureCopy");
        DepthTextureCopy = Take(depth, DepthTextureType, "MorxCameraSub:DepthTextureCopy");
    }

    public void ReleaseRenderTexture()
    {
        // Only owned textures are destroyed, for shared ones belong to the main camera. The types
        // must therefore not change while textures are held: going from Shared to Owned would
        // destroy the main camera's copy here.
        if (ColorTextureType == RenderTextureType.Owned) ColorTextureCopy?.Destroy();
        if (DepthTextureType == RenderTextureType.Owned) DepthTextureCopy?.Destroy();
        ColorTextureCopy = DepthTextureCopy = null;
    }

    public void Process(DrawingSystem drawing, RenderTexture source, RenderTexture target)
    {
        // Taken before drawing, so the layers can read the picture without reading what they are
        // writing. A shared copy was already filled by the main camera's step.
        if (ColorTextureType == RenderTextureType.Owned && ColorTextureCopy is not null) drawing.Copy(source, ColorTextureCopy);
        // The picture of a later step has no depth of its own.
        if (DepthTextureType == RenderTextureType.Owned && DepthTextureCopy is not null)
            drawing.Device.CopyDepth(MainMorxCamera?.DepthTextureCopy ?? source, DepthTextureCopy);
        var color = ColorTextureCopy is null ? 0 : drawing.Device.HandleOf(ColorTextureCopy);
        var depth = DepthTextureCopy is null ? 0 : drawing.Device.HandleOf(DepthTextureCopy);
        drawing.SetTarget(source);
        Draw(DrawLayerTable, isFlipped: true, color, depth);
        drawing.Copy(source, target);
    }

    internal void Join(MorxCameraRT main)
    {
        // The light and scales are copied once, when the main camera is created; later changes
        // there do not reach this camera.
        MainMorxCamera = main;
        TargetLight = main.TargetLight;
        SceneLightScale = main.SceneLightScale;
        SceneAmbientScale = main.SceneAmbientScale;
    }

    /// <summary>
    /// It starts switched off and waits for SetNeedsBeforeTransparentLayer of the main camera.
    /// </summary>
    protected override void OnStarted() => Enabled = false;

    protected override void OnDestroyed() => ReleaseRenderTexture();

    static RenderTexture? Take(RenderTexture main, RenderTextureType type, string name) => type switch
    {
        RenderTextureType.Shared => main,
        RenderTextureType.Owned => new RenderTexture(main) { Name = name },
        _ => null,
    };
}
