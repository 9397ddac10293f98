using Velmor.Boundary.Core;
using Velmor.Game.Session;
using Velmor.Game.Ui;

namespace Velmor.Game.CoreBridge;

// Who plays alone and turns to another window finds the game paused in its menu.
partial class OrvelEngine
{
    bool menuWanted;

    /// <summary>Opens the core's single-play menu by its button, if the core allows it now.</summary>
    public bool DisplayInGameMenu()
    {
        if (PadController.Instance is not { } pad || QuendPluginIF.Orvel_IsEnableSingleMenu() == 0)
            return false;
        pad.ForceButtonPress(PadStatusFlag.PAD_BUTTON_Y);
        return true;
    }

    // One press for each time the player leaves: held down, the button would open and close the menu in turn.
    protected override void OnFocusChanged(bool focused) => menuWanted = !focused;

    protected override void OnSuspended(bool suspended) => menuWanted |= !suspended;

    void OpenMenuInBackground()
    {
        if (menuWanted && RoomManager.IsSingleMode && DisplayInGameMenu())
            menuWanted = false;
    }
}
