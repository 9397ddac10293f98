/*
 * Queues the requests that the host has allowed and replays them to the core as messages, at most
 * one each frame. SetAdapter ties this component to its object and switches it on; PushActionQueue
 * fills the queue, and ExecuteAction empties it through Execute. A request whose objects have no
 * core number yet stays queued and is tried again. Animations don't pass through the queue but are
 * applied as they arrive.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Sync;

/// <summary>Does to an object what the other members of a room have done to theirs.</summary>
public sealed class NetworkActorAdapter : Component
{
    /// <summary>What the host has allowed and the core has yet to hear, the oldest first.</summary>
    readonly List<RequestActionParam> actionQueue = [];

    /// <summary>
    /// Null until SetAdapter accepts an object; until then requests only gather and nothing is
    /// replayed.
    /// </summary>
    ObjectAdapter? adapter;

    /// <summary>The start that was last sent, received, or played for another player's member.</summary>
    public NotificationAnimeStart LastAnimation { get; private set; } = new();

    /// <summary>Only members, monsters and items are served.</summary>
    public void SetAdapter(ObjectAdapter mirror)
    {
        // A range check on the enum's values, so it relies on the three types standing together
        // there.
        if (mirror.GetObjType() is < OrvelObjectType.PUBLIC_PARTYOBJ or > OrvelObjectType.PUBLIC_ITEMOBJ) return;
        adapter = mirror;
        mirror.networkAdapter = this;
        Enabled = true;
    }

    public void PushActionQueue(RequestActionParam request, bool executeNow)
    {
        if ((OrvelActionType)request.actionType is OrvelActionType.RequestCarry or OrvelActionType.RequestPickup
            or OrvelActionType.RequestJunbi) actionQueue.Add(request);
        // Plays the oldest request that is ready, which need not be the one just pushed.
        if (executeNow) ExecuteAction();
    }

    public void OnStartAnimation(NotificationAnimeStart start)
    {
        // Otherwise the animation is only remembered below, not played.
        if (adapter is { } mirror
            && (mirror.actor is { CanWorkLocalAnimation: true } || mirror.IsSyncFlag(ObjectAdapter.NetSyncMask.Animation)))
        {
            start.CopyToOrvelParam(ref mirror.queAnime);
            mirror.ReceiveAnimation(mirror.queAnime);
        }
        LastAnimation = start;
    }

    /// <summary>Has the actor drop its load at once.</summary>
    public void DetachForced()
    {
        // Goes round the queue, so it doesn't wait behind older requests. Without a load nothing
        // is sent.
        if (adapter is { CarryObjId: not null } mirror) ExecuteCarryAction(mirror, new() { param1 = (byte)CarryMode.PutDown, param2 = 1 });
    }

    /// <summary>
    /// Off until there is an object to serve, so OnFrame doesn't run for nothing.
    /// </summary>
    protected override void OnCreated() => Enabled = false;

    protected override void OnFrame() => ExecuteAction();

    /// <summary>
    /// 0 covers both an object that can't be found and one the core hasn't numbered yet.
    /// </summary>
    static int NumberOf(ObjectAdapter? mirror) => mirror?.orvelObjNo ?? 0;

    /// <summary>
    /// False means that nothing was sent and the request must wait.
    /// </summary>
    static bool Execute(ObjectAdapter mirror, RequestActionParam request)
    {
        if (request.actionType == (short)OrvelActionType.RequestCarry) return ExecuteCarryAction(mirror, request);
        var target = ObjectAdapter.FindAdapter(request.targetId);
        if (request.actionType == (short)OrvelActionType.RequestJunbi)
            PadCommandMessage.Send(mirror.orvelObjNo, NumberOf(target), request.param1);
        else if (target is { orvelObjNo: 0 }) return false;
        else PickupActionMessage.Send(mirror.orvelObjNo, NumberOf(target), request.param1);
        return true;
    }

    static bool ExecuteCarryAction(ObjectAdapter mirror, RequestActionParam request)
    {
        var mode = (CarryMode)request.param1;
        var target = ObjectAdapter.FindAdapter(request.targetId);
        var near = ObjectAdapter.FindAdapter(request.nearId);
        // Taking up needs both the load and the object near it, so it waits until both have
        // numbers. Other modes wait only for a load that exists without one: a throw whose load
        // can't be found is sent with 0.
        if (mode == CarryMode.TakeUp ? NumberOf(target) == 0 || NumberOf(near) == 0 : target is { orvelObjNo: 0 }) return false;
        target?.item?.CheckAttachToHotSpot(near, mirror, request.param1);
        target?.item?.CheckAttachToLavaHole(near, mirror, request.param1);
        CarryActionMessage.Send(mirror.orvelObjNo, NumberOf(target), NumberOf(near), request.param1, request.param2);
        // The actor's hands are empty from here on, so a DetachForced that follows sends nothing.
        if (mode is CarryMode.PutDown or CarryMode.Throw) mirror.CarryObjId = null;
        return true;
    }

    /// <summary>Replays the oldest action that can be replayed.</summary>
    void ExecuteAction()
    {
        // Messages name the actor by its core number, so all wait until it has one.
        if (adapter is not { orvelObjNo: not 0 } mirror) return;
        for (var i = 0; i < actionQueue.Count; i++)
        {
            // A waiting request doesn't hold up those behind it: with A waiting and B ready, B is
            // sent and removed, and A is tried first in the next frame.
            if (!Execute(mirror, actionQueue[i])) continue;
            actionQueue.RemoveAt(i);
            return;
        }
    }
}
