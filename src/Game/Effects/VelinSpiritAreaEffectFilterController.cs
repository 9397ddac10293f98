namespace Velmor.Game.Effects;

/// <summary>Tints what lies outside the crystal's circle.</summary>
public sealed class VelinSpiritAreaEffectFilterController
{
    // WAITS: VelinSpiritAreaEffectFilterController.Instance
    public static VelinSpiritAreaEffectFilterController? Instance => null;

    // WAITS: VelinSpiritAreaEffectFilterController.SetMiasmaRangeData
    public void SetMiasmaRangeData() { }
}
