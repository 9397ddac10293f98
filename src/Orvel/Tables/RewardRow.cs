using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Tables;

/// <summary>What is offered at the end of a place from this many points upwards.</summary>
sealed record RewardRow(int Place, int Points, short[] Items)
{
    public const int Places = 8;

    /// <summary>PLACE from POINTS, then up to eight items</summary>
    public static RewardRow Read(Line line)
    {
        var place = line.Number("a place", 0, 999);
        line.Expect("from");
        var row = new RewardRow(place, line.Number("points", 0, 999), new short[Places]);
        for (var index = 0; index < Places && !line.AtEnd; index++) row.Items[index] = (short)line.Number("an item", 0, 999);
        line.End();
        return row;
    }
}
