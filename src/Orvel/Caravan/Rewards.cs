using Velmor.Orvel.Tables;

namespace Velmor.Orvel.Caravan;

/// <summary>What a boss leaves for the choice at the end of a stage.</summary>
sealed unsafe class Rewards(Core core)
{
    /// <summary>Eight ids: the last row of the running place that the points of one member reach.</summary>
    public nint Choose(int members, int points)
    {
        var offered = new Span<short>(core.Blocks.Reward, RewardRow.Places);
        offered.Clear();
        foreach (var row in core.Tables?.Rewards ?? [])
        {
            if (row.Place == core.Stage.Script?.Place && row.Points <= Math.Max(points, 0) / Math.Max(members, 1))
                row.Items.CopyTo(offered);
        }
        return (nint)core.Blocks.Reward;
    }
}
