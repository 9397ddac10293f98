using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>Lets the back key open the pause menu of a stage, as long as nothing there has a use of its own for it.</summary>
public sealed class BackKeyPause : Component
{
    /// <summary>As of the last frame's end, so that the press which closes something doesn't open the menu too.</summary>
    bool isFree;

    protected override void OnEnabled() => isFree = false;

    protected override void OnFrame()
    {
        if (isFree && PadController.Instance is { } pad && pad.IsButtonDown(PadStatusFlag.PAD_ANDROID_BACK))
            pad.ForceButtonPress(PadStatusFlag.PAD_BUTTON_Y);
    }

    protected override void OnLateFrame() => isFree = !OrvelEngine.isPausing
        && PadController.Instance?.GetControlMode() == 0
        && FocusStacker.Instance?.IsStackEmpty() != false
        && UIController.toggleHUD?.IsHUDOn() == true;
}
