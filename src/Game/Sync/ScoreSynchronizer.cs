using Velmor.Game.Hud;
using Velmor.Game.Net;

namespace Velmor.Game.Sync;

/// <summary>Shares scores, bonus conditions and artifacts in a room.</summary>
public sealed class ScoreSynchronizer : QuorlBehaviour
{
    // WAITS: ScoreSynchronizer.Instance
    public static ScoreSynchronizer? Instance => null;

    // WAITS: ScoreSynchronizer.Clear
    public void Clear() { }

    // WAITS: ScoreSynchronizer.SetBonusId
    public void SetBonusId(int slot, int bonusId) { }

    // WAITS: ScoreSynchronizer.AddArtifact
    public void AddArtifact(int item, int caravanNo) { }

    // WAITS: ScoreSynchronizer.UpdateScore
    public void UpdateScore(int slot, int bcalc, int up, int down) { }

    // WAITS: ScoreSynchronizer.CreateBonus
    public void CreateBonus(int orvelNo) { }

    // WAITS: ScoreSynchronizer.SyncBonusId
    public bool SyncBonusId(int slot) => false;

    // WAITS: ScoreSynchronizer.GetScore
    public BonusSynchronizer? GetScore(int playerId) => null;
}
