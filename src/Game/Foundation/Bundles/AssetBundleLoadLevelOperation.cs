using Velmor.Boundary;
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

    /// <param name="cancellable">Another script ends the wait.</param>
    internal AssetBundleLoadLevelOperation(BundleLoads loads, string bundle, string level, bool cancellable,
        LoadSceneMode mode, bool willActiveScene, LevelLoaded? onDone)
        : base(loads, bundle, key: bundle)
    {
        this.level = level;
        this.mode = mode;
        this.willActiveScene = willActiveScene;
        this.onDone = onDone;
        if (cancellable) Run.Current.Get<PlayBreaks>().ScriptChanges += Cancel;
    }

    /// <summary>Called once the scene stands.</summary>
    public delegate void LevelLoaded(Scene scene, LoadSceneMode mode, bool willActiveScene, bool isCancelled);

    public bool IsCancelled { get; private set; }

    /// <summary>Also tells that the bundle lacks the scene, or that the scene is damaged. The callback is then never called.</summary>
    public override VelmorException? Error => request is { IsDone: true, Scene: null }
        ? field ??= new(ErrorCode.AssetBundleLoadError, $"The scene {level} can't be loaded")
        : base.Error;

    public override bool IsDone => Error is not null || IsCancelled || request is { IsDone: true };

    /// <summary>Ends the wait at once; a scene that arrives later is unloaded again.</summary>
    public void Cancel()
    {
        IsCancelled = true;
        Run.Current.Get<PlayBreaks>().ScriptChanges -= Cancel;
    }

    internal override bool Update()
    {
        if (IsDone || request is not null) return false;
        if (FindBundle() is null) return Error is null;
        if (!SceneLoader.Instance.IsInnerLoading) request = SceneLoader.Instance.LoadSceneAsync(level, OnSceneLoaded, mode, force: true);
        return request is null;
    }

    void OnSceneLoaded(Scene scene, LoadSceneMode loadMode)
    {
        Run.Current.Get<PlayBreaks>().ScriptChanges -= Cancel;
        if (IsCancelled) scene.World.Get<SceneLoads>().Unload(scene);
        else if (willActiveScene) scene.World.ActiveScene = scene;
        onDone?.Invoke(scene, loadMode, willActiveScene, IsCancelled);
    }
}
