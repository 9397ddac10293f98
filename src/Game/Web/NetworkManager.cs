namespace Velmor.Game.Web;

/// <summary>The way to the web service.</summary>
public static class NetworkManager
{
    // WAITS: NetworkManager.ServerTime
    public static DateTime ServerTime => DateTime.UtcNow;
}
