using Velmor.Game.Foundation;
using Velmor.Game.Web;

namespace Velmor.Game.Session;

/// <summary>
/// The time of the records of a room: the service's, which all members share, however their own clocks are set. A world may bring a
/// clock of its own.
/// </summary>
static class UnixTime
{
    public static long Now => Current.World.GetOrNull<TimeProvider>() is { } own
        ? own.GetUtcNow().ToUnixTimeSeconds()
        : NetworkManager.WebApi?.ServerUnixTime ?? DateTimeOffset.UtcNow.ToUnixTimeSeconds();
}
