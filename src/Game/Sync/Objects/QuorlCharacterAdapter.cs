/*
 * Gives the links of members, monsters and items their shared behaviour towards the core.
 * QuorlAdapter calls in here when a mirror comes or goes, in each frame, and when the core's
 * record of the object is to be exchanged with the scene. Subclasses decide through IsSyncFlag and
 * GetSyncFlag what is shared, and use AskOnce with initializeProgress to fetch a copy's starting
 * state from its owner.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using static Velmor.Game.Foundation.InitStatus;
using Mask = Velmor.Game.Actors.ObjectAdapter.NetSyncMask;

namespace Velmor.Game.Sync;

/// <summary>What the kinds of links have in common. Where they differ, this is the way of the host's objects.</summary>
public abstract unsafe class QuorlCharacterAdapter : IQuorlCharacterAdapter
{
    protected const int WholeMask = Mask.Update | Mask.Movement | Mask.Animation;
    protected const int Remote = 1;

    /// <summary>What a copy has asked its owner, a step for each thing.</summary>
    protected InitStatus initializeProgress { get; } = new();

    /// <summary>
    /// The next mirror knows nothing of what the last one was told, so all requests are opened
    /// again.
    /// </summary>
    public virtual void OnReset(QuorlAdapter link) => initializeProgress.Clear();

    public virtual void OnDestroy(ObjectAdapter mirror) { }

    public virtual bool IsTargetCreatable(Progress creation) => creation == Progress.None;

    public bool IsTargetDeleteable(Progress attachment) => false;

    public abstract bool IsSyncFlag(QuorlAdapter link, int flag);

    public abstract int GetSyncFlag(QuorlAdapter link);

    public int UpdateSyncFlag(QuorlAdapter link, int flag) => GetSyncFlag(link);

    public virtual void OnInitialize(QuorlAdapter link, ObjectAdapter mirror) { }

    /// <summary>
    /// Returns false until the link has its mirror, which makes CheckTargetCreation call again; the
    /// message goes out in the call that returns true.
    /// </summary>
    public virtual bool OnTargetCreate(QuorlAdapter link)
    {
        if (link.Adapter is { } mirror) InitializeAvatarMessage.Send(mirror.orvelObjNo, Remote);
        return link.IsAttached;
    }

    public virtual bool OnTargetDestroy(QuorlAdapter link)
    {
        link.Owner.Destroy();
        return true;
    }

    public virtual void OnSimpleMessage(QuorlAdapter link, int a, int b, int c, bool isFromHost) { }

    public abstract void Update(QuorlAdapter link);

    public virtual void CheckUpdateSync(QuorlAdapter link, bool enable) { }

    public virtual void UpdateTransform(QuorlAdapter link, SharedParam* record)
    {
        if (link.Adapter is not { actor: { } actor } mirror) return;
        // After a switch the shared position may be far from the actor, so it restarts where the
        // actor stands, with no speed.
        if (link.MovementSync.SwitchNetworkSync()) StartOverAt(link, actor);
        Move(link, actor, record, mirror.isLocal);
    }

    public void OverwritePosition(QuorlAdapter link, SharedParam* record)
    {
        if (link.Adapter is not { Transform: var place } || !IsSyncFlag(link, Mask.Movement)) return;
        record->m_pos = place.Position;
        record->m_pos.CorrectPositionForOrvel();
        // The record takes radians with the opposite sign: an Euler Y of 90 degrees becomes about
        // -1.571.
        record->m_dstrot.Y = -float.DegreesToRadians(place.EulerAngles.Y);
    }

    protected static void StartOverAt(QuorlAdapter link, Actor actor) =>
        link.MovementSync.ResetPosition(actor.Transform.Position, Vector3.Zero, actor.Transform.Rotation);

    /// <summary>Takes or withdraws the one hold that stands for the core's wish.</summary>
    protected static void Hold(QuorlAdapter link, bool isHeld)
    {
        // Writes on a change alone, so that repeated calls do not add up to several holds. If the
        // core's wish is off, its hold is already withdrawn and stays so.
        if (link.IsSynchronized && link.MovementSync.IsNetworkSynchronized != isHeld) link.MovementSync.IsNetworkSynchronized = isHeld;
    }

    protected static bool AsksForStoppedMovement(QuorlAdapter link, int flag) => (flag & Mask.Movement) != 0 && !link.MovementSync.Enable;

    protected void Move(QuorlAdapter link, Actor actor, SharedParam* record, bool isLocal)
    {
        // The actor is brought in line with the record first, because the movement is then handed
        // the actor's Transform.
        actor.SynchronizeTransform(record, IsSyncFlag(link, Mask.Movement));
        link.MovementSync.UpdateTransform(record, actor.Transform, isLocal);
    }

    protected bool IsOpen(int step) => initializeProgress.Get(step) == Progress.None;

    /// <summary>Sends a request unless it has been sent.</summary>
    protected void AskOnce(int step, ObjectAdapter mirror, Func<ObjectAdapter?, bool> request)
    {
        // A request that returns false leaves the step open, and the next Update tries again. A
        // sent one stays at Request, which IsOpen no longer counts as open.
        if (IsOpen(step) && request(mirror)) initializeProgress.Request(step);
    }
}
