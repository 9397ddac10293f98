using Velmor.Boundary.Core;

namespace Velmor.Orvel.Caravan;

/// <summary>
/// The counters from which the client works out a member's points. It adds what has counted up to what is left of a count
/// down, so a condition to avoid something begins with all its points.
/// </summary>
readonly unsafe struct Score(CaravanWork* member)
{
    const int Most = 100;

    // What a feat brings when it is the member's condition, in the order of the feats.
    static ReadOnlySpan<int> Points => [10, 6, -50, 10, 8, 34, 15, 10];

    // The client's numbers for the feats; the host counts those for which it has no rule of its own.
    static ReadOnlySpan<int> Events => [1, 4, 0, 10, 11, 2, 5, 3];

    public static int Conditions => Points.Length;

    /// <summary>The same on all cores of a room. Its counters begin at nothing, so there is none to avoid something.</summary>
    public static int ConditionInRoom(int seed, int seat, bool hasChests)
    {
        const int Apart = 3;
        var condition = (int)(((uint)seed / Apart + (uint)seat * Apart) % (uint)(Conditions - 1));
        return Fitting(condition < (int)Feat.Fall ? condition : condition + 1, hasChests);
    }

    /// <summary>Nobody is asked to open chests where there are none, or to cast spells without the stones that lie in them.</summary>
    public static int Fitting(int condition, bool hasChests) =>
        condition is (int)Feat.Chest or (int)Feat.Spell && !hasChests ? (int)Feat.Block : condition;

    /// <summary>Counts from nothing, under a new condition.</summary>
    public void Begin(int condition)
    {
        member->m_bonus = (byte)condition;
        member->m_bonusCounter = new CBonusCounter { m_cntBonusDown = (ushort)(Points[condition] < 0 ? Most : 0) };
    }

    /// <summary>In a room the client counts, and hands the counters back.</summary>
    public void Report(CoreCallbacks client, int handle, Feat feat)
    {
        var points = member->m_bonus == (int)feat ? Points[(int)feat] : 0;
        client.Call(FuncLOIII.UpdateScore, handle, Events[(int)feat], Math.Max(points, 0), Math.Max(-points, 0));
    }

    public void Count(Feat feat)
    {
        ref var counter = ref member->m_bonusCounter;
        if (feat == Feat.Kill) counter.m_cntKillMonster++;
        if (feat == Feat.PickUp) counter.m_cntGetItem++;
        if (feat == Feat.Fall) counter.m_cntDie++;
        if (member->m_bonus != (int)feat) return;
        var points = Points[(int)feat];
        ref var part = ref points < 0 ? ref counter.m_cntBonusDown : ref counter.m_cntBonusUp;
        part = (ushort)Math.Clamp(part + points, 0, Most);
    }
}
