using System.Collections.Concurrent;

namespace Velmor.Engine;

/// <summary>
/// The content packages of a world, one file each. What an asset refers to in another bundle is found by itself; that
/// other bundle needs no loading, doesn't count as loaded, and stays open as long as a bundle that uses it does.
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

    bool HasDevice => DrawingSystem.Of(world).Device.Kind != DrawingDeviceKind.None;

    public string PathOf(string name) => Path.Combine(root, Platform, name);

    public bool Exists(string name) => File.Exists(PathOf(name));

    /// <summary>The loaded bundle of this name.</summary>
    public Bundle? Find(string name) => open.GetValueOrDefault(name) is { IsHeld: true } bundle ? bundle : null;

    /// <summary>Opens a bundle inside this call. A file that is missing or damaged throws an error that names it.</summary>
    public Bundle Load(string name)
    {
        lock (opening)
        {
            var bundle = Open(name);
            bundle.IsHeld = true;
            return bundle;
        }
    }

    /// <summary>Opens a bundle beside the main thread.</summary>
    public WorkResult<Bundle> LoadAsync(string name, Action<WorkResult<Bundle>>? done = null) => world.Work.Run(() => Load(name), done);

    /// <summary>Something that belongs to the program itself, by its path.</summary>
    public T? Resource<T>(string path) where T : Asset => Open(Resources).Load<T>(path);

    /// <summary>
    /// Lets go of a bundle. Once no other one uses it, it is closed with all that only it has used: its templates end, and
    /// a later load reads everything anew.
    /// </summary>
    public void Unload(Bundle bundle)
    {
        bundle.IsHeld = false;
        CloseUnused();
    }

    /// <summary>
    /// Frees the memory of assets that nothing refers to any more; it takes some frames and can be waited for. Without a drawing
    /// device there is too little to free, and games that share a process would all stand still for it: then it does nothing.
    /// </summary>
    public IWaitable Sweep()
    {
        var isWorthwhile = HasDevice;
        return world.Work.Run(() =>
        {
            if (isWorthwhile) GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        });
    }

    /// <summary>
    /// The same at once, and what it frees goes back to the system. This holds the frame up, so it belongs behind a loading picture.
    /// </summary>
    public void SweepThoroughly()
    {
        if (!HasDevice) return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers();
        DrawingSystem.Of(world).Device.ReleaseMemory();
    }

    public void Dispose() => Close(static _ => true);

    /// <summary>Closes bundles, whoever uses them.</summary>
    internal void Close(Predicate<Bundle> which)
    {
        foreach (var bundle in Remove(() => open.Values.Where(b => which(b)))) bundle.Close();
        CloseUnused();
    }

    internal Asset? Find(Bundle user, AssetAddress address, Type type)
    {
        Bundle used;
        lock (opening)
        {
            used = Open(address.Bundle);
            user.Uses.Add(used);
        }
        return used.Find(address.Name, type);
    }

    internal Bundle Open(string name)
    {
        if (open.TryGetValue(name, out var known)) return known;
        lock (opening)
        {
            if (open.TryGetValue(name, out known)) return known;
            return open[name] = new Bundle(this, name, BundleFile.Open(PathOf(name)));
        }
    }

    /// <summary>Whether a bundle stays open although no other uses it. Scene loads close those of the program's own scenes.</summary>
    static bool IsWanted(Bundle bundle) =>
        bundle.IsHeld || bundle.Name == Resources || bundle.Name.StartsWith(SceneLoads.BuiltIn, StringComparison.Ordinal);

    void CloseUnused()
    {
        foreach (var bundle in Remove(FindUnused)) bundle.Close();
    }

    IEnumerable<Bundle> FindUnused()
    {
        var needed = open.Values.Where(IsWanted).ToList();
        for (var i = 0; i < needed.Count; i++) needed.AddRange([.. needed[i].Uses.Except(needed)]);
        return open.Values.Except(needed);
    }

    /// <summary>Chooses and removes in one go, so that no reader on another thread begins to use a bundle in between.</summary>
    List<Bundle> Remove(Func<IEnumerable<Bundle>> choose)
    {
        lock (opening)
        {
            var chosen = choose().ToList();
            foreach (var bundle in chosen) open.TryRemove(bundle.Name, out _);
            return chosen;
        }
    }
}
