using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Where bundles lie.</summary>
public static class Utility
{
    /// <summary>The name of the bundles' folder, and of the bundle that lists them.</summary>
    public static string GetPlatformName() => Bundles.Platform;

    public static string GetAssetBundlePath(string filename) => Current.World.Get<Bundles>().PathOf(filename);

    public static string GetPlatformCachePath() => Path.GetTempPath();
}
