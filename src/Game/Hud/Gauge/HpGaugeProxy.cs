using Velmor.Boundary.Core;

namespace Velmor.Game.Hud;

/// <summary>The core's calls to the gauge over an enemy.</summary>
public static unsafe class HpGaugeProxy
{
    public static void SetHpGauge(nint record) => HPGaugeController.Instance?.SetParam(*(SetHpGaugeParam*)record);

    public static void UpdateHpGauge(nint record) => HPGaugeController.Instance?.UpdateParam(*(SetHpGaugeParam*)record);
}
