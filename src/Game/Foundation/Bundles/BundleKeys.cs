using System.Collections;
using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>
/// Which bundles were loaded for whom. A key is mostly the name of a scene; leaving it unloads its bundles, then sweeps what
/// nobody uses any more. Nothing is loaded meanwhile.
/// </summary>
sealed class BundleKeys
{
    readonly World world = Current.World;
    readonly Bundles bundles = Current.World.Get<Bundles>();
    readonly Dictionary<string, List<string>> bundlesOfKey = [];
    readonly Dictionary<string, int> furtherHolders = [];
    readonly Stack<string> oldKeys = [];
    int unloading;
    bool sweepWanted;
    bool isSweeping;

    /// <summary>The key of the scene that is being played.</summary>
    internal string CurrentKey { get; private set; } = "";

    internal bool IsUnloading => unloading > 0 || sweepWanted || isSweeping;

    internal void Register(string bundle, string key)
    {
        if (!bundlesOfKey.TryGetValue(key, out var list)) bundlesOfKey[key] = list = [];
        if (!list.Contains(bundle)) list.Add(bundle);
    }

    internal void Unload(string key, bool isImmediate)
    {
        if (key.Length == 0) return;
        if (!bundlesOfKey.TryGetValue(key, out var list))
        {
            world.Log.Warning($"AssetDict[{key}] has no assets.");
            return;
        }
        // What is loaded under the same key from now on is not meant.
        bundlesOfKey[key] = [];
        Unload(list, isImmediate);
    }

    internal void Unload(List<string> list, bool isImmediate)
    {
        unloading++;
        world.Routines.Start(Run());

        IEnumerator Run()
        {
            if (!isImmediate) yield return null;
            list.ForEach(Unload);
            list.Clear();
            yield return null;
            unloading--;
            Sweep();
        }
    }

    internal void Unload(string bundle)
    {
        furtherHolders.Remove(bundle);
        if (bundles.Find(bundle) is { } loaded) bundles.Unload(loaded);
    }

    /// <summary>Counts one more who holds a bundle that is loaded already.</summary>
    internal void Hold(string bundle)
    {
        if (bundles.Find(bundle) is not null) furtherHolders[bundle] = furtherHolders.GetValueOrDefault(bundle) + 1;
    }

    /// <summary>Unloads a bundle when its last holder lets go.</summary>
    internal void Release(string bundle)
    {
        if (furtherHolders.GetValueOrDefault(bundle) > 0) furtherHolders[bundle]--;
        else Unload(bundle);
    }

    internal void UnloadFromCurrent(string bundle)
    {
        Unload(bundle);
        if (bundlesOfKey.TryGetValue(CurrentKey, out var list)) list.Remove(bundle);
    }

    internal void Sweep()
    {
        sweepWanted = true;
        if (!isSweeping) world.Routines.Start(SweepWhileWanted());
    }

    /// <summary>A new main scene is about to take over.</summary>
    internal void Change(string newKey)
    {
        if (newKey == CurrentKey) return;
        oldKeys.Push(CurrentKey);
        CurrentKey = newKey;
    }

    /// <summary>The new main scene stands: what was loaded for the former ones goes.</summary>
    internal void UnloadOld()
    {
        while (oldKeys.TryPop(out var key))
            if (key != CurrentKey && bundlesOfKey.ContainsKey(key)) Unload(key, isImmediate: true);
    }

    /// <summary>Scenes that a new main scene replaces are unloaded with their key, all others by themselves.</summary>
    internal void OnUnloaded(string scene)
    {
        if (scene != CurrentKey && !oldKeys.Contains(scene) && bundlesOfKey.ContainsKey(scene)) Unload(scene, isImmediate: true);
    }

    IEnumerator SweepWhileWanted()
    {
        isSweeping = true;
        while (sweepWanted)
        {
            yield return null;
            sweepWanted = false;
            yield return bundles.Sweep();
        }
        isSweeping = false;
    }
}
