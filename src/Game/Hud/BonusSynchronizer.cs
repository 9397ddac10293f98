using Velmor.Boundary.Core;

namespace Velmor.Game.Hud;

/// <summary>One member's score, as all in the room know it.</summary>
public sealed class BonusSynchronizer
{
    // WAITS: BonusSynchronizer.SyncUpdateScore
    public bool SyncUpdateScore(ref CBonusCounter counter) => false;

    // WAITS: BonusSynchronizer.GetBonusId
    public int GetBonusId() => 0;
}
