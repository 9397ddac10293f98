using System.Collections.Concurrent;

namespace Velmor.Engine;

/// <summary>
/// The content packages of a world, one file each. What an asset refers to in another bundle is found by itself; that
/// other bundle needs no loading and doesn't count as loaded.
/// </summary>
/// <param name="root">The folder with all content of the game.</param>
public sealed class Bundles(World world, string root) : IDisposable
{
    /// <summary>The folder below the root that holds the bundles, the same on every system; their names are paths below it.</summary>
    public const string Platform = "Desktop";

    /// <summary>The bundle of what belongs to the program itself: found by path, never unloaded.</summary>
    public const string Resources = "resources";

    /// <summary>The format of bundle files; others can't be read.</summary>
    public const int Format = 1;

    readonly ConcurrentDictionary<string, Bundle> open = new();
    readonly Lock opening = new();

    public World World => world;

    public string Root => root;

    /// <summary>The bundles that were loaded and not unloaded since.</summary>
    public IEnumerable<Bundle> Loaded => open.Values.Where(b => b.IsHeld);

    public string PathOf(string name) => Path.Combine(root, Platform, name);

    public bool Exists(string name) => File.Exists(PathOf(name));

    /// <summary>The loaded bundle of this name.</summary>
    public Bundle? Find(string name) => open.GetValueOrDefault(name) is { IsHeld: true } bundle ? bundle : null;

    /// <summary>Opens a bundle inside this call. A file that is missing or damaged throws an error that names it.</summary>
    public Bundle Load(string name)
    {
        var bundle = Open(name);
        bundle.IsHeld = true;
        return bundle;
    }

    /// <summary>Opens a bundle beside the main thread.</summary>
    public WorkResult<Bundle> LoadAsync(string name, Action<WorkResult<Bundle>>? done = null) => world.Work.Run(() => Load(name), done);

    /// <summary>Something that belongs to the program itself, by its path.</summary>
    public T? Resource<T>(string path) where T : Asset => Open(Resources).Load<T>(path);

    /// <summary>Closes a bundle: its templates end, and a later load reads everything anew.</summary>
    public void Unload(Bundle bundle)
    {
        if (open.TryRemove(new(bundle.Name, bundle))) bundle.Close();
    }

    /// <summary>Frees the memory of assets that nothing refers to any more; it takes some frames and can be waited for.</summary>
    public IWaitable Sweep() => world.Work.Run(static () => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false));

    public void Dispose() => Close(static _ => true);

    internal void Close(Predicate<Bundle> which)
    {
        foreach (var bundle in open.Values)
            if (which(bundle)) Unload(bundle);
    }

    internal Asset? Find(AssetAddress address, Type type) => Open(address.Bundle).Find(address.Name, type);

    internal Bundle Open(string name)
    {
        if (open.TryGetValue(name, out var known)) return known;
        lock (opening)
        {
            if (open.TryGetValue(name, out known)) return known;
            return open[name] = new Bundle(this, name, BundleFile.Open(PathOf(name)));
        }
    }
}
