using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Game.Ui;

namespace Velmor.Game.CoreBridge;

// Turning to another window pauses a game played alone, but means nothing to a room: there the frames go on. Only a
// suspension, in which they have stood still for seconds, counts as having been away.
partial class OrvelEngine
{
    bool pauseStatus;
    bool isResume;
    bool hasLostFocus;

    public bool IsFocus { get; private set; } = true;

    /// <summary>The program is suspended, or has just come back and the next step has yet to deal with that.</summary>
    public bool IsApplicationInBackground() => pauseStatus || isResume;

    /// <summary>Opens the core's single-play menu by its button, if the core allows it now.</summary>
    public bool DisplayInGameMenu()
    {
        if (PadController.Instance is not { } pad || QuendPluginIF.Orvel_IsEnableSingleMenu() == 0)
            return false;
        pad.ForceButtonPress(PadStatusFlag.PAD_BUTTON_Y);
        return true;
    }

    public bool NeedOpenInGameMenu() => true;

    protected override void OnFocusChanged(bool focused)
    {
        IsFocus = focused;
        if (focused) StartRoutine(SelectFirstControl());
        else hasLostFocus = true;
    }

    protected override void OnSuspended(bool suspended)
    {
        pauseStatus = suspended;
        isResume |= suspended;
    }

    // One press each time the player leaves, at once or never: held down, the button would open and close the menu in
    // turn, and kept for later it would open it out of the blue.
    void CallSingleMenuInBackground()
    {
        if ((hasLostFocus || isResume) && RoomManager.IsSingleMode) DisplayInGameMenu();
        else if (isResume && updateMode == UpdateMode.Update) Recovery.Request();
        hasLostFocus = false;
        isResume = false;
    }

    /// <summary>The click that brings the window back may have cleared the selection, without which keys steer nothing.</summary>
    IEnumerator SelectFirstControl()
    {
        yield return null;
        if (World.GetOrNull<UserInterface>()?.Events is not { } events) yield break;
        if (events.Selected.Exists() || events.FirstSelected.OrNull() is not { } first) yield break;
        events.Select(first);
        World.Log.Info($"EventSystemのFocusを戻します: {first.Name}");
    }
}
