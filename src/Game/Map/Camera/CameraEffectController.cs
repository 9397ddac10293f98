using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>Owns the image effects of the main camera.</summary>
public sealed class CameraEffectController : Component
{
    // WAITS: CameraEffectController.Dof
    public DepthOfField? Dof => null;

    // WAITS: CameraEffectController.SepiaFilter
    public CameraFilter_Sepia? SepiaFilter => null;

    // WAITS: CameraEffectController.SetTiltShiftBlurState
    public void SetTiltShiftBlurState(bool state) { }
}
