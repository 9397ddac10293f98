using Velmor.Engine;
using Velmor.Game.Sync;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>Tells a member who is through with a stage that the result waits for the others.</summary>
public sealed class GatheringNotice : Component
{
    [Setting] HudPanel panel = null!;

    protected override void OnFrame() =>
        panel.Displayed = MultiScoreController.Instance is { WaitsForOthers: true } && UIController.bonusMenu is not { IsOpen: true };
}
