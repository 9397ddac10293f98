using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>A second camera of the battle stages that draws into the main camera's picture.</summary>
public sealed class HintMeterEffectCamera : Component
{
    // WAITS: HintMeterEffectCamera.Instance
    public static HintMeterEffectCamera? Instance => null;

    // WAITS: HintMeterEffectCamera.ResetRenderTexture
    public void ResetRenderTexture() { }
}
