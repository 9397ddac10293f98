namespace Velmor.Game.Sync;

/// <summary>Keeps the actions that were meant for objects before they existed.</summary>
public static class ActionManager
{
    // WAITS: ActionManager.PlayDelayActions
    public static void PlayDelayActions(int handle, short orvelObjNo) { }
}
