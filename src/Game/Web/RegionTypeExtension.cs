using Velmor.Game.Save;

namespace Velmor.Game.Web;

public static class RegionTypeExtension
{
    /// <summary>The code by which the services know a region; empty for one that has no servers.</summary>
    public static string AsString(this RegionType region) => region switch
    {
        RegionType.US => "US",
        RegionType.EU => "EU",
        RegionType.JP => "JP",
        _ => "",
    };
}
