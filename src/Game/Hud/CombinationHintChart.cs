using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

// WAITS: CombinationHintChart
/// <summary>Hints at the spells that can be combined over a target.</summary>
public sealed class CombinationHintChart : FocusObject
{
    // WAITS: CombinationHintChart.TargetPartyId
    public int TargetPartyId => -1;

    // WAITS: CombinationHintChart.CurrentFrame
    public int CurrentFrame => 0;

    // WAITS: CombinationHintChart.SetTargetRingPosition
    public static void SetTargetRingPosition(Vector3 position) { }

    // WAITS: CombinationHintChart.SetCombinationHint
    public void SetCombinationHint(nint ptr, Transform target) { }

    // WAITS: CombinationHintChart.HideCombinationHint
    public void HideCombinationHint(int iCancelFLG, int handle) { }
}
