using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>Dims what is below its object while a press of it does nothing: where nobody fights, and with a burden in the arms.</summary>
public sealed class NeedsFreeHands : Component
{
    const float Dimmed = 0.35f;

    /// <summary>For the mascot, who may be asked for help with all but the crystal in the arms.</summary>
    [Setting] bool onlyOfCrystal;

    CanvasGroup group = null!;

    protected override void OnEnabled() => group = Owner.GetOrAdd<CanvasGroup>();

    protected override void OnLateFrame()
    {
        var player = Player.GetReadyPlayer();
        var isIdle = onlyOfCrystal
            ? player?.IsCarryingCrystal() == true
            : player?.IsCarryingItem() == true || UIController.toggleHUD is { isBattle: false };
        group.Alpha = isIdle ? Dimmed : 1;
    }
}
