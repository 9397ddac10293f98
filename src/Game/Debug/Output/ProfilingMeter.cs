/*
 * Draws bars end to end, each as wide as the share last stored by SetParameter times 500.
 */
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>Shares of a frame's time as bars side by side.</summary>
public sealed class ProfilingMeter : Component
{
    const float WholeFrame = 500;

    [Setting] UiRect[] meters = [];

    float[] parameters => field ??= new float[meters.Length];

    public void SetParameter(int idx, float param) => parameters[idx] = param;

    protected override void OnFrame()
    {
        var sum = 0f;
        for (var i = 0; i < meters.Length; i++)
        {
            meters[i].SizeDelta = meters[i].SizeDelta with { X = parameters[i] * WholeFrame };
            // The sum holds the shares before this bar: with 0.5 and 0.25, the second bar is 125
            // wide and starts at 250.
            meters[i].AnchoredPosition = meters[i].AnchoredPosition with { X = sum * WholeFrame };
            sum += parameters[i];
        }
    }
}
