using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>What is being loaded out of bundles in this run.</summary>
sealed class BundleLoads
{
    readonly List<AssetBundleLoadOperation> operations = [];
    readonly Dictionary<string, WorkResult<Bundle>> files = [];
    readonly Dictionary<string, string> errors = [];
    readonly BundleKeys keys = Run.Current.Get<BundleKeys>();

    public BundleLoads() => Current.World.Join(FramePhase.Frame, Update);

    internal Bundles Bundles { get; } = Current.World.Get<Bundles>();

    /// <summary>Why the latest load of a bundle has failed, by its name.</summary>
    internal IReadOnlyDictionary<string, string> Errors => errors;

    internal bool IsLoading => operations.Count > 0;

    internal bool IsSceneLoading => operations.Exists(static o => o is AssetBundleLoadLevelOperation);

    /// <summary>Takes the first step at once, so that what is loaded already needs no frame.</summary>
    internal T Start<T>(T operation) where T : AssetBundleLoadOperation
    {
        if (!operation.IsDone && (keys.IsUnloading || operation.Update())) operations.Add(operation);
        return operation;
    }

    /// <summary>Begins to read a bundle's file, or joins whoever does already. The bundle belongs to the key of the first.</summary>
    internal WorkResult<Bundle> Read(string bundle, string key)
    {
        if (files.TryGetValue(bundle, out var running)) return running;
        keys.Register(bundle, key);
        return files[bundle] = Bundles.LoadAsync(bundle, result =>
        {
            files.Remove(bundle);
            errors.Remove(bundle);
            if (result.Error is not { } error) return;
            errors[bundle] = $"Failed downloading bundle {bundle} from {Bundles.PathOf(bundle)}: {error.Message}";
            Current.Log.Error(errors[bundle]);
        });
    }

    void Update()
    {
        for (var i = 0; i < operations.Count && !keys.IsUnloading; i++)
            if (!operations[i].Update()) operations.RemoveAt(i--);
    }
}
