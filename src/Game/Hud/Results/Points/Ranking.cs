namespace Velmor.Game.Hud;

/// <summary>Who takes which place.</summary>
static class Ranking
{
    /// <summary>The seats, best first: by points, deeds and bonus, and else by a coin that is flipped for every comparison.</summary>
    internal static int[] Order(BonusMenu.PlayerScoreInfo[] values, int members, Random random)
    {
        int[] order = [.. Enumerable.Range(0, values.Length)];
        for (var i = 0; i < members; i++)
            for (var j = i + 1; j < members; j++)
            {
                var coin = random.Next(2);
                var lead = KeyOf(values[order[i]]).CompareTo(KeyOf(values[order[j]]));
                if (lead < 0 || (lead == 0 && coin == 1)) (order[i], order[j]) = (order[j], order[i]);
            }
        return order;
    }

    /// <summary>Mends the places that a room's host has sent where they repeat, and gives the free ones to members without any.</summary>
    internal static void Settle(List<BonusMenu.CheckBonusData> members)
    {
        var placed = members.Where(member => member.NewRank >= 0)
            .OrderBy(member => member.NewRank).ThenBy(member => member.PartyId).ToList();
        if (placed.DistinctBy(member => member.NewRank).Count() < placed.Count)
            foreach (var (place, member) in placed.Index()) member.NewRank = place;

        var free = Enumerable.Range(0, members.Count).Except(placed.Select(member => member.NewRank));
        foreach (var (member, place) in members.Except(placed).Zip(free)) member.NewRank = place;
    }

    static (int, int, int) KeyOf(BonusMenu.PlayerScoreInfo value) => (value.BonusPoint, value.BonusPoint2, value.BonusPoint1);
}
