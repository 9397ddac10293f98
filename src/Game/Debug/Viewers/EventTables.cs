namespace Velmor.Game.Debug;

/// <summary>The story's events that the event viewer can start, group by group.</summary>
public static class EventTables
{
    static readonly Row Placeholder = new("???", "???", "???", "???", -1);

    static readonly Row[][] Groups =
    [
        Road("kai_bla", 8, [2, 0, 1, 2, 0, 1], [142, 143, 141, 142, 143, 143]),
        Road("kai_xxx", 8, [2, 0, 1, 2, 1], [142]),
        Road("kai_sma", 8, [1, 1, 1, 1, 1], [141]),
        Road("kai_cas", 8, [2, 1, 1, 0, 1, 2, 0, 1], [142]),
        Road("kai_wep", 7, [0, 0, 2, 2, 1, 1], [142, 142, 142, 142, 142, 0]),
        Road("kai_fam", 8, [0, 0, 2, 1], [142]),
        Road("kai_mag", 8, [1, 2, 1, 0, 2], [142]),
        Road("kai_thi", 8, [2, 1, 2, 0], [142]),
        Filled(8, [new("Event1", "stg008map001", "thief", "thief_1", 138), new("Event2", "stg005map000", "castle", "castle_1", 119)]),
    ];

    /// <summary>All that the buttons start.</summary>
    public static IEnumerable<string> Scripts =>
        Groups.SelectMany(static group => group).Where(static row => row != Placeholder).Select(static row => row.Script);

    /// <summary>Null for a group that doesn't exist.</summary>
    public static IReadOnlyList<Row>? Of(int group) => Groups.ElementAtOrDefault(group);

    /// <param name="stages">One for each event, or one for all.</param>
    static Row[] Road(string group, int rows, int[] zones, int[] stages) => Filled(rows, zones.Select((zone, index) =>
        new Row($"Event{index + 1}", $"stg034map{zone:D3}", group, $"{group}_{index}", stages[index % stages.Length])));

    static Row[] Filled(int rows, IEnumerable<Row> used) => [.. used.Concat(Enumerable.Repeat(Placeholder, rows)).Take(rows)];

    /// <param name="Stage">Also the number of the music; -1 for none.</param>
    public sealed record Row(string Name, string Map, string Group, string Script, int Stage);
}
