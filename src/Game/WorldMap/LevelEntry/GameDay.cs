namespace Velmor.Game.WorldMap;

/// <summary>The weekday by which special dungeons open. It changes in the small hours, so that an evening stays in one day.</summary>
public static class GameDay
{
    /// <summary>From 0 for Sunday.</summary>
    public static int Of(DateTime time) => (int)time.AddHours(-MultiDungeonEntry.DUNGEON_SWITCHING_HOUR).DayOfWeek;
}
