using System.Collections;

namespace Velmor.Engine;

/// <summary>
/// Loads scenes by name: those that code has offered to build, those in the loaded bundles, or else those that belong to
/// the program itself, each of which has a bundle of its own.
/// </summary>
public sealed class SceneLoads(World world, Bundles bundles)
{
    /// <summary>The folder of the program's own scenes among the bundles.</summary>
    public const string BuiltIn = "scenes/";

    readonly Dictionary<string, Action<Scene>> offered = [];
    readonly List<SceneLoad> running = [];

    /// <summary>Lets code build a scene whenever it is loaded. New objects go into it meanwhile, unless it joins others.</summary>
    public void Offer(string name, Action<Scene> build) => offered[name] = build;

    /// <summary>Starts a load, which takes at least one frame.</summary>
    public SceneLoad Load(string name, bool additive)
    {
        var load = new SceneLoad(name, additive);
        running.Add(load);
        world.Routines.Start(Run(load));
        return load;
    }

    /// <summary>Destroys a scene with all its objects in the next frame.</summary>
    public IWaitable Unload(Scene scene) => world.Routines.Start(UnloadLater(scene));

    IEnumerator Run(SceneLoad load)
    {
        Action<Scene>? fill = null;
        if (offered.TryGetValue(load.Name, out var build))
        {
            yield return null;
            fill = build;
        }
        else
        {
            var content = world.Work.Run(() => Find(load.Name), static _ => { });
            yield return content;
            if (Make(load, content) is { } objects)
            {
                // Sorting the triangles of a large map would hold up a frame.
                if (CollisionMeshes(objects) is { Count: > 0 } meshes)
                    yield return world.Work.Run(() => meshes.ForEach(MeshCollider.Prepare));
                fill = scene => scene.Add(objects);
            }
        }
        if (fill is not null)
        {
            load.Progress = 0.9f;
            while (!load.AllowActivation || world.GetOrNull<DrawingSystem>() is { IsPreparing: true }) yield return null;
            Activate(load, fill);
        }
        running.Remove(load);
        load.IsDone = true;
        CloseBundles();
    }

    SceneContent? Find(string name)
    {
        foreach (var bundle in bundles.Loaded)
            if (bundle.Load<SceneContent>(name) is { } content) return content;
        var own = BundleOf(name);
        return bundles.Exists(own) ? bundles.Open(own).Load<SceneContent>(name) : null;
    }

    /// <summary>The scene's topmost objects, which don't live yet; null when it can't be loaded.</summary>
    IReadOnlyList<SceneObject>? Make(SceneLoad load, WorkResult<SceneContent?> content)
    {
        var reason = content.Error?.Message ?? "no bundle has it";
        try
        {
            if (content.Value is { } found) return found.Make();
        }
        catch (DamagedContentException e)
        {
            reason = e.Message;
        }
        world.Log.Error($"The scene {load.Name} can't be loaded: {reason}");
        return null;
    }

    static List<Mesh> CollisionMeshes(IReadOnlyList<SceneObject> objects)
    {
        var colliders = new List<MeshCollider>();
        foreach (var o in objects) o.Collect(colliders, includeInactive: true);
        return [.. colliders.Select(static c => c.Mesh).OfType<Mesh>().Distinct()];
    }

    void Activate(SceneLoad load, Action<Scene> fill)
    {
        var former = load.IsAdditive ? [] : world.Scenes.ToList();
        var scene = world.AddScene(load.Name);
        if (!load.IsAdditive) world.ActiveScene = scene;
        foreach (var old in former) world.Unload(old);
        try
        {
            fill(scene);
        }
        catch (Exception e)
        {
            world.Log.Error($"The scene {load.Name} is not complete: {e}");
        }
        load.Scene = scene;
        load.Progress = 1;
        world.ReportLoaded(scene, load.IsAdditive);
    }

    IEnumerator UnloadLater(Scene scene)
    {
        yield return null;
        world.Unload(scene);
        CloseBundles();
    }

    /// <summary>The program's own scenes keep their bundles open only as long as they stand.</summary>
    void CloseBundles()
    {
        var needed = world.Scenes.Select(s => s.Name).Concat(running.Select(l => l.Name)).Select(BundleOf).ToHashSet();
        bundles.Close(b => !b.IsHeld && b.Name.StartsWith(BuiltIn) && !needed.Contains(b.Name));
    }

    static string BundleOf(string scene) => BuiltIn + scene.ToLowerInvariant();
}
