/*
 * Holds actions in two sets of queues, one keyed by object handle and one by core number, until
 * PlayDelayActions is called for the object. Each queue is then taken out and sent to the core in
 * the order it was filled. The two PushDelay methods differ only in the type of their second
 * argument: an int is taken as a handle, a short as a core number.
 */
using Velmor.Boundary;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Sync;

/// <summary>Keeps the actions that were meant for objects before they existed.</summary>
public static class ActionManager
{
    /// <summary>
    /// Kept with the current Run, not in a static field, so another Run has its own queues.
    /// </summary>
    static Delayed Waiting => Run.Current.Get<Delayed>();

    /// <summary>For the object with this handle.</summary>
    public static void PushDelay(OrvelActionType type, int handle, int targetNo, int nearNo, int param1, int param2) =>
        Push(Waiting.delayActionsForObjHandle, handle, new(type, targetNo, nearNo, param1, param2));

    /// <summary>For the object with this core number.</summary>
    public static void PushDelay(OrvelActionType type, short orvelObjNo, int targetNo, int nearNo, int param1, int param2) =>
        Push(Waiting.delayActionsForIndex, orvelObjNo, new(type, targetNo, nearNo, param1, param2));

    /// <summary>
    /// Everything kept under the handle goes before everything kept under the number, whichever was
    /// pushed first. Both are sent under the core number.
    /// </summary>
    public static void PlayDelayActions(int handle, short orvelObjNo)
    {
        Play(Waiting.delayActionsForObjHandle, handle, orvelObjNo);
        Play(Waiting.delayActionsForIndex, orvelObjNo, orvelObjNo);
    }

    public static void SendOrvelActions(in ActionParam action, short orvelObjNo)
    {
        // Only DelayCarry has a message to the core; an action of another type sends nothing.
        if (action.actionType == OrvelActionType.DelayCarry)
            CarryActionMessage.Send(orvelObjNo, action.targetObjNo, action.nearObjNo, action.param1, action.param2);
    }

    /// <summary>Handles and numbers are used again in the next script and the next room.</summary>
    public static void Clear()
    {
        Waiting.delayActionsForObjHandle.Clear();
        Waiting.delayActionsForIndex.Clear();
    }

    static void Push(Dictionary<int, Queue<ActionParam>> queues, int key, ActionParam action)
    {
        if (!queues.TryGetValue(key, out var queue)) queues[key] = queue = [];
        queue.Enqueue(action);
    }

    static void Play(Dictionary<int, Queue<ActionParam>> queues, int key, short orvelObjNo)
    {
        // Taken out before it is played, so that no action is played twice, and one pushed
        // meanwhile starts a new queue instead of changing the one being walked.
        if (!queues.Remove(key, out var queue)) return;
        foreach (var action in queue) SendOrvelActions(action, orvelObjNo);
    }

    public readonly record struct ActionParam(OrvelActionType actionType, int targetObjNo, int nearObjNo, int param1, int param2);

    sealed class Delayed
    {
        /// <summary>
        /// Clearing is tied to the change of script from the moment the queues first exist.
        /// </summary>
        public Delayed() => OrvelEngine.onChangeScript += Clear;

        internal Dictionary<int, Queue<ActionParam>> delayActionsForObjHandle { get; } = [];

        internal Dictionary<int, Queue<ActionParam>> delayActionsForIndex { get; } = [];
    }
}
