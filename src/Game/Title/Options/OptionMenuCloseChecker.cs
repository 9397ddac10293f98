/*
 * Ties the options to the pause menu as one of its tabs: it passes paging and leaving on to
 * OptionsMenuController and tells whether the pause menu may close now.
 */
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>The options as a tab of the pause menu.</summary>
public sealed class OptionMenuCloseChecker : MenuCloseCheckerBase
{
    /// <summary>The pause menu stays open while one of these shows.</summary>
    [Setting] List<SceneObject> windows = [];

    [Setting] OptionsMenuStateRunner optionsMenuStateRunner = null!;
    [Setting] OptionsMenuController optionMenuController = null!;

    bool IsOccupied =>
        optionMenuController.IsBlock || windows.Exists(static window => window.IsActive)
        || DialogBoxController.Instance is { IsShown: true };

    public override bool HasPageBeside(int way) => optionMenuController.HasPageBeside(way);

    /// <summary>
    /// A hidden tab doesn't hold the pause menu open.
    /// </summary>
    public override bool IsCloseOk() => !Owner.IsActive || !IsOccupied;

    public override void Leave(Action next) => optionMenuController.Leave(next);

    public override void InitMenu(bool isActive)
    {
        base.InitMenu(isActive);
        // Losing the input runs only the exit of the current state; the runner isn't moved to
        // another one here.
        if (isActive) optionsMenuStateRunner.Enabled = true;
        else optionsMenuStateRunner.GetUIState(optionsMenuStateRunner.GetCurrentState())?.OnStateExit();
        optionMenuController.InitMenu(isActive);
    }
}
