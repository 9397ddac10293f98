using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>Carries a scene's image effects until the main camera has taken them over; without such a camera it makes one.</summary>
public sealed class PPSProfileAttachment : Component
{
    [Setting] public PostProcessProfile? profile;
    [Setting] public Camera? cam;
    [Setting] public CameraFilter_Rain? rainFilter;
    [Setting] public TiltShiftBlur? tiltShiftBlur;
    [Setting] public PostEffect_DOF? dof;
    [Setting] public ScreenSpaceCloudShadow? screenSpaceCloudShadow;
    [Setting] public CameraFilter_Sepia? sepiaFilter;

    /// <summary>Switches its own effects off, so that none is drawn twice.</summary>
    public void Release()
    {
        screenSpaceCloudShadow?.Owner.Active = false;
        rainFilter?.Enabled = false;
        tiltShiftBlur?.Enabled = false;
        dof?.Enabled = false;
        sepiaFilter?.Enabled = false;
    }

    protected override void OnCreated()
    {
        if (Current.MainCamera is { } main && cam != main)
        {
            cam?.Owner.Destroy();
            cam = main;
        }
        cam ??= MakeCamera();
    }

    protected override void OnStarted()
    {
        if (Current.MainCamera is not null) Owner.Destroy();
    }

    Camera MakeCamera()
    {
        var camera = Owner.Scene!.Add("Scene Camera").Add<Camera>();
        camera.Owner.Add<CameraEffectController>().ApplyFilter(this);
        screenSpaceCloudShadow?.Owner.SetParent(camera.Owner);
        camera.Owner.Tag = "MainCamera";
        return camera;
    }
}
