/*
 * Holds what a client knows of the room's scores, found artifacts, result and picks, and enters
 * itself in the current run so that Instance can find it. ScoreSynchronizer feeds it totals,
 * artifacts, ranks and rewards, while own picks go out through the registered BonusSynchronizer.
 * The host's duties are checked anew each frame, so a guest who becomes host carries on with what
 * it had queued.
 */
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Hud;
using Velmor.Game.Session;

namespace Velmor.Game.Sync;

/// <summary>The scores of a co-op stage, and the order in which its artifacts are picked. It lasts as long as the room.</summary>
public sealed partial class MultiScoreController : Component, IMultiScoreController
{
    const int FoundArtifacts = 4;

    readonly MultiScoreData[] syncScore =
        [.. Enumerable.Range(0, Seats.Most).Select(seat => new MultiScoreData { property = { padding1 = (ushort)seat } })];

    readonly int[] artifactContainer = new int[FoundArtifacts];
    float totalScore;

    /// <summary>Null outside a room.</summary>
    public static MultiScoreController? Instance => Run.Current.Get<Slot>().Controller.OrNull();

    /// <summary>The own member's; all calls of the pick go through it.</summary>
    BonusSynchronizer? syncBonus { get => field.OrNull(); set; }

    public MultiScoreData? GetScoreData(int slot) => Seats.IsNumber(slot) ? syncScore[slot] : null;

    public float GetTotalScore() => totalScore;

    public void SetTotalScore(float score) => totalScore = score;

    /// <summary>
    /// Hands out the array itself: ScoreSynchronizer writes the items that arrive straight into it.
    /// </summary>
    public int[] GetArtifactContainer() => artifactContainer;

    /// <summary>Keeps the first four that differ.</summary>
    public void SetArtifact(int item)
    {
        // A 0 marks a free place, so 0 is never added here. [7,0,0,0] stays as it is for another
        // 7, and becomes [7,9,0,0] for 9.
        if (!artifactContainer.Contains(item) && Array.IndexOf(artifactContainer, 0) is >= 0 and var free) artifactContainer[free] = item;
    }

    public void RegisterSyncBonus(SceneObject replica, int orvelNo)
    {
        if (syncBonus is not null)
        {
            World.Log.Error($"DeplicateKeyException RegisterSyncBonus, orvelNo={orvelNo}");
            replica.Destroy();
            return;
        }
        syncBonus = replica.Get<BonusSynchronizer>();
        syncBonus?.SetOrvelNo(orvelNo);
    }

    public void Clear()
    {
        totalScore = 0;
        Array.Clear(artifactContainer);
        foreach (var score in syncScore) score.Clear();
        ClearResult();
        ClearTurns();
        ClearTimer();
        ScoreSynchronizer.ResetMemberFixedScore();
    }

    protected override void OnCreated() => Run.Current.Get<Slot>().Controller = this;

    protected override void OnFrame()
    {
        // Comes first, or a new host would start a timer again that the last one has already
        // started.
        ForgetStartedTimer();
        if (!RoomManager.IsHost) return;
        PassTurnOfTheAbsent();
        // Repeats a turn's announcement until currentOrderId has caught up with it.
        AnnounceWhatIsDue();
        StartQueuedTimer();
    }

    protected override void OnDestroyed()
    {
        // Also unhooks the timer and network handlers, which would otherwise outlive the
        // component.
        Clear();
        syncBonus?.Owner.Destroy();
    }

    sealed class Slot
    {
        internal MultiScoreController? Controller;
    }
}
