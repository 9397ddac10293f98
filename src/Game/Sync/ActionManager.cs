namespace Velmor.Game.Sync;

/// <summary>Keeps the actions that were meant for objects before they existed.</summary>
public static class ActionManager
{
    // WAITS: ActionManager.PlayDelayActions
    public static void PlayDelayActions(int handle, short orvelObjNo) { }

    // WAITS: ActionManager.PushDelay
    public static void PushDelay(OrvelActionType type, int handle, int targetNo, int nearNo, int param1, int param2) { }
}
