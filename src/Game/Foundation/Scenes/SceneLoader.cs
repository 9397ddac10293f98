using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>
/// Loads scenes one at a time. While a new main scene comes the cameras are blank; at 90 % the old content is switched off,
/// then the new scene takes over and the bundles of the old one are unloaded.
/// </summary>
public sealed class SceneLoader : Singleton<SceneLoader>
{
    readonly World world = Current.World;
    SceneLoad? running;
    Action<Scene, LoadSceneMode>? onSceneLoadedCallback;

    public SceneLoader()
    {
        world.SceneLoaded += OnSceneLoaded;
        world.SceneUnloaded += AssetBundleManager.OnUnloadedScene;
    }

    /// <summary>A load of this loader runs, or a scene out of a bundle waits.</summary>
    public bool IsLoading => IsInnerLoading || AssetBundleManager.IsSceneLoading;

    /// <summary>A load of this loader runs. One that fails ends it too.</summary>
    public bool IsInnerLoading => running is { IsDone: false };

    public bool IsSingleLoading => IsInnerLoading && !running!.IsAdditive;

    public string? LoadingSceneName => IsInnerLoading ? running!.Name : null;

    static CameraMasks Masks => Run.Current.Get<CameraMasks>();

    /// <summary>Waits for the running load, then loads a scene to its end.</summary>
    public static IEnumerator LoadSceneCo(string sceneName, Action<Scene, LoadSceneMode>? onDone, LoadSceneMode mode, bool force)
    {
        while (Instance.IsLoading) yield return null;
        if (Instance.LoadSceneAsync(sceneName, onDone, mode, force) is not { } load) yield break;
        yield return load;
        if (mode == LoadSceneMode.Single) yield return AssetBundleManager.WaitUnload();
    }

    /// <summary>Loads a scene when its turn comes.</summary>
    public static void RegisterChangeSceneAsync(string sceneName, Action<Scene, LoadSceneMode>? onDone, LoadSceneMode mode) =>
        Current.World.Routines.Start(LoadSceneCo(sceneName, onDone, mode, force: false));

    /// <summary>Lets the main and the interface camera draw nothing until <see cref="PopCameraCullingMask"/>.</summary>
    public static void PushCameraCullingMask() => Masks.Push();

    public static void PopCameraCullingMask() => Masks.Pop();

    /// <summary>Begins to load a scene; null when another load runs, or when the scene is there already and not forced.</summary>
    public SceneLoad? LoadSceneAsync(string sceneName, Action<Scene, LoadSceneMode>? onDone, LoadSceneMode mode, bool force)
    {
        if (sceneName == LoadingSceneName)
        {
            world.Log.Warning($"シーン {sceneName} は読み込み中です");
            return null;
        }
        if (!force && sceneName is "stg999map000" or "Title" && world.Scenes.FirstOrDefault(s => s.Name == sceneName) is { } there)
        {
            world.Log.Warning($"シーン {sceneName} は読み込みずみです");
            onDone?.Invoke(there, mode);
            return null;
        }
        if (IsInnerLoading)
        {
            world.Log.Error($"読み込み中に別のシーン {sceneName} を読み込めません。"
                + "SceneLoader.Instance.IsLoading を利用して既存シーンの読み込み終了を待ってください");
            return null;
        }
        world.Log.Info($"SceneLoader: Begin {sceneName}");
        onSceneLoadedCallback = onDone;
        running = world.Get<SceneLoads>().Load(sceneName, additive: mode == LoadSceneMode.Additive);
        if (mode == LoadSceneMode.Single) world.Routines.Start(WaitSingleSceneLoad(running));
        return running;
    }

    static IEnumerator WaitSingleSceneLoad(SceneLoad load)
    {
        load.AllowActivation = false;
        PushCameraCullingMask();
        while (!load.IsDone)
        {
            if (load.Progress >= 0.9f && !load.AllowActivation)
            {
                AssetBundleManager.OnLoadedSingleScene(load.Name);
                load.AllowActivation = true;
            }
            yield return null;
        }
        PopCameraCullingMask();
    }

    void OnSceneLoaded(Scene scene, bool additive)
    {
        if (additive) AssetBundleManager.StartUnloadUnusedAssets();
        else
        {
            AssetBundleManager.UnloadOldScene();
            world.FindFirst<ISceneCover>()?.ResetSortingOrder();
        }
        if (scene.Name == LoadingSceneName)
        {
            world.Log.Info($"SceneLoader: End {scene.Name}");
            var callback = onSceneLoadedCallback;
            running = null;
            onSceneLoadedCallback = null;
            callback?.Invoke(scene, additive ? LoadSceneMode.Additive : LoadSceneMode.Single);
        }
        else world.Log.Warning($"SceneLoader: End {scene.Name} but other scene callback");
        // Beside the main thread, which goes on loading.
        if (!additive) world.GetOrNull<Bundles>()?.Sweep();
    }
}
