/*
 * Checks the rules behind the results: points from counters, the order of members, the settling of
 * places received in a room, the make-up of the reward list and what can be taken from it. The
 * rules are called directly with plain values, so no scene or frames are needed. Chance comes from
 * a scripted Coin, which makes ties repeatable.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Hud;
using static Velmor.Game.Hud.BonusMenu;

namespace Velmor.Game.Tests.Hud;

public sealed class ResultRulesTests
{
    /// <summary>
    /// The result stays within 0 and 999: twenty deaths don't take it below zero, and 600 items and
    /// kills don't take it above the top.
    /// </summary>
    [Theory]
    [InlineData(80, 40, 3, 5, 10, 98)]
    [InlineData(5, 0, 0, 1, 20, 0)]
    [InlineData(65535, 65535, 600, 600, 0, 999)]
    public void The_bonus_is_capped_before_the_deeds_count(int up, int down, int items, int kills, int deaths, int points)
    {
        var counter = new CBonusCounter
        {
            m_cntBonusUp = (ushort)up, m_cntBonusDown = (ushort)down, m_cntGetItem = (ushort)items,
            m_cntKillMonster = (ushort)kills, m_cntDie = (ushort)deaths,
        };
        Assert.Equal(points, PlayerScoreInfo.Of(counter, "").BonusPoint);
    }

    // A member is "points deeds bonus".
    [Theory]
    [InlineData("10 0 10, 30 0 30, 20 0 20", new[] { 1, 1, 1 }, new[] { 1, 2, 0, 3 })]
    [InlineData("20 5 15, 20 9 11", new[] { 0 }, new[] { 1, 0, 2, 3 })]
    [InlineData("0 -9 2, 0 -9 5", new[] { 0 }, new[] { 1, 0, 2, 3 })]
    [InlineData("7 2 5, 7 2 5, 7 2 5", new[] { 0, 0, 0 }, new[] { 0, 1, 2, 3 })]
    [InlineData("7 2 5, 7 2 5, 7 2 5", new[] { 1, 0, 1 }, new[] { 1, 2, 0, 3 })]
    public void Ranks_go_by_points_deeds_bonus_and_a_coin_for_each_comparison(string members, int[] flips, int[] order)
    {
        var scores = members.Split(", ").Select(member => Array.ConvertAll(member.Split(' '), int.Parse))
            .Select(numbers => new PlayerScoreInfo(numbers[0], numbers[2], numbers[1], 0, "")).ToList();
        var coin = new Coin(new(flips));

        // Unused seats are padded up to four and keep their own index at the end, as 2 and 3 do
        // with two members.
        Assert.Equal(order, Ranking.Order([.. scores, .. new PlayerScoreInfo[4 - scores.Count]], scores.Count, coin));
        // Three members use three flips even when their points differ, so the number of draws
        // doesn't depend on the scores.
        Assert.Empty(coin.Flips);
    }

    /// <summary>
    /// The first to claim a place keeps it, repeated claims take the next free places, and missing
    /// ones (-1) come last. From 1, -1, 1, 0 the second claim on 1 gets 2 and the missing place
    /// becomes 3.
    /// </summary>
    [Theory]
    [InlineData(new[] { 2, 0, 1 }, new[] { 2, 0, 1 })]
    [InlineData(new[] { 0, 0, 0 }, new[] { 0, 1, 2 })]
    [InlineData(new[] { 1, -1, 1, 0 }, new[] { 1, 3, 2, 0 })]
    [InlineData(new[] { -1, 1, -1 }, new[] { 0, 1, 2 })]
    public void In_a_room_repeated_and_missing_places_are_settled(int[] received, int[] places)
    {
        var members = received.Select((place, seat) => new CheckBonusData { PartyId = seat, NewRank = place }).ToList();
        Ranking.Settle(members);
        Assert.Equal(places, members.Select(member => member.NewRank));
    }

    /// <summary>
    /// At stage 23 finds have the first four slots, padded with 0, and a fifth find is dropped. At
    /// stage 31 the find gets no slot and rewards take all eight.
    /// </summary>
    [Theory]
    [InlineData(23, new[] { 340, 400 }, new[] { 340, 400, 0, 0, 1, 2, 3, 4 })]
    [InlineData(23, new[] { 340, 341, 342, 343, 344 }, new[] { 340, 341, 342, 343, 1, 2, 3, 4 })]
    [InlineData(31, new[] { 340 }, new[] { 1, 2, 3, 4, 5, 6, 7, 8 })]
    [InlineData(49, new int[0], new[] { 1, 2, 3, 4, 5, 6, 7, 8 })]
    public void Finds_and_rewards_share_the_slots(int stage, int[] finds, int[] slots) =>
        Assert.Equal(slots, RewardList.Compose(stage, finds, Enumerable.Range(1, 8)));

    [Theory]
    [InlineData(0, false)]
    [InlineData(400, false)]
    [InlineData(401, true)]
    [InlineData(654, false)]
    [InlineData(655, true)]
    [InlineData(818, false)]
    [InlineData(819, true)]
    [InlineData(900, true)]
    public void What_the_player_has_or_has_no_room_for_cannot_be_taken(int id, bool available)
    {
        var own = new short[RewardList.ItemEntries];
        // This entry holds an item's id rather than a count, which makes 400 unavailable.
        own[1061] = 400;
        (own[654], own[655]) = (99, 98);
        // The count of 99 shuts out 654 while 98 still leaves room for 655. The test for owned
        // items is true for 818 and 900, yet it blocks just 818.
        Assert.Equal(available, RewardList.IsAvailable(id, own, item => item is 818 or 900));
    }

    sealed class Coin(Queue<int> flips) : Random
    {
        public Queue<int> Flips => flips;

        /// <summary>
        /// Ignores the bound and throws when the flips run out, so a draw too many fails the test.
        /// </summary>
        public override int Next(int maxValue) => flips.Dequeue();
    }
}
