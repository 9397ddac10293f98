using Velmor.Game.Web;

namespace Velmor.Game.WorldMap;

/// <summary>The weekday by which special dungeons open. It changes in the small hours, so that an evening stays in one day.</summary>
public static class GameDay
{
    /// <summary>The time by which all members of a room go: the service's. Without the service, the device's clock counts.</summary>
    public static DateTime Now => IsOfServer ? NetworkManager.ServerTime : DateTime.Now;

    public static bool IsOfServer => NetworkManager.CheckNetwork() && !NetworkManager.IsClosed;

    /// <summary>From 0 for Sunday.</summary>
    public static int Of(DateTime time) => (int)time.AddHours(-MultiDungeonEntry.DUNGEON_SWITCHING_HOUR).DayOfWeek;
}
