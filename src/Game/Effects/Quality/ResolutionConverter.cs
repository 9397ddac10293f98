using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Map;
using Velmor.Game.Save;

namespace Velmor.Game.Effects;

/// <summary>
/// Lets the camera of its object draw into a texture of a set size, and shows that over the whole screen. So the scene costs
/// the same in any window, while the interface stays sharp.
/// </summary>
public sealed class ResolutionConverter : Component
{
    [Setting] public bool applyOnAwake;

    /// <summary>The picture that shows the texture.</summary>
    [Setting] public RawImage? mainCameraView;

    SceneObject? mainCameraViewObject;
    RenderTexture? renderTexture;

    public enum Resolution
    {
        None,
        Lowest,
        Low,
        LSD,
        SD,
        HD,
        HD2,
        FHD,

        /// <summary>By the drawing quality that the player chose.</summary>
        AUTO,
    }

    /// <summary>The one that was created last.</summary>
    public static ResolutionConverter? Instance => Run.Current.Get<Shared>().Instance.OrNull();

    [Setting] public Resolution CurrentResolution { get; set; }

    static Resolution Chosen => ApplicationController.Instance?.Get_OptDrawingQuality() is null or 0 ? Resolution.HD : Resolution.SD;

    /// <summary>Follows the drawing quality. While the size stays the same nothing is made anew.</summary>
    public void ReApply()
    {
        CurrentResolution = Resolution.AUTO;
        ApplyResolution();
    }

    public void Apply(Resolution resolution)
    {
        CurrentResolution = resolution;
        if (resolution != Resolution.None) ApplyResolution();
    }

    public IEnumerator ApplyResolutionCo()
    {
        const int Frames = 8;
        for (var i = 0; i < Frames; i++) yield return null;
        ReApply();
    }

    public PixelSize CalcAutoLandscapeSize()
    {
        CurrentResolution = Chosen;
        return GetResolutionSize();
    }

    public PixelSize CalcAutoPortraitSize() => Resolutions.Turned(CalcAutoLandscapeSize());

    protected override void OnCreated()
    {
        Run.Current.Get<Shared>().Instance = this;
        mainCameraViewObject = mainCameraView?.Owner;
        if (applyOnAwake) Apply(CurrentResolution);
    }

    protected override void OnDestroyed()
    {
        if (renderTexture is null) return;
        if (Get<Camera>() is { } camera && camera.Target == renderTexture) camera.Target = null;
        if (mainCameraView.Exists() && mainCameraView.Texture == renderTexture) mainCameraView.Texture = null;
        renderTexture.Destroy();
    }

    PixelSize GetResolutionSize()
    {
        if (CurrentResolution == Resolution.AUTO) return CalcAutoLandscapeSize();
        var screen = DrawingSystem.Of(World).ScreenSize;
        // A machine that was set to fewer lines gains nothing from a finer picture.
        // On a monitor the high quality is as sharp as the screen.
        var isFixed = CurrentResolution is not (Resolution.HD or Resolution.HD2) && Resolutions.Landscape.ContainsKey(CurrentResolution);
        return isFixed && Resolutions.Landscape[CurrentResolution] is var size && size.Height <= screen.Height ? size : screen;
    }

    void ApplyResolution()
    {
        var size = GetResolutionSize();
        var limit = DrawingSystem.Of(World).SceneLinesLimit;
        if (size.Height > limit) size = new(size.Width * limit / size.Height, limit);
        if (renderTexture is not null && size == new PixelSize(renderTexture.Width, renderTexture.Height)) return;
        HintMeterEffectCamera.Instance?.ResetRenderTexture();
        var former = renderTexture;
        former?.Destroy();

        World.Log.Info($"#### Create renderTexture w:{size.Width}, h:{size.Height}");
        renderTexture = new(size.Width, size.Height) { Name = "ResolutionConverter", Samples = DrawingSystem.Of(World).Quality.Samples };
        var camera = Get<Camera>()!;
        camera.Target = renderTexture;
        camera.Enabled = true;
        Show();
        if (former is not null) FadeManager.Instance?.ResConvReApply();
    }

    void Show()
    {
        if (!mainCameraViewObject.Exists()) return;
        World.Log.Info($"#### MainCamera RawImage Texture assign: {mainCameraViewObject.Id}");
        mainCameraViewObject.Active = true;
        mainCameraView = mainCameraViewObject.GetOrAdd<RawImage>();
        mainCameraView.Texture = renderTexture;
    }

    public static class Resolutions
    {
        public static readonly IReadOnlyDictionary<Resolution, PixelSize> Landscape = new Dictionary<Resolution, PixelSize>
        {
            [Resolution.Lowest] = new(320, 180),
            [Resolution.Low] = new(640, 360),
            [Resolution.LSD] = new(800, 450),
            [Resolution.SD] = new(1024, 576),
            [Resolution.HD] = new(1280, 720),
            [Resolution.HD2] = new(1536, 864),
            [Resolution.FHD] = new(1920, 1080),
        };

        public static readonly IReadOnlyDictionary<Resolution, PixelSize> Portrait =
            Landscape.ToDictionary(p => p.Key, p => Turned(p.Value));

        internal static PixelSize Turned(PixelSize size) => new(size.Height, size.Width);
    }

    sealed class Shared
    {
        internal ResolutionConverter? Instance { get; set; }
    }
}
