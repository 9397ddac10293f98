using Velmor.Boundary;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Web;
using Velmor.Net.Client.Events;

namespace Velmor.Game.Sync;

// Once all scores are final, the host ranks the members and draws the boss's rewards.
partial class MultiScoreController
{
    /// <summary>The rewards are always those of a full party: the total has been weighed for its size.</summary>
    const int RewardedMembers = 4;

    readonly int[] resultTables = new int[RewardList.Slots];

    /// <summary>Set from the own final score to the end of the result.</summary>
    QuorlNetwork? watchedNetwork;

    bool hasRanks;
    bool hasRewards;

    /// <summary>The own score is final, and somebody else's is not.</summary>
    public bool WaitsForOthers => HasBegun && !ScoreSynchronizer.CheckMemberFixedScore();

    /// <summary>The own score is final, and the result is not over.</summary>
    internal bool HasBegun => watchedNetwork is not null;

    public void StartResultSync(bool start)
    {
        if (!HasBegun)
        {
            Timers?.OnTimeup += OnTimeup;
            NetworkManager.GameConnection?.Reconnectable = RoomReconnectState.Disable;
            watchedNetwork = QuorlNetwork.instance;
            watchedNetwork.roomSessionClosed += OnRoomSessionClosed;
        }
        syncBonus?.SyncScoreFix();
    }

    /// <summary>The host may decide the result, and has not done so yet.</summary>
    public bool CheckSyncResultStart() => HasBegun && !(hasRanks && hasRewards) && ScoreSynchronizer.CheckMemberFixedScore();

    /// <param name="ranks">By seat. An empty one has whatever it had last.</param>
    public void CalculateScores(out int[] ranks)
    {
        foreach (var score in syncScore) score.UpdateTotalBonus();
        if (!hasRanks) Rank();
        ranks = [.. syncScore.Select(score => (int)score.property.padding2)];
    }

    public void UpdateRanks(IEnumerable<int> ranks)
    {
        foreach (var (score, rank) in syncScore.Zip(ranks)) score.property.padding2 = (ushort)Math.Clamp(rank, 0, Seats.Most - 1);
        hasRanks = true;
    }

    public void SetupArtifacts(out int[] artifacts)
    {
        if (!hasRewards) UpdateResultArtifacts(OrvelEngine.Instance?.GetBossArtifact(RewardedMembers, (int)MathF.Round(totalScore)) ?? []);
        artifacts = [.. resultTables];
    }

    public void UpdateResultArtifacts(IEnumerable<int> artifacts)
    {
        foreach (var (slot, item) in artifacts.Take(resultTables.Length).Index()) resultTables[slot] = item;
        hasRewards = true;
    }

    static void OnRoomSessionClosed(QuorlNetworkCloseEventArgs args) => NetworkManager.GameConnection?.LeaveForWorld();

    void Rank()
    {
        // The sort asks for each member's key once, so one lot settles all of his ties.
        var lots = Run.Current.Get<Random>();
        var best = syncScore.Where(score => score.active)
            .OrderByDescending(score => (score.totalBonus, score.bonus2, score.bonus1, lots.Next()));
        foreach (var (rank, score) in best.Index()) score.property.padding2 = (ushort)rank;
        hasRanks = true;
    }

    void ClearResult()
    {
        if (HasBegun) Timers?.OnTimeup -= OnTimeup;
        watchedNetwork?.roomSessionClosed -= OnRoomSessionClosed;
        watchedNetwork = null;
        hasRanks = false;
        hasRewards = false;
        Array.Clear(resultTables);
    }
}
