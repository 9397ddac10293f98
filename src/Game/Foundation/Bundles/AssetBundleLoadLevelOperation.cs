using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>A scene out of a bundle on its way.</summary>
public sealed class AssetBundleLoadLevelOperation : AssetBundleLoadOperation
{
    readonly string level;
    readonly LoadSceneMode mode;
    readonly bool willActiveScene;
    readonly LevelLoaded? onDone;
    SceneLoad? request;

    internal AssetBundleLoadLevelOperation(BundleLoads loads, string bundle, string level, LoadSceneMode mode, bool willActiveScene, LevelLoaded? onDone)
        : base(loads, bundle, key: bundle) =>
        (this.level, this.mode, this.willActiveScene, this.onDone) = (level, mode, willActiveScene, onDone);

    /// <summary>Called once the scene stands.</summary>
    public delegate void LevelLoaded(Scene scene, LoadSceneMode mode, bool willActiveScene, bool isCancelled);

    /// <summary>A change of the core's script ends the wait.</summary>
    internal bool IsCancellable { get; init; }

    public bool IsCancelled { get; private set; }

    public override bool IsDone => Error is not null || IsCancelled || request is { IsDone: true };

    /// <summary>Ends the wait at once; a scene that arrives later is unloaded again.</summary>
    public void Cancel() => IsCancelled = true;

    internal override bool Update()
    {
        if (IsDone || request is not null) return false;
        if (FindBundle() is null) return Error is null;
        if (!SceneLoader.Instance.IsInnerLoading) request = SceneLoader.Instance.LoadSceneAsync(level, OnSceneLoaded, mode, force: true);
        return request is null;
    }

    void OnSceneLoaded(Scene scene, LoadSceneMode loadMode)
    {
        if (willActiveScene && !IsCancelled) scene.World.ActiveScene = scene;
        onDone?.Invoke(scene, loadMode, willActiveScene, IsCancelled);
        if (IsCancelled) scene.World.Get<SceneLoads>().Unload(scene);
    }
}
