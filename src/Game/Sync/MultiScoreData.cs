using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <summary>The score of one seat of a room.</summary>
// WAITS: MultiScoreData (its other members)
public sealed class MultiScoreData
{
    public bool active;
    public int bonusId;

    /// <summary>The counters; padding2 holds the member's rank.</summary>
    public CBonusCounter property;

    public int totalBonus = -1;
    public int bonus1 = -1;
    public int bonus2 = -1;

    // WAITS: MultiScoreData.UpdateTotalBonus
    public void UpdateTotalBonus() { }
}
