/*
 * Keeps one instance of each effect on its own object and refills it from the scenes. OnCreated
 * gathers the effects, switches them off and listens for loaded scenes. ApplyScene then clears the
 * former state, presets the blur for the world map and passes the first profile attachment that it
 * finds to ApplyFilter, which hands each part to its own Apply method if the matching flag is set.
 * The rain filter stands apart: it's assigned from outside and not touched by a change of scene.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;

namespace Velmor.Game.Map;

/// <summary>Owns the image effects of the main camera. Every scene that is loaded ends them all, and then brings its own.</summary>
public sealed class CameraEffectController : Component
{
    [Setting] public CameraFilter_Rain? rainFilter;

    // A flag that is cleared hides its effect from the core and from the scenes' profiles.
    [Setting] public bool usePostProcessing = true;
    [Setting] public bool useSSCloudShadow = true;
    [Setting] public bool useTSBlur = true;
    [Setting] public bool useDof = true;
    [Setting] public bool useSepiaFilter = true;

    /// <summary>
    /// OnCreated fills these five, so the methods that use them must not run before it.
    /// </summary>
    ScreenSpaceCloudShadowImgFx screenSpaceCloudShadowImgFx = null!;
    PostProcessingMin postProcessingMin = null!;
    TiltShiftBlur blur = null!;
    PostEffect_DOF dof = null!;
    CameraFilter_Sepia sepiaFilter = null!;

    /// <summary>A scene's profile may switch the tilt-shift blur on.</summary>
    bool useTiltShiftBlur;

    public PostProcessingMin? PostProcessingMin => usePostProcessing ? postProcessingMin : null;

    public ScreenSpaceCloudShadowImgFx? ScreenSpaceCloudShadow => useSSCloudShadow ? screenSpaceCloudShadowImgFx : null;

    public TiltShiftBlur? Blur => useTSBlur ? blur : null;

    public PostEffect_DOF? Dof => useDof ? dof : null;

    public CameraFilter_Sepia? SepiaFilter => useSepiaFilter ? sepiaFilter : null;

    public void DisableEffect()
    {
        postProcessingMin.Enabled = false;
        screenSpaceCloudShadowImgFx.Enabled = false;
        blur.Enabled = false;
        dof.Enabled = false;
        sepiaFilter.Enabled = false;
    }

    /// <summary>Ends the effects of the former scene and switches on those that this one brings.</summary>
    public void ApplyScene(Scene scene)
    {
        // This has to come first, because most Apply methods return early when the profile lacks
        // their part and rely on the effect being off already.
        DisableEffect();
        if (scene.Name == OrvelEngine.WorldmapScene) ApplyTiltShift_WorldMapInit();
        // The roots are searched lazily and in order, so the search ends at the first one with an
        // attachment. A scene without any stays without effects.
        var first = scene.Roots.Select(static root => root.GetInChildren<PPSProfileAttachment>()).FirstOrDefault(static a => a is not null);
        if (first is null) return;
        ApplyFilter(first);
        // The attachment is given up only after its settings have been applied, since ApplyFilter
        // reads from it.
        first.Release();
        first.Owner.Destroy();
    }

    public void ApplyFilter(PPSProfileAttachment? pps)
    {
        if (pps is null) return;
        if (usePostProcessing) ApplyPostProcessProfile(pps.profile);
        if (useTSBlur) ApplyTiltShift(pps.tiltShiftBlur);
        if (useDof) ApplyDoF(pps.dof);
        if (useSSCloudShadow) ApplyCloudShadow(pps.screenSpaceCloudShadow);
        if (useSepiaFilter) ApplyCameraSepiaFilter(pps.sepiaFilter);
    }

    public void ApplyPostProcessProfile(PostProcessProfile? profile)
    {
        if (profile is null) return;
        postProcessingMin.profile = profile;
        postProcessingMin.Enabled = true;
    }

    public void ApplyTiltShift(TiltShiftBlur? source)
    {
        if (source is null || source == blur) return;
        // Both the state and the source must allow the blur. If the state is false, the settings
        // are still copied but the blur is switched off.
        blur.Enabled = useTiltShiftBlur && source.Enabled;
        blur.CopyFrom(source);
    }

    public void ApplyTiltShift_WorldMapInit()
    {
        // Only prepares the values and leaves the blur off; a profile applied afterwards can
        // overwrite them and switch it on.
        blur.Enabled = false;
        blur.mode = TiltShiftBlur.Mode.Picture;
        blur.quality = TiltShiftBlur.Quality.Blur;
        blur.maxBlurSize = 0.5f;
        blur.isCircular = true;
        blur.center = Vector2.Zero;
        blur.height = 0;
        blur.bulge = 0;
    }

    public void ApplyDoF(PostEffect_DOF? source)
    {
        if (source is null || source == dof) return;
        // The presence of a source is enough here; whether the source itself is enabled isn't
        // asked.
        dof.Enabled = true;
        dof.CopyFrom(source);
    }

    public void ApplyCloudShadow(ScreenSpaceCloudShadow? source)
    {
        var own = screenSpaceCloudShadowImgFx;
        // An enabled source is copied. Otherwise only the old cloud texture is dropped, and the
        // Enabled flag stays as it was. Refresh follows either change, so that it works with the
        // new values.
        if (source is { Enabled: true })
        {
            own.Enabled = true;
            source.CopyTo(own);
            own.Refresh();
        }
        else if (own.cloudTexture is not null)
        {
            own.cloudTexture = null;
            own.Refresh();
        }
    }

    public void ApplyCameraSepiaFilter(CameraFilter_Sepia? source)
    {
        // A null source isn't ignored here, it switches the filter off. A disabled source does so
        // too, but its values are copied first.
        if (source == sepiaFilter) return;
        if (source is not null) sepiaFilter.CopyFrom(source);
        sepiaFilter.Enabled = source is { Enabled: true };
    }

    public void ApplyCameraRainFilter(CameraFilter_Rain? source)
    {
        // Without an assigned rain filter there is nothing to drive, so the call ends here.
        if (rainFilter is null || source == rainFilter) return;
        if (source is not null) rainFilter.CopyFrom(source);
        rainFilter.Enabled = source is { Enabled: true };
    }

    /// <summary>False ends the tilt-shift blur and forbids it; true allows it to later scenes again.</summary>
    public void SetTiltShiftBlurState(bool state)
    {
        // Tests the former state, so it must run before the assignment below. Passing true doesn't
        // bring the blur back by itself; that waits for the next ApplyTiltShift.
        if (useTiltShiftBlur && !state) Blur?.Enabled = false;
        useTiltShiftBlur = state;
    }

    protected override void OnCreated()
    {
        useTiltShiftBlur = true;
        World.SceneLoaded += OnSceneLoaded;
        screenSpaceCloudShadowImgFx = Owner.GetOrAdd<ScreenSpaceCloudShadowImgFx>();
        // A material that is already set is kept; a new one is made only where none exists.
        screenSpaceCloudShadowImgFx._material ??= new Material("Effect/CloudShadow");
        postProcessingMin = Owner.GetOrAdd<PostProcessingMin>();
        blur = Owner.GetOrAdd<TiltShiftBlur>();
        dof = Owner.GetOrAdd<PostEffect_DOF>();
        sepiaFilter = Owner.GetOrAdd<CameraFilter_Sepia>();
        // The core asks for sepia in scenes whose profile has none, too.
        sepiaFilter.SCMaterial ??= new Material("Filter/Sepia");
        // The effects may have been on the object before and be enabled, so they are all put into
        // the off state that ApplyScene expects.
        DisableEffect();
    }

    /// <summary>
    /// Without this the world's event would keep calling a destroyed component.
    /// </summary>
    protected override void OnDestroyed() => World.SceneLoaded -= OnSceneLoaded;

    // While a map that was loaded ahead waits, the present one keeps its effects.
    void OnSceneLoaded(Scene scene, bool isAdditive)
    {
        // Only the waiting state decides; whether the scene was loaded additively plays no part.
        if (!OrvelEngine.IsWaiting(scene)) ApplyScene(scene);
    }
}
