using Velmor.Game.Hud;

namespace Velmor.Game.Sync;

/// <summary>Shares scores, bonus conditions and artifacts in a room.</summary>
public sealed class ScoreSynchronizer
{
    // WAITS: ScoreSynchronizer.Instance
    public static ScoreSynchronizer? Instance => null;

    // WAITS: ScoreSynchronizer.SetBonusId
    public void SetBonusId(int slot, int bonusId) { }

    // WAITS: ScoreSynchronizer.AddArtifact
    public void AddArtifact(int item, int caravanNo) { }

    // WAITS: ScoreSynchronizer.UpdateScore
    public void UpdateScore(int slot, int bcalc, int up, int down) { }

    // WAITS: ScoreSynchronizer.GetScore
    public BonusSynchronizer? GetScore(int playerId) => null;
}
