namespace Velmor.Game.WorldMap;

/// <summary>The days on which a special dungeon can be entered together, from 0 for Sunday. The last dungeon has no list.</summary>
public static class SpecialDungeonFreeWeekDays
{
    static readonly int[] FREE_WEEKDAYS_RIVER = [0, 1, 2, 5, 6];
    static readonly int[] FREE_WEEKDAYS_GOB = [0, 5, 6];
    static readonly int[] FREE_WEEKDAYS_MINE = [0, 4, 5, 6];
    static readonly int[] FREE_WEEKDAYS_KINOKO = [0, 2, 3, 5, 6];
    static readonly int[] FREE_WEEKDAYS_RUIN = [0, 3, 4, 5, 6];
    static readonly int[] FREE_WEEKDAYS_GIGAS = [0, 1, 5, 6];
    static readonly int[] FREE_WEEKDAYS_LAVA = [0, 1, 5, 6];
    static readonly int[] FREE_WEEKDAYS_FORT = [0, 4, 5, 6];
    static readonly int[] FREE_WEEKDAYS_CAVE = [0, 3, 5, 6];
    static readonly int[] FREE_WEEKDAYS_WATER = [0, 2, 5, 6];
    static readonly int[] FREE_WEEKDAYS_DESERT = [0, 3, 5, 6];
    static readonly int[] FREE_WEEKDAYS_SWAMP = [0, 2, 5, 6];
    static readonly int[] FREE_WEEKDAYS_CITY = [0, 5, 6];

    static readonly int[][] ByDungeon =
    [
        FREE_WEEKDAYS_RIVER, FREE_WEEKDAYS_GOB, FREE_WEEKDAYS_MINE, FREE_WEEKDAYS_KINOKO, FREE_WEEKDAYS_RUIN,
        FREE_WEEKDAYS_GIGAS, FREE_WEEKDAYS_LAVA, FREE_WEEKDAYS_FORT, FREE_WEEKDAYS_CAVE, FREE_WEEKDAYS_WATER,
        FREE_WEEKDAYS_DESERT, FREE_WEEKDAYS_SWAMP, FREE_WEEKDAYS_CITY,
    ];

    /// <param name="level">A place of the world map.</param>
    public static int[]? GetFreeWeekdaysAtLevel(int level) => GetFreeWeekdaysAtDungeonId(WorldMapDungeonStageIDGetter.DungeonAt(level));

    public static int[]? GetFreeWeekdaysAtDungeonId(int dungeonId) => ByDungeon.ElementAtOrDefault(dungeonId);

    /// <summary>Null for all but special stages.</summary>
    public static int[]? GetFreeWeekdaysAtStageId(int stageId) => WorldMapDungeonStageIDGetter.IsSpecialStage(stageId)
        ? GetFreeWeekdaysAtDungeonId(WorldMapDungeonStageIDGetter.GetSolvaneDungeonId(stageId))
        : null;
}
