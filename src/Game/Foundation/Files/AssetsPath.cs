using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Where the plain files of the content lie.</summary>
public static class AssetsPath
{
    /// <summary>The path of one of the core's files, such as "orvel/us/world.cft".</summary>
    public static string GetOrvelPath(string filename) => Path.Combine(Current.World.Get<Bundles>().Root, filename);
}
