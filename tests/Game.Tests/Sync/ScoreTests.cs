/*
 * Checks the score rules on plain numbers, without a room: the points and counters of one member,
 * the weight of a change in the total, and which client counts an event or tells of it.
 */
using Velmor.Game.Hud;
using Velmor.Game.Sync;
using static Velmor.Game.Sync.BcalcType;

namespace Velmor.Game.Tests.Sync;

public class ScoreTests
{
    /// <summary>
    /// The first case is 3 + 2 - 1 + 50. In the third the bonus of 300 counts as 100, plus one for
    /// the kill. A sum below 0 becomes 0, and 999 is the most.
    /// </summary>
    [Theory]
    [InlineData(3, 2, 1, 50, 54)]
    [InlineData(0, 0, 5, 2, 0)]
    [InlineData(0, 1, 0, 300, 101)]
    [InlineData(60000, 60000, 0, 0, 999)]
    public void Points_are_deeds_and_bonus_within_their_limits(ushort items, ushort kills, ushort deaths, ushort bonus, int points)
    {
        var score = new MultiScoreData { active = true };
        score.SyncScore(new() { m_cntGetItem = items, m_cntKillMonster = kills, m_cntDie = deaths, m_cntBonusUp = bonus });
        score.UpdateTotalBonus();
        Assert.Equal(points, score.totalBonus);
    }

    /// <summary>
    /// A bonus of 98 has room for 2 more. The kill gives those 2 and one for the deed, though its
    /// own counter is full; the death gives -1, and its 50 down is left out.
    /// </summary>
    [Theory]
    [InlineData(BCALC_KILL_MONSTER, 5, 0, 3)]
    [InlineData(BCALC_DIE, 0, 50, -1)]
    [InlineData(BCALC_MAGIC_FINISH, int.MaxValue, int.MaxValue, 2)]
    public void An_event_adds_only_what_fits_and_no_counter_wraps(BcalcType bcalc, int up, int down, int change)
    {
        var score = new MultiScoreData { property = { m_cntBonusUp = 98, m_cntKillMonster = ushort.MaxValue } };
        Assert.Equal(change, score.UpdateScore(bcalc, up, down));
        Assert.Equal((ushort.MaxValue, 0), (score.property.m_cntKillMonster, (int)score.property.m_cntBonusDown));
    }

    /// <summary>
    /// For a single member a factor of 1.75 fits both cases: 2 becomes 3.5 and rounds to 4, while 6
    /// becomes 10.5 and rounds to 10.
    /// </summary>
    [Theory]
    [InlineData(3, 2, 4)]
    [InlineData(3, 4, 3)]
    [InlineData(-1, 3, -1)]
    [InlineData(2, 1, 4)]
    [InlineData(6, 1, 10)]
    public void The_total_weighs_a_small_party_more_and_rounds_halves_to_even(int diff, int members, int added) =>
        Assert.Equal(added, ScoreSynchronizer.Weigh(diff, members));

    // What is done by: the host for itself, the host for a guest, a guest for itself, a guest for another.
    [Theory]
    [InlineData(BCALC_GET_ITEM, 0, "count, -, count tell, -")]
    [InlineData(BCALC_DIE, 0, "count, -, count tell, -")]
    [InlineData(BCALC_MAGIC_FINISH, 3, "count, count tell, -, -")]
    [InlineData(BCALC_MAGIC_FINISH, 0, "count, count, count, -")]
    [InlineData(BCALC_KILL_MONSTER, 10, "count, count, count, -")]
    public void Each_event_is_counted_once_by_the_host_and_once_by_its_member(BcalcType bcalc, int up, string expected)
    {
        // Either one side counts and tells the other, or both count by themselves and nobody
        // tells; a tell on top of that would count the event twice.
        var routes = new[] { (true, true), (true, false), (false, true), (false, false) }
            .Select(who => ScoreRoutes.Of(bcalc, up, 0, isHost: who.Item1, isOwnMember: who.Item2))
            .Select(route => (route.Counts ? "count" : "-") + (route.Tells ? " tell" : ""));
        Assert.Equal(expected, string.Join(", ", routes));
    }
}
