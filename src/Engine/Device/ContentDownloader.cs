namespace Velmor.Engine;

/// <summary>
/// Knows whether the game's content has arrived. On a desktop it comes with the program; the preference "device.content" can
/// deny that.
/// </summary>
public sealed class ContentDownloader(Bundles bundles, Preferences preferences)
{
    /// <summary>The name of the preference.</summary>
    public const string Preference = "device.content";

    /// <summary>The file that lists all packages; empty while it is missing.</summary>
    public string MainFile => preferences.Get(Preference, true) && bundles.Exists(Bundles.Platform) ? bundles.PathOf(Bundles.Platform) : "";

    /// <summary>There is nowhere to fetch from, so the log tells what is missing.</summary>
    public void Fetch() => bundles.World.Log.Error($"The content packages in {bundles.Root} are not complete: build the game again");
}
