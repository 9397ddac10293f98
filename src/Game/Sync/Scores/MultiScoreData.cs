using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <summary>The score of one seat of a room.</summary>
public sealed class MultiScoreData
{
    const int MostBonus = 100;
    const int MostPoints = 999;
    const int NoScore = -1;

    /// <summary>Somebody sits here and keeps score.</summary>
    public bool active;

    /// <summary>Whose counters these are, also while he is away.</summary>
    public long userId;

    public int bonusId;

    /// <summary>The counters; padding1 holds the seat, and padding2 the member's rank.</summary>
    public CBonusCounter property;

    public int totalBonus = NoScore;
    public int bonus1 = NoScore;
    public int bonus2 = NoScore;

    /// <summary>The counters have changed.</summary>
    public bool IsUpdate { get; private set; }

    /// <summary>The part for the bonus condition.</summary>
    public int GetTotalBonus() => Math.Min(property.m_cntBonusUp + property.m_cntBonusDown, MostBonus);

    /// <summary>The part for deeds.</summary>
    public int GetTotalBonus2() => property.m_cntGetItem + property.m_cntKillMonster - property.m_cntDie;

    public void UpdateTotalBonus()
    {
        bonus1 = active ? GetTotalBonus() : NoScore;
        bonus2 = active ? GetTotalBonus2() : NoScore;
        totalBonus = active ? Math.Clamp(bonus1 + bonus2, 0, MostPoints) : NoScore;
    }

    /// <summary>Counts an event, and answers what it adds to the room's total.</summary>
    public int UpdateScore(BcalcType bcalc, int upScore, int downScore)
    {
        var change = bcalc switch
        {
            BcalcType.BCALC_GET_ITEM => Count(ref property.m_cntGetItem, worth: 1),
            BcalcType.BCALC_KILL_MONSTER => Count(ref property.m_cntKillMonster, worth: 1),
            BcalcType.BCALC_DIE => Count(ref property.m_cntDie, worth: -1),
            _ => 0,
        };
        var before = property.m_cntBonusUp;
        property.m_cntBonusUp = (ushort)Math.Clamp((long)before + upScore, 0, MostBonus);
        property.m_cntBonusDown = (ushort)Math.Clamp((long)property.m_cntBonusDown - downScore, 0, ushort.MaxValue);
        IsUpdate = change != 0 || property.m_cntBonusUp != 0 || property.m_cntBonusDown != 0;
        return change + property.m_cntBonusUp - before;
    }

    public void SyncScore(CBonusCounter counter)
    {
        IsUpdate |= CountersOf(counter) != CountersOf(property);
        property = counter;
    }

    public void Clear()
    {
        property = property with { m_cntKillMonster = 0, m_cntGetItem = 0, m_cntDie = 0, m_cntBonusUp = 0, m_cntBonusDown = 0 };
        IsUpdate = false;
    }

    static int Count(ref ushort counter, int worth)
    {
        counter = (ushort)Math.Min(counter + 1, ushort.MaxValue);
        return worth;
    }

    static (int, int, int, int, int) CountersOf(CBonusCounter c) =>
        (c.m_cntKillMonster, c.m_cntGetItem, c.m_cntDie, c.m_cntBonusUp, c.m_cntBonusDown);
}
