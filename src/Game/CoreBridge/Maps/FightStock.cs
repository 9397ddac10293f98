using Velmor.Game.Effects;
using Velmor.Game.Ui;

namespace Velmor.Game.CoreBridge;

/// <summary>Makes what a fight shows while its stage loads, so that the fight takes no new memory.</summary>
static class FightStock
{
    const string WeaponBone = "r_item";

    public static void Fill()
    {
        MorxSystem.Instance.StartRoutine(MorxInstance.StockFightEffects());
        EffectsController.StockRing();
        Velin.Instance?.StockSpares();
        EffectNames.Of(WeaponBone);
        PadHelpControllerFast.Instance?.Init();
    }
}
