using Velmor.Game.Foundation;

namespace Velmor.Game.Session;

/// <summary>The device's clock, as the records of a room count it. A world may bring a clock of its own.</summary>
static class UnixTime
{
    public static long Now => (Current.World.GetOrNull<TimeProvider>() ?? TimeProvider.System).GetUtcNow().ToUnixTimeSeconds();
}
