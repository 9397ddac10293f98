using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Where the plain files of the content lie.</summary>
public static class AssetsPath
{
    /// <summary>True makes the core's files be looked for in the folder of the bundles.</summary>
    public static bool IsOrvelLoadFromAssetBundle
    {
        get => Run.Current.Get<Choice>().AmongBundles;
        set => Run.Current.Get<Choice>().AmongBundles = value;
    }

    /// <summary>The path of one of the core's files, such as "orvel/us/world.cft".</summary>
    public static string GetOrvelPath(string filename) =>
        IsOrvelLoadFromAssetBundle ? Utility.GetAssetBundlePath(filename) : Path.Combine(Current.World.Get<Bundles>().Root, filename);

    sealed class Choice
    {
        internal bool AmongBundles;
    }
}
