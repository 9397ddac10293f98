/*
 * Serves a member's link through successive bodies. For a copy, OnTargetCreate waits until the
 * core can take the new body, and Update then requests the owner's parameters, last animation and
 * items; for both sides it also settles the bonus and the game connection. UpdateTransform
 * suspends the shared movement during a charge and takes it up again afterwards. The steps in
 * initializeProgress are cleared by OnReset, so each new body goes through them again.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Web;
using static Velmor.Game.Foundation.InitStatus;
using Mask = Velmor.Game.Actors.ObjectAdapter.NetSyncMask;

namespace Velmor.Game.Sync;

/// <summary>The link of a member. It lasts from joining the room to leaving it, and serves one body after another.</summary>
public sealed unsafe class QuorlPlayerAdapter : QuorlCharacterAdapter
{
    /// <summary>In this state of the core every device moves the member by itself.</summary>
    const int Charging = (int)Stat.Charge;

    /// <summary>The next switch only ends a charge, so the shared object keeps its place and the member eases back to it.</summary>
    bool ignoreSwitchSync;

    /// <summary>Whether the motions of a member travel, by the core's state, its step, and the frames in that step.</summary>
    public static bool SharesAnimation(int state, int subState, int subFrame, bool isOwner) => (Stat)state switch
    {
        Stat.Magic => isOwner && subState == 2 && subFrame > 2,
        Stat.Charge or Stat.Dead or (Stat)21 or (Stat)34 => false,
        Stat.Lift or Stat.PutDown or (Stat)13 => isOwner,
        _ => true,
    };

    public override void OnDestroy(ObjectAdapter mirror)
    {
        // Takes back the dead mark for this player when the link ends with the body still there.
        if (mirror is { orvelObjNo: not 0, player: { } player }) StageManager.SetPlayerDead(player.PlayerId, false);
    }

    // While the own member is missing the core is between two scripts, and forgets whom it was told of.
    public override bool IsTargetCreatable(Progress creation) => creation == Progress.None || Player.GetMyPlayer() is null;

    public override bool IsSyncFlag(QuorlAdapter link, int flag)
    {
        if (!StageManager.IsNetworkSynchronize) return false;
        // Comes before the animation test, so a flag with both bits is refused during a charge,
        // whatever SharesAnimation would say.
        if ((flag & Mask.Movement) != 0 && (!link.MovementSync.EnableMoveSync || link.Adapter is { orvelStat: Charging })) return false;
        // Without the Animation bit, copies alone take part. With it, the owner can as well, since
        // SharesAnimation knows states that are the owner's to share.
        if ((flag & Mask.Animation) == 0) return !link.IsLocal();
        return link.Adapter is not { } mirror
            || SharesAnimation(mirror.ActionStatus, mirror.orvelSubStat, mirror.orvelSubFrame, link.IsLocal());
    }

    public override int GetSyncFlag(QuorlAdapter link)
    {
        if (link.Adapter?.player is not { } player) return 0;
        var autoRun = player.AutoRunMode ? Mask.AutoRun : 0;
        // The own member is moved by this client, so nothing but its auto-run bit is reported.
        if (player.isLocal) return autoRun;
        var movement = link.MovementSync.EnableMoveSync && StageManager.IsNetworkSynchronize ? Mask.Movement : 0;
        return Mask.Update | Mask.Animation | movement | autoRun;
    }

    public override bool OnTargetCreate(QuorlAdapter link)
    {
        var seat = Drivers.SeatOf(link.OrvelUID.orvelNo);
        // Each false here makes CheckTargetCreation try again in the next frame. The own member
        // must exist, and the stage must accept this seat.
        if (Player.GetMyPlayer() is null || !StageManager.IsSyncCaravanWork(seat)) return false;
        // A former body may still hold the id of this seat. The message waits until the core's
        // database has let go of it, or two bodies would claim one seat.
        if (NativeObjDatabase.Instance.Find(OrvelObjectType.PUBLIC_PARTYOBJ, ObjUID.GetUniqueId(0, seat)) is not null) return false;
        InitializeAvatarMessage.Send(link.OrvelUID.orvelNo, Remote);
        return true;
    }

    /// <summary>
    /// Unlike the base, it leaves the link alive, because the same link takes the member's next
    /// body.
    /// </summary>
    public override bool OnTargetDestroy(QuorlAdapter link) => true;

    public override void Update(QuorlAdapter link)
    {
        if (link.Adapter is not { orvelObjNo: not 0, player: { IsAvatarLoaded: true } player } mirror) return;
        if (!link.IsLocal())
        {
            AskOnce(Step.Parameters, mirror, CharacterMessages.RequestInitializeParameters);
            AskOnce(Step.LastAnimation, mirror, CharacterMessages.RequestLastAnimation);
            AskOnce(Step.ItemStorage, mirror, CharacterMessages.RequestInitializeItemStorage);
        }
        CheckBonusScore(player);
        CheckGameConnection(player);
    }

    public override void UpdateTransform(QuorlAdapter link, SharedParam* record)
    {
        if (link.Adapter?.player is not { } player) return;
        var isCharging = record->m_stat == Charging;
        Hold(link, !isCharging);
        if (isCharging)
        {
            // The hold is withdrawn above, and the switch this causes is taken here with its
            // result dropped, so the charge does not restart the shared position. When the charge
            // ends, the hold returns, the next switch finds ignoreSwitchSync set, skips
            // StartOverAt and clears it. A later switch for another reason restarts at the player
            // as usual.
            ignoreSwitchSync = true;
            link.MovementSync.InterpolateGaps = true;
            link.MovementSync.SwitchNetworkSync();
        }
        else if (link.MovementSync.SwitchNetworkSync())
        {
            if (!ignoreSwitchSync) StartOverAt(link, player);
            ignoreSwitchSync = false;
        }
        Move(link, player, record, player.isLocal);
    }

    void CheckBonusScore(Player player)
    {
        // Without scores both steps stay open and are tried again in the next frame.
        if (ScoreSynchronizer.Instance is not { } scores) return;
        if (IsOpen(Step.BonusScore))
        {
            // A score is created for the own member alone, and not if one exists, as after a
            // change of body. The step closes either way.
            if (player.isLocal && scores.GetScore(player.PlayerId) is null) scores.CreateBonus(player.OrvelObjNo);
            initializeProgress.Success(Step.BonusScore);
        }
        // Repeats until SyncBonusId returns true.
        if (IsOpen(Step.BonusId) && scores.SyncBonusId(player.PlayerId)) initializeProgress.Success(Step.BonusId);
    }

    void CheckGameConnection(Player player)
    {
        if (!IsOpen(Step.GameConnection)) return;
        // The own member registers its connection, while a copy reports the other member as
        // connected to the core.
        if (player.isLocal) NetworkManager.GameConnection?.RegisterGameConnection();
        else NetConnectionMessage.Send(player.OrvelObjNo, connected: true);
        initializeProgress.Success(Step.GameConnection);
    }

    static class Step
    {
        /// <summary>
        /// Places in initializeProgress; two steps with one number would close each other.
        /// </summary>
        public const int LastAnimation = 0;
        public const int Parameters = 1;
        public const int GameConnection = 2;
        public const int ItemStorage = 3;
        public const int BonusScore = 4;
        public const int BonusId = 5;
    }
}
