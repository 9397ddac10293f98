/*
 * Shares a monster's movement between the host, who leads, and the copies, who follow.
 * CheckUpdateSync brings the core's culling; on the host, Lead turns a change into a Tell message
 * and starts or cancels the stop timer in syncIntervalTime. OnSimpleMessage sets the same timer on
 * the copies, and Update ends the movement when it runs out. A copy that joins later fetches its
 * starting state through CatchUp and asks with Ask whether the movement is on.
 */
using Velmor.Boundary;
using Velmor.Game.Actors;
using Velmor.Game.Ui;
using Mask = Velmor.Game.Actors.ObjectAdapter.NetSyncMask;

namespace Velmor.Game.Sync;

/// <summary>The link of a monster. Its movement is shared while the host's core does not cull it, and for a while after.</summary>
public sealed class QuorlEnemyAdapter : QuorlCharacterAdapter
{
    /// <summary>Real seconds.</summary>
    const float SYNC_INTERVAL_TIME = 5;

    // The first number of a simple message; the third of a telling one says whether the movement is on.
    const int Tell = 0;
    const int Ask = 1;

    /// <summary>When the movement was told to stop; null while it was not.</summary>
    double? syncIntervalTime;

    public enum InitializeStatus
    {
        /// <summary>
        /// The values serve as step places in initializeProgress, so they must stay distinct.
        /// </summary>
        DropItem,
        UniqueId,
        Stat,
        Position,
        Scale,
        LastAnimation,
        SyncInterval,
    }

    public static bool DebugDisableMovementSynchronize
    {
        get => Run.Current.Get<DebugSwitch>().IsOn;
        set => Run.Current.Get<DebugSwitch>().IsOn = value;
    }

    static bool IsLoadingShown => NowLoadingIndicator.Instance is { Owner.Active: true };

    /// <summary>
    /// True on copies alone. A flag with the Animation bit is refused even if other bits are set,
    /// and one with the Movement bit while the movement is off.
    /// </summary>
    public override bool IsSyncFlag(QuorlAdapter link, int flag) =>
        (flag & Mask.Animation) == 0 && !AsksForStoppedMovement(link, flag) && !link.IsLocal();

    public override int GetSyncFlag(QuorlAdapter link) => link.IsLocal() ? 0 : WholeMask;

    public override void OnInitialize(QuorlAdapter link, ObjectAdapter mirror) => mirror.NotifyHpSynchronizable();

    public override void OnSimpleMessage(QuorlAdapter link, int a, int b, int c, bool isFromHost)
    {
        switch (a, b)
        {
            case (Ask, 0) when link.IsLocal():
                TellOthers(link, link.MovementSync.Enable);
                break;
            case (Tell, 0) when isFromHost && c != 0:
                SwitchTo(link, true);
                break;
            case (Tell, 0) when isFromHost:
                // Keeps the first start, so a repeated stop does not lengthen the wait. A Tell
                // that switches on clears it through SwitchTo.
                syncIntervalTime ??= link.World.Clock.RealTime;
                break;
        }
    }

    public override void Update(QuorlAdapter link)
    {
        if (link.Adapter is not { enemy.IsAvatarLoaded: true } mirror) return;
        if (mirror.orvelObjNo != 0 && !link.IsLocal()) CatchUp(link, mirror);
        // With no timer the difference is null and the comparison false. A stop told at 100.0
        // takes effect in the first frame at or after 105.0.
        if (link.MovementSync.Enable && link.World.Clock.RealTime - syncIntervalTime >= SYNC_INTERVAL_TIME) SwitchTo(link, false);
    }

    public override void CheckUpdateSync(QuorlAdapter link, bool enable)
    {
        Hold(link, true);
        if (DebugDisableMovementSynchronize)
        {
            // Tells the others while the movement is still on; the next line turns it off, so
            // later calls do not repeat the message.
            if (link.MovementSync.Enable && link.IsLocal()) TellOthers(link, false);
            SwitchTo(link, false);
        }
        else if (IsLoadingShown) return;
        else if (link.IsLocal()) Lead(link, enable);
        else if (enable && syncIntervalTime is null) link.MovementSync.Enable = true;
    }

    static void TellOthers(QuorlAdapter link, bool isOn)
    {
        if (link.IsReady) link.SendSimpleMessage(Tell, 0, isOn ? 1 : 0, isEcho: false);
    }

    // A monster that returns while the timer runs calls the timers off, or it would stall when they end.
    void Lead(QuorlAdapter link, bool enable)
    {
        // A running timer counts as off, so a message goes out on changes alone. Culled at 100,
        // the monster gets a timer and 0 is told; back at 103, the timer is cleared and 1 is told,
        // before the stop at 105.
        var isOn = link.MovementSync.Enable && syncIntervalTime is null;
        if (isOn == enable) return;
        if (enable) SwitchTo(link, true);
        else syncIntervalTime = link.World.Clock.RealTime;
        TellOthers(link, enable);
    }

    void SwitchTo(QuorlAdapter link, bool isOn)
    {
        link.MovementSync.Enable = isOn;
        syncIntervalTime = null;
    }

    void CatchUp(QuorlAdapter link, ObjectAdapter mirror)
    {
        AskOnce((int)InitializeStatus.Stat, mirror, CharacterMessages.RequestInitializeStat);
        if (!IsLoadingShown) AskOnce((int)InitializeStatus.Position, mirror, CharacterMessages.RequestInitializeTransform);
        AskOnce((int)InitializeStatus.LastAnimation, mirror, CharacterMessages.RequestLastAnimation);
        // The question waits until the position has been requested, which a loading screen can
        // delay, and is then sent once for this mirror.
        if (IsOpen((int)InitializeStatus.Position) || !IsOpen((int)InitializeStatus.SyncInterval)) return;
        link.SendSimpleMessage(Ask, 0, 0, isEcho: false);
        initializeProgress.Success((int)InitializeStatus.SyncInterval);
    }

    sealed class DebugSwitch
    {
        internal bool IsOn;
    }
}
