using System.Globalization;

namespace Velmor.Game.Web;

/// <summary>How users are named towards the web service.</summary>
// WAITS: UserManager
public sealed class UserManager
{
    public enum GameStatus
    {
        OutGame,
        InGame,
        Standby,
        Leave,
    }

    public static string IdFormat(long userId) => userId.ToString("000000000000", CultureInfo.InvariantCulture);
}
